/*
 * Times a press from frame to frame. WhenPointerDown notes where it began, EachFrame raises the
 * long click while the finger is still down, and WhenPointerUp raises the quick click if no long
 * one came first. Once Reset has cleared _pointerDown, that press can raise nothing more.
 */
using Engine.Ui;

namespace UI;

/// <summary>Tells a long press from a short one. One that moves away is neither. The control beside it says which presses count.</summary>
[Requires(typeof(Button))]
public sealed class HoldButton : Component, IPointerDown, IPointerUp
{
    private const float AllowedInches = 0.8f, AllowedPixels = 240;

    /// <summary>Seconds.</summary>
    [Authored] public float requiredHoldTime = 0.5f;
    [Authored] private BoundEvent onLongClick = new();
    [Authored] private BoundEvent onQuickClick = new();

    private bool _pointerDown;
    private float _pointerDownTimer;
    private Vector2 _pointerStartPosition;
    private bool _longClickEventTriggered;

    public BoundEvent OnLongClick { get => onLongClick; set => onLongClick = value; }
    public BoundEvent OnQuickClick { get => onQuickClick; set => onQuickClick = value; }

    public void WhenPointerDown(PointerEvent e)
    {
        if (Require<Button>().Hears(e))
            (_pointerDown, _pointerStartPosition) = (true, e.Position);
    }

    public void WhenPointerUp(PointerEvent e)
    {
        if (e.Button != 0)
            return;
        // Read before Reset, which clears _pointerDown.
        var isQuick = _pointerDown && !_longClickEventTriggered && !e.Dragging;
        _longClickEventTriggered = false;
        Reset();
        if (isQuick)
            onQuickClick.Invoke();
    }

    public void Reset() => (_pointerDown, _pointerDownTimer) = (false, 0);

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!_pointerDown)
            return;
        // At 160 dots per inch a press may stray 0.8 * 160 = 128 pixels; a device that reports no
        // density gets the fixed 240.
        var allowed = Device.Dpi > 0 ? AllowedInches * Device.Dpi : AllowedPixels;
        if (Vector2.Distance(Input.Position, _pointerStartPosition) > allowed)
        {
            Reset();
            return;
        }
        _pointerDownTimer += Clock.Delta;
        if (_pointerDownTimer < requiredHoldTime)
            return;
        _longClickEventTriggered = true;
        // Ends the press before the listeners run, so the next frame does not count on and raise
        // the long click again.
        Reset();
        onLongClick.Invoke();
    }

    /// <summary>A panel that is hidden during a press hears nothing of its end.</summary>
    protected override void WhenDisabled()
    {
        _longClickEventTriggered = false;
        Reset();
        base.WhenDisabled();
    }
}
