/*
 * Holds one picture on the card and picks the cheapest way to bring it up to date. Update
 * overwrites the pixels in place if the size still fits, replaces only changed areas for pictures
 * with smaller copies, and otherwise loads a new texture. Loading forgets filter and wrap, so
 * ApplySampling has to follow before the picture is drawn; NeedsSampling tells when.
 */
using System;
using System.Buffers;
using System.Runtime.InteropServices;
using Engine.Rendering;
using PixelFormat = Raylib_cs.PixelFormat;
using Rlgl = Raylib_cs.Rlgl;

namespace Engine.Backend;

/// <summary>The copy of a picture in the memory of the graphics card.</summary>
internal sealed unsafe class GpuTexture : GpuObject
{
    private int _width, _height;
    private bool _hasCopies;
    /// <summary>
    /// Null after each load, because a new texture has none of the settings sent to the old one.
    /// Null differs from every filter and wrap, so NeedsSampling then says yes.
    /// </summary>
    private TextureFilter? _filter;
    private TextureWrap? _wrap;

    public uint Id { get; private set; }

    public void Update(Texture texture)
    {
        var hasSize = Id != 0 && texture.Columns == _width && texture.Rows == _height;
        // A picture that has smaller copies but no longer wants them is loaded anew below, since
        // UpdateTexture would rewrite only the full size and leave the copies old.
        if (texture.Filter == TextureFilter.Trilinear)
            UpdateWithCopies(texture, isKnown: hasSize && _hasCopies);
        else if (hasSize && !_hasCopies)
        {
            fixed (Color32* pixels = texture.Pixels)
                Rlgl.UpdateTexture(Id, 0, 0, _width, _height, PixelFormat.UncompressedR8G8B8A8, pixels);
        }
        else
        {
            // One pixel of four bytes becomes one uint, so nothing is converted or copied.
            Load(MemoryMarshal.Cast<Color32, uint>(texture.Pixels), texture, 1);
        }
        texture.WhenUploaded();
    }

    /// <summary>Filter and wrap may be set at any time.</summary>
    public bool NeedsSampling(Texture texture) => _filter != texture.Filter || _wrap != texture.Wrap;
    /// <summary>
    /// True when the filter became Trilinear after a load without copies; setting the filter is not
    /// enough then, Update has to run.
    /// </summary>
    public bool NeedsCopies(Texture texture) => texture.Filter == TextureFilter.Trilinear && !_hasCopies;

    public void ApplySampling(Texture texture)
    {
        if (_filter != texture.Filter)
        {
            SetFilter(Id, texture.Filter);
            _filter = texture.Filter;
        }
        if (_wrap == texture.Wrap)
            return;
        SetWrap(Id, texture.Wrap);
        _wrap = texture.Wrap;
    }

    public static void SetFilter(uint id, TextureFilter filter)
    {
        // OpenGL uses smaller copies only when shrinking, so Trilinear enlarges as plain linear.
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, filter == TextureFilter.Point ? Rlgl.TEXTURE_FILTER_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, filter switch
        {
            TextureFilter.Point => Rlgl.TEXTURE_FILTER_NEAREST,
            TextureFilter.Trilinear => Rlgl.TEXTURE_FILTER_MIP_LINEAR,
            _ => Rlgl.TEXTURE_FILTER_LINEAR,
        });
    }

    public static void SetWrap(uint id, TextureWrap wrap)
    {
        var value = wrap switch
        {
            TextureWrap.Repeat => Rlgl.TEXTURE_WRAP_REPEAT,
            TextureWrap.Mirror => Rlgl.TEXTURE_WRAP_MIRROR_REPEAT,
            _ => Rlgl.TEXTURE_WRAP_CLAMP,
        };
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, value);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, value);
    }

    protected override void Free()
    {
        // Load calls this too, before there is a first texture. Setting Id to 0 afterwards keeps
        // it from being unloaded twice.
        if (Id != 0)
            Rlgl.UnloadTexture(Id);
        Id = 0;
    }

    /// <param name="isKnown">An older state is on the card.</param>
    private void UpdateWithCopies(Texture texture, bool isKnown)
    {
        // Null areas, or areas that make up much of the picture, lead to a full load with all
        // copies made afresh.
        if (!PictureParts.CanReplace || texture.GetChangedAreas(isKnown) is not { } areas || PictureParts.IsMuch(areas, texture))
        {
            LoadWithCopies(texture);
            return;
        }
        // Most new pages hold a few icons: nobody sees what lies between them.
        if (!isKnown)
            Load([], texture, SmallerCopies.Count(texture.Columns, texture.Rows));
        PictureParts.Replace(Id, texture, areas);
    }

    private void LoadWithCopies(Texture texture)
    {
        var pixels = SmallerCopies.AddTo(texture.Pixels, texture.Columns, texture.Rows, out var count);
        Load(pixels, texture, count);
        // The card has taken its copy by the time Load returns, so the array may go back to the
        // pool.
        ArrayPool<uint>.Shared.Return(pixels);
    }

    private void Load(ReadOnlySpan<uint> picture, Texture texture, int count)
    {
        Free();
        (_width, _height, _hasCopies) = (texture.Columns, texture.Rows, count > 1);
        // An empty span pins to null, which makes LoadTexture reserve room for all sizes without
        // filling it.
        fixed (uint* pixels = picture)
            Id = Rlgl.LoadTexture(pixels, _width, _height, PixelFormat.UncompressedR8G8B8A8, count);
        (_filter, _wrap) = (null, null);
    }
}
