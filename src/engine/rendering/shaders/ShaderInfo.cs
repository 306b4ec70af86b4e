namespace Engine.Rendering;

/// <summary>The programs that run on the graphics card.</summary>
internal enum ShaderProgram
{
    /// <summary>Vertex colours in the light of the scene's <see cref="Sun"/>.</summary>
    Lit,
    /// <summary>Interface elements, texts and sprites, with colour operations, masks and light sweeps.</summary>
    Interface,
    /// <summary>Vertex colour times texture, without light: particles, trails, lines.</summary>
    Plain,
    /// <summary>Blurs one picture into another.</summary>
    Blur,
    /// <summary>A dark sheet with a soft hole in it.</summary>
    Hole,
}

/// <summary>How new pixels mix with those that are there.</summary>
internal enum Blending
{
    /// <summary>Covers; drawn before all blended things and writes depth.</summary>
    Opaque,
    Alpha,
    Additive,
    Multiply,
    /// <summary>The material's ints "MySrcMode" and "MyDstMode" name the factors; without them like <see cref="Alpha"/>.</summary>
    FromMaterial,
    /// <summary>The program reads the picture behind and mixes by itself.</summary>
    ReadsPicture,
}

/// <summary>Integer switches of the programs: a shader presets them, keywords change them. Each is a constant in the text of the program.</summary>
internal enum ShaderSwitch
{
    Tint, BrightnessAdd, BrightnessMultiply, Saturation, Contrast, Hue, Mask, Shiny,
    /// <summary>0, or 1 + the layer blend mode in which the program mixes with the picture behind.</summary>
    Layer,
    /// <summary>Which moving effect of the interface program runs, 0 for none; see the table.</summary>
    Effect,
    GammaCorrection,
    /// <summary>What comes to life: 1 water with light and foam, 2 leaves in the wind, 3 clouds, 4 flat marks that grow.</summary>
    Nature,
    Count,
}

/// <summary>What a shader name stands for: a program, how it is set up and how often it runs.</summary>
internal sealed record ShaderInfo(string Name, ShaderProgram Program, Blending Blending, int PassCount = 1, bool TwoSided = true)
{
    public (ShaderSwitch Switch, int Value)[] Presets { get; init; } = [];
    /// <summary>Seen through everything that stands before it.</summary>
    public bool IgnoresDepth { get; init; }
    public bool IsBlended => Blending != Blending.Opaque;
}
