using Engine.Ui;

namespace UI;

/// <summary>Tells a long press from a short one. One that moves away is neither.</summary>
public sealed class HoldButton : Component, IPointerDown, IPointerUp
{
    private const float AllowedInches = 0.8f, AllowedPixels = 240;

    /// <summary>Seconds.</summary>
    [Authored] public float requiredHoldTime = 0.5f;
    [Authored] private BoundEvent onLongClick = new();
    [Authored] private BoundEvent onQuickClick = new();

    private bool pointerDown;
    private float pointerDownTimer;
    private Vector2 pointerStartPosition;
    private bool longClickEventTriggered;

    public BoundEvent OnLongClick { get => onLongClick; set => onLongClick = value; }
    public BoundEvent OnQuickClick { get => onQuickClick; set => onQuickClick = value; }

    public void WhenPointerDown(PointerEvent e) => (pointerDown, pointerStartPosition) = (true, e.Position);

    public void WhenPointerUp(PointerEvent e)
    {
        var isQuick = pointerDown && !longClickEventTriggered && !e.Dragging;
        longClickEventTriggered = false;
        Reset();
        if (isQuick)
            onQuickClick.Invoke();
    }

    public void Reset() => (pointerDown, pointerDownTimer) = (false, 0);

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!pointerDown)
            return;
        var allowed = Device.Dpi > 0 ? AllowedInches * Device.Dpi : AllowedPixels;
        if (Vector2.Distance(Input.Position, pointerStartPosition) > allowed)
        {
            Reset();
            return;
        }
        pointerDownTimer += Clock.Delta;
        if (pointerDownTimer < requiredHoldTime)
            return;
        longClickEventTriggered = true;
        Reset();
        onLongClick.Invoke();
    }

    /// <summary>A panel that is hidden during a press hears nothing of its end.</summary>
    protected override void WhenDisabled()
    {
        longClickEventTriggered = false;
        Reset();
        base.WhenDisabled();
    }
}
