/*
 * Remembers the blending, depth and culling last sent to the card, so that Set and SetDepthOnly
 * send only the differences. Both go through the same three private setters, which compare, record
 * and then send. The record is right only while nobody else changes these states; once others have
 * drawn, Forget must run before the next Set.
 */
using Engine.Rendering;
using BlendMode = Raylib_cs.BlendMode;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>Blending, depth and culling; changes only what differs from the last draw.</summary>
internal sealed class DrawState
{
    private enum Depth { Unknown, Off, Read, ReadAndWrite }

    /// <summary>
    /// The factors belong to the comparison, because two materials can share FromMaterial and still
    /// blend differently.
    /// </summary>
    private (Blending Blending, int From, int To) _blending;
    private Depth _depth;
    private bool? _twoSided;

    /// <summary>Others may have changed anything.</summary>
    public void Forget()
    {
        // No blending has the number -1, so the next draw sends its state whatever it is.
        _blending = ((Blending)(-1), 0, 0);
        _depth = Depth.Unknown;
        _twoSided = null;
    }

    public void Set(Material material, bool ignoresDepth)
    {
        var info = material.Info;
        SetBlending(info.Blending, material);
        SetDepth(ignoresDepth ? Depth.Off : info.IsBlended ? Depth.Read : Depth.ReadAndWrite);
        SetTwoSided(info.TwoSided);
    }

    public void SetDepthOnly()
    {
        // Opaque never looks at the material, so null will do here.
        SetBlending(Blending.Opaque, null);
        SetDepth(Depth.ReadAndWrite);
        SetTwoSided(true);
    }

    private void SetBlending(Blending blending, Material? material)
    {
        var (from, to) = FactorsOf(blending, material);
        if (_blending == (blending, from, to))
            return;
        _blending = (blending, from, to);
        if (blending is Blending.Opaque or Blending.ReadsPicture)
        {
            Rlgl.DisableColorBlend();
            return;
        }
        Rlgl.EnableColorBlend();
        // Alpha adds up on its own, so that pictures drawn into are right where they were empty.
        Rlgl.SetBlendFactorsSeparate(from, to, Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        // rlgl only stores the factors above; choosing this mode is what applies them.
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }

    /// <summary>
    /// With Multiply, a source of 0.5 and alpha 1 over 0.8 gives 0.5 * 0.8 + 0.8 * 0 = 0.4.
    /// FromMaterial without a source factor falls through to ordinary alpha blending.
    /// </summary>
    private static (int From, int To) FactorsOf(Blending blending, Material? material) => blending switch
    {
        Blending.Opaque or Blending.ReadsPicture => (Rlgl.ONE, Rlgl.ZERO),
        Blending.Additive => (Rlgl.SRC_ALPHA, Rlgl.ONE),
        Blending.Multiply => (Rlgl.DST_COLOR, Rlgl.ONE_MINUS_SRC_ALPHA),
        Blending.FromMaterial when material!.Has(BlendFactors.Source) => (BlendFactors.Read(material, BlendFactors.Source), BlendFactors.Read(material, BlendFactors.Target)),
        _ => (Rlgl.SRC_ALPHA, Rlgl.ONE_MINUS_SRC_ALPHA),
    };

    private void SetDepth(Depth depth)
    {
        if (_depth == depth)
            return;
        _depth = depth;
        if (depth == Depth.Off)
            Rlgl.DisableDepthTest();
        else
            Rlgl.EnableDepthTest();
        // Blended surfaces are hidden by solid ones in front but write no depth, so they do not
        // hide what is drawn after them.
        if (depth == Depth.ReadAndWrite)
            Rlgl.EnableDepthMask();
        else
            Rlgl.DisableDepthMask();
    }

    private void SetTwoSided(bool twoSided)
    {
        if (_twoSided == twoSided)
            return;
        _twoSided = twoSided;
        if (twoSided)
            Rlgl.DisableBackfaceCulling();
        else
            Rlgl.EnableBackfaceCulling();
    }
}
