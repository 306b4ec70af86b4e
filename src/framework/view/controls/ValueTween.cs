using Engine.Animation;
using Engine.Ui;

namespace Tavu.View;

/// <summary>Counts a number up or down to its new value, in a colour that says whether it rises, and larger meanwhile.</summary>
public sealed class ValueTween : Component
{
    [Authored] public float tweenDuration = 1.5f;
    [Authored] public Ease valueEase = Ease.OutCubic;
    [Authored] public Color defaultColorText = Color.White;
    [Authored] public Color tweeningUpColorText = new(0.39f, 0.83f, 0.44f);
    [Authored] public Color tweeningDownColorText = new(0.94f, 0.35f, 0.29f);
    /// <summary>For a rise that is not the step to a new level.</summary>
    [Authored] public Color tweeningUpColorTextEnchant = new(0.72f, 0.55f, 1);
    [Authored] public Transform scaleRoot = null!;
    [Authored] public float animatingScale = 1.3f;
    [Authored] public float scaleTweenTime = 0.1f;
    [Authored] public Ease scaleInEase = Ease.OutQuad;
    [Authored] public Ease scaleOutEase = Ease.InQuad;
    [Authored] public Text? value;
    /// <summary>Makes room for the number while it counts.</summary>
    [Authored] public SceneObject? hideWhenTweening;

    private Tween? _tweener;
    private float? _currentDisplayValue;

    /// <summary>The first value is shown at once.</summary>
    public void TweenValue(float newValue, bool reenableHiddenObject, bool levelup)
    {
        if (!value.Exists())
            return;
        var wasCounting = _tweener is { IsActive: true };
        _tweener?.Kill();
        ShowAtRest();
        if (_currentDisplayValue is not { } shown || Maths.Near(shown, newValue))
        {
            Show(newValue);
            if (wasCounting && reenableHiddenObject)
                hideWhenTweening?.SetActive(true);
            return;
        }
        hideWhenTweening?.SetActive(false);
        var color = newValue < shown ? tweeningDownColorText : levelup ? tweeningUpColorText : tweeningUpColorTextEnchant;
        _tweener = Count(shown, newValue, color).OnComplete(() =>
        {
            ShowAtRest();
            if (reenableHiddenObject)
                hideWhenTweening?.SetActive(true);
        });
    }

    /// <summary>Shows the last value at once if it is still counting.</summary>
    public void SetValue() => _tweener?.Complete();

    private Tween Count(float from, float to, Color color)
    {
        var number = Tweens.To(() => from, Show, to, tweenDuration).Eased(valueEase)
            .OnUpdate(() => value!.Color = color)
            .OnComplete(() => value!.Color = defaultColorText);
        return new TweenSequence()
            .Append(number)
            .Join(scaleRoot.TweenScale(animatingScale, scaleTweenTime).Eased(scaleInEase))
            .Append(scaleRoot.TweenScale(1, scaleTweenTime).Eased(scaleOutEase))
            .On(this);
    }

    private void Show(float number)
    {
        _currentDisplayValue = number;
        value!.Value = Maths.Round(number).InLanguage();
    }

    private void ShowAtRest()
    {
        value!.Color = defaultColorText;
        scaleRoot.LocalScale = Vector3.One;
    }
}
