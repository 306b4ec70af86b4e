/*
 * Gives graphics, images, texts and panels their authored colours, materials, sprites or terms
 * when a look is applied. Most classes pass on the one value held by the base; the text and panel
 * presets hold fields of their own instead.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.Presets;

namespace Tavu.StateControls.StateChange.StateValuePresets;

public class GraphicColorPreset : AStateValuePreset<Graphic, Color>
{
    public override void ApplyTo(Graphic target) => target.Color = PresetState;
}

public class GraphicMaterialPreset : AStateValuePreset<Graphic, Material?>
{
    public override void ApplyTo(Graphic target) => target.Material = PresetState;
}

public class GraphicStyleColorPreset : AStateValuePreset<Graphic, ColorStylePreset?>
{
    /// <summary>
    /// The colour is read from the style at this moment, so a later change of the style shows only
    /// after the look is applied again. Without a style the old colour stays.
    /// </summary>
    public override void ApplyTo(Graphic target) => target.ApplyStyle(PresetState);
}

public class ImageSpritePreset : AStateValuePreset<Image, Sprite?>
{
    public override void ApplyTo(Image target) => target.Sprite = PresetState;
}

public class LocalizedTextPreset : AStateValuePreset<LocalizedText>
{
    [Authored, Term] public string Term = "";

    public override void ApplyTo(LocalizedText target) => target.Term = Term;
}

/// <summary>All colours of a box, which may also become flat.</summary>
public class PanelColorsPreset : AStateValuePreset<Panel>
{
    [Authored] public Color Color = Color.White;
    [Authored] public Color? LowerColor;
    /// <summary>Width 0 draws none.</summary>
    [Authored] public float LineWidth;
    [Authored] public Color LineColor = Color.White;
    [Authored] public float Rim;
    [Authored] public Color RimColor = Color.Black;
    [Authored] public float Shine;

    /// <summary>
    /// All seven properties are written each time, so a field left at its default also replaces
    /// what the panel had, and an empty LowerColor is passed on as null.
    /// </summary>
    public override void ApplyTo(Panel target)
    {
        (target.Color, target.LowerColor) = (Color, LowerColor);
        (target.LineWidth, target.LineColor) = (LineWidth, LineColor);
        (target.Rim, target.RimColor, target.Shine) = (Rim, RimColor, Shine);
    }
}
