using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Presets;

/// <summary>One value with a name: whatever points to it changes along.</summary>
public interface ISingleStylePreset;

public sealed class ColorStylePreset : DataAsset, ISingleStylePreset
{
    [Authored] public Color Color;
}

public sealed class SpriteStylePreset : DataAsset, ISingleStylePreset
{
    [Authored] public Sprite? Sprite;
}

public static class StylePresetExtensions
{
    /// <summary>A missing style changes nothing.</summary>
    public static void ApplyStyle(this Graphic graphic, ColorStylePreset? style)
    {
        if (style != null)
            graphic.Color = style.Color;
    }

    public static void ApplyStyle(this Image image, SpriteStylePreset? style)
    {
        if (style != null)
            image.Sprite = style.Sprite;
    }
}
