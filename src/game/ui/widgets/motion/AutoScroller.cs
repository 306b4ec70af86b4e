using Engine.Animation;
using Engine.Ui;

namespace UI;

/// <summary>Brings places of a scroll view into its middle.</summary>
[Requires(typeof(ScrollView))]
public sealed class AutoScroller : Component, IBeforeDrag
{
    [Authored] public Ease ease = Ease.InOutQuad;
    /// <summary>Seconds for a whole way, or for each <see cref="distancePerGivenTime"/>.</summary>
    [Authored] public float tweenTime = 0.4f;
    [Authored] public bool scaleTimeByDistance;
    /// <summary>Canvas units.</summary>
    [Authored] public float distancePerGivenTime = 1000;
    /// <summary>Where places are brought to; the view itself when none is set.</summary>
    [Authored] public RectTransform? centerViewPort;
    /// <summary>A new touch stops the scrolling.</summary>
    [Authored] public bool allowUserInterruption;

    private ScrollView? _scroller;
    private TweenSequence? _tweener;

    public Signal OnScrollEnded { get; } = new();
    public ScrollView AttachedScroller => _scroller ??= Require<ScrollView>();

    private RectTransform ScrollerTransform => (RectTransform)AttachedScroller.Transform;
    private RectTransform Content => AttachedScroller.Content!;

    public void ScrollTo(RectTransform? target, bool immediate, Action? completedCallback = null)
    {
        if (target.Exists())
            ScrollTo(target.Position, immediate, completedCallback);
    }

    public void ScrollToTop(bool immediate, Action? completedCallback = null) =>
        ScrollTo(Content.ToWorld(new Vector3(Content.Rect.Max, 0)), immediate, completedCallback);

    public void ScrollToBottom(bool immediate, Action? completedCallback = null) =>
        ScrollTo(Content.ToWorld(new Vector3(Content.Rect.Min, 0)), immediate, completedCallback);

    /// <param name="position">In the world.</param>
    /// <param name="completedCallback">Called once, also when another scroll takes over.</param>
    public void ScrollTo(Vector3 position, bool immediate, Action? completedCallback = null)
    {
        var way = WayTo(position);
        var view = AttachedScroller.Viewport.OrNull() ?? ScrollerTransform;
        var room = Content.Rect.Size - view.Rect.Size;
        var end = AttachedScroller.NormalizedPosition - new Vector2(Share(way.X, room.X), Share(way.Y, room.Y));
        if (AttachedScroller.Movement != ScrollMovement.Free)
            end = Vector2.Clamp(end, Vector2.Zero, Vector2.One);

        CancelScroll();
        if (immediate)
        {
            AttachedScroller.NormalizedPosition = end;
            Finish(completedCallback);
            return;
        }
        _tweener = MakeTween(end, scaleTimeByDistance ? way.Length() * tweenTime / distancePerGivenTime : tweenTime);
        // A tween that has run out is killed, too: this is heard once, however it ends.
        _tweener.OnKill(() => Finish(completedCallback));
    }

    public void CancelScroll() => _tweener?.Kill();

    public void WhenBeforeDrag(PointerEvent e)
    {
        if (allowUserInterruption)
            CancelScroll();
    }

    /// <summary>From the middle to the place, in units of the content, on the axes that scroll.</summary>
    private Vector2 WayTo(Vector3 position)
    {
        var way = Content.ToLocal((centerViewPort.OrNull() ?? ScrollerTransform).Position) - Content.ToLocal(position);
        return new Vector2(AttachedScroller.Horizontal ? way.X : 0, AttachedScroller.Vertical ? way.Y : 0);
    }

    private static float Share(float way, float room) => Math.Abs(room) < float.Epsilon ? 0 : way / room;

    private TweenSequence MakeTween(Vector2 end, float seconds)
    {
        var sequence = new TweenSequence();
        sequence.On(this);
        if (AttachedScroller.Horizontal)
            sequence.Insert(0, AttachedScroller.TweenNormalizedPositionX(end.X, seconds).Eased(ease));
        if (AttachedScroller.Vertical)
            sequence.Insert(0, AttachedScroller.TweenNormalizedPositionY(end.Y, seconds).Eased(ease));
        return sequence;
    }

    private void Finish(Action? completedCallback)
    {
        OnScrollEnded.Dispatch();
        completedCallback?.Invoke();
    }
}
