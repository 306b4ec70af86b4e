/*
 * Plays a toast as one tween sequence. StartAnimation folds the view back to its first state,
 * builds a new sequence and gives it to the sequencer inside a TweenSequenceAction, which is kept
 * and reset for the next toast. The words must be in the view before that call, because the time
 * for reading them is worked out while the sequence is built.
 */
using Engine.Animation;
using Engine.Audio;
using Engine.Ui;
using Tavu.View.Notifications;

namespace UI.LevelUI;

/// <summary>A toast: its icon hops in, a strip with the words unrolls beside it, and the whole fades away.</summary>
public sealed class NotificationPopupController : AInGameNotificationController
{
    private const float IconSeconds = 0.5f;

    [Authored] public CanvasGroup RootCanvasGroup = null!;
    [Authored] public CanvasGroup BkgCanvasGroup = null!;
    [Authored] private InGameNotificationView _view = null!;
    /// <summary>Before and after the strip unrolls, in interface units.</summary>
    [Authored] private Vector2 FoldedSize = new(140, 140);
    [Authored] private Vector2 FullSize = new(500, 140);
    /// <summary>Seconds in which the strip unrolls.</summary>
    [Authored] public float BkgScaleAnimDuration = 0.6f;
    /// <summary>Seconds to read it, at least.</summary>
    [Authored] public float DisplayDuration = 1.5f;
    /// <summary>Seconds that each letter of the news takes.</summary>
    [Authored] private float _secondsPerLetter = 0.06f;
    [Authored] public float FadeDuration = 0.5f;

    public override InGameNotificationView View => _view;

    public override void StartAnimation(ISequencer sequencer, string soundName)
    {
        // Has to come before the animation: a toast used before is still unrolled and faded out,
        // and the tweens name only where they end.
        Fold();
        var show = MakeSequence();
        // Without an earlier action the answer is true. Otherwise Reset puts the new sequence into
        // the old action and tells whether the sequencer must be given it again.
        var mustBeAdded = SequenceAction?.Reset(show, 0, completeActiveTween: false, withCallbacks: false) ?? true;
        SequenceAction ??= new TweenSequenceAction(show);
        SequenceAction.OnComplete += OnSequenceComplete;
        if (mustBeAdded)
            sequencer.AddSingleImmediate(SequenceAction);
        if (!string.IsNullOrWhiteSpace(soundName))
            SoundSystem.Play(soundName);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        BkgCanvasGroup.Alpha = 0;
    }

    private float ReadingSeconds
    {
        get
        {
            // Counts only what is seen: the info text if its object is active, otherwise title and
            // description together. At the default values 50 letters give 3 seconds, while 20
            // would give 1.2 and are raised to the minimum of 1.5.
            var letters = _view.InfoText.SceneObject.Active ? _view.InfoText.Value.Length : _view.TitleText.Value.Length + _view.DescriptionText.Value.Length;
            return MathF.Max(DisplayDuration, letters * _secondsPerLetter);
        }
    }

    private void Fold()
    {
        ((RectTransform)Transform).SizeDelta = FoldedSize;
        RootCanvasGroup.Alpha = 1;
        BkgCanvasGroup.Alpha = _view.Icon.Alpha = _view.IconBkg.Alpha = 0;
        // Starts the icon 40 units below its place, from where the first tween lifts it to 0.
        _view.IconTransform.AnchoredPosition = _view.IconTransform.AnchoredPosition with { Y = -40 };
        _view.IconTransform.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Insert takes times from the start of the sequence. With the default values and a short text,
    /// the icon moves until 0.5, the strip unrolls until 1.1, the words stand until 2.6 and the
    /// fade ends at 3.1. A change to one duration shifts what follows, except the icon's
    /// background, which is fixed at 0.3.
    /// </summary>
    private TweenSequence MakeSequence() => new TweenSequence()
        .Append(_view.IconTransform.TweenAnchoredPositionY(0, IconSeconds).Eased(Ease.OutQuad))
        .Join(_view.IconTransform.TweenPunchScale(new Vector3(1.5f, 1.5f, 1), IconSeconds, vibrato: 1, elasticity: 0))
        .Join(_view.Icon.TweenAlpha(1, IconSeconds))
        .Insert(0.3f, _view.IconBkg.TweenAlpha(1, 0.2f))
        .Insert(IconSeconds, BkgCanvasGroup.TweenAlpha(1, BkgScaleAnimDuration).Eased(Ease.InQuad))
        .Insert(IconSeconds, ((RectTransform)Transform).TweenSizeDelta(FullSize, BkgScaleAnimDuration).Eased(Ease.OutQuad))
        .Insert(IconSeconds + BkgScaleAnimDuration + ReadingSeconds, RootCanvasGroup.TweenAlpha(0, FadeDuration));
}
