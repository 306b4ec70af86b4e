/*
 * Applies the colour preset of the current side to a text, so both sides draw on presets instead
 * of fixed colours.
 */
using Engine.Ui;
using Tavu.Presets;

namespace Tavu.StateControls.Toggle;

[Requires(typeof(Text))]
public class ToggleTextStyle : AToggleGraphic<Text>
{
    [Authored] public bool ChangeColor;
    [Authored] public ColorStylePreset? OnColor;
    [Authored] public ColorStylePreset? OffColor;

    protected override void ApplyLook(Text graphic)
    {
        if (ChangeColor)
            graphic.ApplyStyle(State ? OnColor : OffColor);
    }
}
