using System;
using Engine.Rendering;

namespace Engine.Backend;

/// <summary>What a program is compiled for besides its switches.</summary>
[Flags]
internal enum ProgramUse
{
    None,
    /// <summary>Draws many copies, with their placements in a buffer.</summary>
    Instances = 1,
    /// <summary>Each vertex follows one of several joints.</summary>
    Joints = 2,
    /// <summary>The clip rectangle lies askew on the screen, so every pixel is tested.</summary>
    Clip = 4,
    /// <summary>There is a picture to read; without one it counts as white.</summary>
    Picture = 8,
    /// <summary>There are glyphs to read.</summary>
    Glyphs = 16,
    Shadows = 32,
    /// <summary>The colours darken those behind by their alpha.</summary>
    Multiplying = 256,
    /// <summary>Only depth is wanted.</summary>
    DepthOnly = 64,
    /// <summary>The edges of shadows are soft, which is too slow for drawing in software.</summary>
    SoftShadows = 128,
}

/// <summary>
/// Names one compiled form of a program. Switches are compiled in rather than tested while drawing, since drawing in
/// software pays for both sides of every test.
/// </summary>
internal readonly record struct ProgramKey(ShaderProgram Program, ulong Switches, ProgramUse Use, int Pass)
{
    private const int BitsPerSwitch = 5;

    public static ProgramKey Of(Material material, ProgramUse use, int pass = 0)
    {
        var packed = 0ul;
        var switches = material.Switches;
        for (var i = 0; i < switches.Length; i++)
            packed |= (ulong)(uint)switches[i] << (i * BitsPerSwitch);
        var program = material.Info.Program;
        // The keyword is set for all materials, but only blurs look at it.
        if (program != ShaderProgram.Blur)
            packed &= ~(1ul << ((int)ShaderSwitch.GammaCorrection * BitsPerSwitch));
        return new ProgramKey(program, packed, use, pass);
    }

    public int Get(ShaderSwitch name) => (int)(Switches >> ((int)name * BitsPerSwitch)) & ((1 << BitsPerSwitch) - 1);
}
