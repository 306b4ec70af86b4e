using Engine.Ui;

namespace Tavu.View;

/// <summary>An area that takes clicks and cannot be seen.</summary>
public sealed class RectButton : Graphic, IPointerClick
{
    public bool IsDown { get; private set; }

    [Authored] public BoundEvent OnClick { get; private set; } = new();

    public void Press()
    {
        if (IsActiveAndEnabled)
            OnClick.Invoke();
    }

    public void WhenPointerClick(PointerEvent e)
    {
        if (e.Button == 0)
            Press();
    }

    /// <summary>Other code that watches the pointer may tell of its moves.</summary>
    public void OnPointerDown(PointerEvent e) => IsDown = true;
    public void OnPointerExit(PointerEvent e) => IsDown = false;

    public void OnPointerUp(PointerEvent e)
    {
        var wasDown = IsDown && e.Button == 0;
        IsDown = false;
        if (wasDown)
            OnClick.Invoke();
    }

    public override void Build(VertexBuilder v) { }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Color = Color.Clear;
    }
}
