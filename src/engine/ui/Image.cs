/*
 * Declares the graphics that show a sprite, a bare texture or a model, along with the enums for an
 * image's drawing mode and fill. All three classes derive from Graphic and take their colour,
 * material and pointer settings from there.
 */
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>
/// Simple comes first and so has the value 0, which makes it the default of the enum.
/// </summary>
public enum ImageMode { Simple, Sliced, Tiled, Filled }

public enum FillKind { Horizontal, Vertical, Radial }

/// <summary>
/// MainTexture and Build are not overridden here, so the versions in Graphic apply.
/// </summary>
public class Image : Graphic
{
    [Authored] public Sprite? Sprite { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public ImageMode Mode { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public float FillAmount { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public FillKind FillKind { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public bool KeepAspect { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Rect DrawnRect => throw new System.NotImplementedException();
    public void SetNativeSize() => throw new System.NotImplementedException();
}

/// <summary>
/// Holds a Texture where Image holds a Sprite, and has its own UvRect in place of the mode and fill
/// settings.
/// </summary>
public class RawImage : Graphic
{
    [Authored] public Texture? Texture { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public Rect UvRect { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
}

/// <summary>A lit, animated model inside a canvas.</summary>
public sealed class ModelImage : Graphic
{
    [Authored] public SceneObject? Template { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public SceneObject? Model => throw new System.NotImplementedException();
}
