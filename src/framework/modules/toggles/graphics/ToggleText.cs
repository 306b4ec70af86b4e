/*
 * Recolours a text on each write of the state, unless ChangeColor is false or the side hides the
 * text.
 */
using Engine.Ui;

namespace Tavu.StateControls.Toggle;

[Requires(typeof(Text))]
public class ToggleText : AToggleGraphic<Text>
{
    [Authored] public bool ChangeColor;
    [Authored] public Color OnStateColor = Color.White;
    [Authored] public Color OffStateColor = new(0.5f, 0.5f, 0.5f);

    protected override void ApplyLook(Text graphic)
    {
        if (ChangeColor)
            graphic.Color = State ? OnStateColor : OffStateColor;
    }
}
