/*
 * Swings a set of objects with one endless sequence. It runs _currentState from 1 to 0 and back,
 * half of tweenTime each way, and Place turns that number into a position for each object on every
 * update. Hiding kills the sequence, and showing builds a new one.
 */
using Engine.Animation;
using Engine.Ui;

namespace UI;

/// <summary>Moves things outwards and back, each its own way, while its view is shown.</summary>
public sealed class MultipleObjectPulsatingController : AViewBehaviour
{
    public sealed class PulsatingObjectItem
    {
        [Authored] private RectTransform? target;
        [Authored] private Vector2 direction;

        public Vector3 DefaultPosition;

        public RectTransform? Target => target;
        public Vector3 Direction => new(direction, 0);
    }

    /// <summary>Canvas units.</summary>
    [Authored] public float distance;
    /// <summary>Seconds out and back.</summary>
    [Authored] public float tweenTime = 1;
    [Authored] public Ease outEase;
    [Authored] public Ease inEase;
    [Authored] private List<PulsatingObjectItem> objects = [];

    private TweenSequence? _sequence;
    private float _currentState;

    protected override void WhenCreated()
    {
        // Entries without a target go first, since the loop below and Place use Target unchecked.
        objects.RemoveAll(item => !item.Target.Exists());
        foreach (var item in objects)
            item.DefaultPosition = item.Target!.LocalPosition;
        base.WhenCreated();
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Starting at 1, where the second phase ends, keeps the loop from jumping.
        _currentState = 1;
        _sequence = new TweenSequence();
        _sequence.Append(Phase(0, outEase));
        _sequence.Append(Phase(1, inEase));
        _sequence.Loops(-1).On(this).OnUpdate(Place);
    }

    protected override void OnHide()
    {
        base.OnHide();
        _sequence?.Kill();
    }

    private Tween Phase(float end, Ease ease) => Tweens.To(() => _currentState, state => _currentState = state, end, tweenTime / 2).Eased(ease);

    private void Place()
    {
        // Measured from the resting place, so nothing drifts. Direction (3, 4), distance 20 and
        // state 0.5 give an offset of (6, 8).
        foreach (var item in objects)
            item.Target!.LocalPosition = item.DefaultPosition + Maths.Normalized(item.Direction) * (distance * _currentState);
    }
}
