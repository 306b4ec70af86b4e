/*
 * Translates the blend numbers a material stores under two names into rlgl factors, for DrawState
 * to use.
 */
using Engine.Rendering;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>The numbers by which materials name the factors of their blending.</summary>
internal static class BlendFactors
{
    public static readonly int Source = NameId.Of("MySrcMode");
    public static readonly int Target = NameId.Of("MyDstMode");

    /// <summary>
    /// Numbers not in the list, such as 1, come out as ONE.
    /// </summary>
    public static int Read(Material material, int name) => material.GetInt(name) switch
    {
        0 => Rlgl.ZERO,
        2 => Rlgl.DST_COLOR,
        3 => Rlgl.SRC_COLOR,
        5 => Rlgl.SRC_ALPHA,
        10 => Rlgl.ONE_MINUS_SRC_ALPHA,
        _ => Rlgl.ONE,
    };
}
