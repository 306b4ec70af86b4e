using Engine.Animation;
using Engine.Ui;

namespace Tavu.Currency;

/// <summary>Makes room for an object in its row and lets it slide in, or the other way round.</summary>
[Requires(typeof(LayoutElement))]
public sealed class AnimatedLayout : Component
{
    [Authored] private CanvasGroup _canvasGroup = null!;
    [Authored] public RectTransform AnimatedTransform = null!;

    /// <summary>Room that it takes when it is shown.</summary>
    [Authored] public Vector2 PreferredSize;

    /// <summary>In seconds, like the delay.</summary>
    [Authored] public float AnimateInDuration = 0.5f;
    [Authored] public float AnimateOutDuration = 0.5f;

    /// <summary>How much longer than the making of the room the sliding takes.</summary>
    [Authored] public float SizeAnimationDelay = 0.2f;

    /// <summary>Share of the time in which it fades.</summary>
    [Authored] public float FadeAnimationRatio = 0.7f;

    /// <summary>How far above its place it comes from, in units of the canvas.</summary>
    [Authored] public float MoveDeltaY = 30;

    private TweenSequence? _sequence;

    public void AnimateIn(Action? onComplete)
    {
        _sequence?.Complete(withCallbacks: false);
        var fade = AnimateInDuration * FadeAnimationRatio;
        Animate(AnimatedTransform.TweenAnchoredPositionY(0, AnimateInDuration).Eased(Ease.InQuad), onComplete);
        _sequence.Insert(AnimateInDuration - fade, _canvasGroup.TweenAlpha(1, fade));
        _sequence.Insert(0, Require<LayoutElement>().TweenPreferredSize(PreferredSize, AnimateInDuration - SizeAnimationDelay).Eased(Ease.InOutQuad));
    }

    /// <param name="completePrevious">Brings a running animation to its end instead of starting from where it is.</param>
    public void AnimateOut(Action? onComplete, bool completePrevious = true)
    {
        if (completePrevious)
            _sequence?.Complete(withCallbacks: false);
        else
            _sequence?.Kill();
        Animate(AnimatedTransform.TweenAnchoredPositionY(MoveDeltaY, AnimateOutDuration).Eased(Ease.OutQuad), onComplete);
        _sequence.Insert(0, _canvasGroup.TweenAlpha(0, AnimateOutDuration * FadeAnimationRatio));
        _sequence.Insert(SizeAnimationDelay, Require<LayoutElement>().TweenPreferredSize(Vector2.Zero, AnimateOutDuration - SizeAnimationDelay).Eased(Ease.InOutQuad));
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AnimatedTransform.AnchoredPosition = AnimatedTransform.AnchoredPosition with { Y = MoveDeltaY };
    }

    [MemberNotNull(nameof(_sequence))]
    private void Animate(Tween move, Action? onComplete)
    {
        _sequence = new TweenSequence();
        _sequence.RealTime().OnComplete(() => onComplete?.Invoke());
        _sequence.Append(move);
    }
}
