namespace Engine.Ui;

/// <summary>Multiplied into the graphic's colour in each state; values above 1 mix white into it. Disabled, the colour has turned grey before.</summary>
public readonly record struct ControlColors(Color Normal, Color Over, Color Pressed, Color Disabled)
{
    public static readonly ControlColors Standard = new(Color.White, new Color(1.1f, 1.1f, 1.1f), new Color(0.88f, 0.88f, 0.88f), new Color(0.72f, 0.76f, 0.85f));
}

/// <summary>Base of everything that answers to the pointer by a change of colour.</summary>
[Requires(typeof(RectTransform))]
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    private const float FadeSeconds = 0.08f, DeafSeconds = 0.5f;

    private float _hearsFrom;
    private bool _interactable = true, _isOff;
    private Color _tint = Color.White;

    /// <summary>Its own switch; groups above it count too, see <see cref="CanAct"/>.</summary>
    [Authored]
    public bool Interactable
    {
        get => _interactable;
        set => _interactable = value;
    }

    /// <summary>What shows the state by its colour; without one the graphic of the own object.</summary>
    [Authored] public Graphic? TargetGraphic { get; set; }
    [Authored] public ControlColors Colors { get; set; } = ControlColors.Standard;

    /// <summary>Whether it answers now.</summary>
    protected bool CanAct
    {
        get
        {
            if (!_interactable || !IsActiveAndEnabled)
                return false;
            for (var at = Transform as RectTransform; at != null; at = at.Parent as RectTransform)
                if (at.CanvasGroup is { Interactable: false })
                    return false;
            return true;
        }
    }

    protected bool IsPressed { get; private set; }
    /// <summary>The mouse lies on it.</summary>
    protected bool IsOver { get; private set; }
    /// <summary>Whether it answers to that.</summary>
    protected virtual bool ShowsMouse => true;

    /// <summary>
    /// For whoever changes what the control does while it may lie under the finger: presses of the next half second, and one
    /// that has begun already, were meant for what it did before.
    /// </summary>
    public void Deafen()
    {
        _hearsFrom = Clock.UnscaledTime + DeafSeconds;
        IsPressed = false;
    }

    /// <summary>Whether a press is for it: of the primary button, while it can act, and not while it is deaf.</summary>
    public bool Hears(PointerEvent e) => e.Button == 0 && CanAct && e.PressTime >= _hearsFrom;

    public virtual void WhenPointerDown(PointerEvent e) => IsPressed = Hears(e);
    public virtual void WhenPointerUp(PointerEvent e) => IsPressed = false;
    public virtual void WhenPointerEnter(PointerEvent e) => IsOver = true;
    public virtual void WhenPointerExit(PointerEvent e) => IsOver = false;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ShowState(1);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        IsPressed = IsOver = false;
        ShowState(1);
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        ShowState(Clock.UnscaledDelta / FadeSeconds);
    }

    private void ShowState(float step)
    {
        // A locked group is locked for a moment only, such as a window that moves: its controls keep their colours.
        var isOff = !_interactable && IsActiveAndEnabled;
        var wanted = isOff ? Colors.Disabled : IsPressed ? Colors.Pressed : IsOver && ShowsMouse ? Colors.Over : Colors.Normal;
        if (_tint == wanted && _isOff == isOff || (TargetGraphic.OrNull() ?? Get<Graphic>()) is not { } graphic)
            return;
        _tint = new Color(Maths.MoveTowards(_tint.R, wanted.R, step), Maths.MoveTowards(_tint.G, wanted.G, step),
            Maths.MoveTowards(_tint.B, wanted.B, step), Maths.MoveTowards(_tint.A, wanted.A, step));
        _isOff = isOff;
        graphic.SetTint(_tint, isOff);
    }
}
