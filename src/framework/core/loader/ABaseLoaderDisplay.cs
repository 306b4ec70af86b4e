/*
 * Listens to the progress signal of the scene's GameLoader from start to destruction and passes
 * each value to SetPercentage, which updates text, fill and spark. Subclasses decide in
 * SetFillAmount how the fill is drawn.
 */
using Engine.Ui;

namespace Tavu.Loader;

/// <summary>Shows the loader's progress as a bar with a spark at its end and as a number. It never goes back.</summary>
public abstract class ABaseLoaderDisplay : Component
{
    [Authored] private Text? LoadPercentageText;
    [Authored] private RectTransform? RectTransfromLoadingBar;

    /// <summary>Moves along the bar with the progress.</summary>
    [Authored] private RectTransform? RectTransformSpark;

    private float _currentPercentage;
    private GameLoader? _loader;

    public virtual void SetPercentage(float percentage)
    {
        // An equal value passes, so the first call with 0 still draws the empty bar.
        if (percentage < _currentPercentage)
            return;
        _currentPercentage = percentage;
        var shown = Math.Clamp(percentage, 0, 1);
        // The cast cuts off decimals: 0.999 shows 99%, and 100% appears only at 1.
        if (LoadPercentageText.Exists())
            LoadPercentageText.Value = $"{(int)(shown * 100)}%";
        // Subclasses receive the value as reported, not the clamped one.
        SetFillAmount(percentage);
        if (RectTransfromLoadingBar.Exists() && RectTransformSpark.Exists())
        {
            var bar = RectTransfromLoadingBar.Rect;
            RectTransformSpark.LocalPosition = RectTransformSpark.LocalPosition with { X = Maths.Lerp(bar.Min.X, bar.Max.X, shown) };
        }
    }

    protected abstract void SetFillAmount(float percentage);

    protected override void WhenStarted()
    {
        base.WhenStarted();
        SetPercentage(0);
        _loader = SceneManager.FindFirst<GameLoader>();
        if (_loader == null)
            Debug.LogError("[ABaseLoaderDisplay] There is no loader whose progress could be shown", this);
        _loader?.SignalOnProgressChanged.AddListener(SetPercentage);
    }

    protected override void WhenDestroyed()
    {
        // The signal belongs to the loader, which would otherwise keep calling this display after
        // its destruction.
        _loader?.SignalOnProgressChanged.RemoveListener(SetPercentage);
        _loader = null;
        base.WhenDestroyed();
    }
}
