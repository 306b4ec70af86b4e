using System;
using Engine.Rendering;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>Puts pictures into the slots that programs read them from, bringing changed ones to the graphics card first.</summary>
internal sealed class GpuTextures
{
    public const int ShadowMapUnit = 6;
    public const int BehindUnit = 7;
    /// <summary>Pictures are changed here, where that takes no other from its slot.</summary>
    public const int WorkUnit = 8;

    private readonly uint[] _bound = new uint[WorkUnit];

    /// <summary>A missing picture reads as white.</summary>
    public void Bind(int unit, Texture? texture) => BindId(unit, IdOf(texture.OrNull() ?? Texture.White));

    public void BindId(int unit, uint id)
    {
        if (_bound[unit] == id)
            return;
        Rlgl.ActiveTextureSlot(unit);
        Rlgl.EnableTexture(id);
        _bound[unit] = id;
    }

    /// <summary>Making and changing textures binds them behind our back.</summary>
    public void Forget() => Array.Clear(_bound);

    public uint IdOf(Texture texture)
    {
        if (texture is RenderTexture target)
            return GpuTarget.Of(target).ColorId;
        if (texture.Uploaded is not GpuTexture own || own.IsLost)
        {
            texture.Uploaded = own = new GpuTexture();
            texture.IsChanged = true;
        }
        if (texture.IsChanged || own.NeedsSampling(texture))
        {
            Rlgl.ActiveTextureSlot(WorkUnit);
            if (texture.IsChanged || own.NeedsCopies(texture))
            {
                own.Update(texture);
                // The number of a picture that is gone may come back for a new one, but in no slot.
                Forget();
            }
            own.ApplySampling(texture);
        }
        return own.Id;
    }
}
