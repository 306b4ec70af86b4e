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
    public override void ApplyTo(Graphic target) => target.ApplyStyle(PresetState);
}

public class ImageSpritePreset : AStateValuePreset<Image, Sprite?>
{
    public override void ApplyTo(Image target) => target.Sprite = PresetState;
}
