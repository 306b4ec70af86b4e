using Engine.Ui;

namespace UI.Shared;

/// <summary>Colours that a box takes to say something, such as "take this first".</summary>
public sealed class PanelLook : DataAsset
{
    [Authored] public Color Color = Color.White;
    /// <summary>None: the panel has one colour.</summary>
    [Authored] public Color? LowerColor;
    [Authored] public Color LineColor = Color.Clear;
    [Authored] public Color RimColor = Color.Clear;

    public void ApplyTo(Panel panel) => (panel.Color, panel.LowerColor, panel.LineColor, panel.RimColor) = (Color, LowerColor, LineColor, RimColor);
}
