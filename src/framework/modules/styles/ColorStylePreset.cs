namespace Tavu.Presets;

/// <summary>A colour with a name: whatever points to it changes along.</summary>
public sealed class ColorStylePreset : DataAsset
{
    [Authored] public Color Color;
}
