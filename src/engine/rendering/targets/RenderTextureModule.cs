/*
 * Lends out render textures and takes them back for reuse. Take moves a texture from _free to
 * _taken or makes a new one, GiveBack moves it back with the current frame, and Run frees those
 * left unused for too long.
 */
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Keeps the pictures that are borrowed for a short time, so that equal ones are made once.</summary>
internal sealed class RenderTextureModule : Module<RenderTextureModule>
{
    private const int FramesKept = 120;

    private readonly List<(RenderTexture Texture, int Since)> _free = [];
    private readonly HashSet<RenderTexture> _taken = [];

    public override void Run(Stage stage)
    {
        if (stage != Stage.EndOfFrame)
            return;
        // Runs backwards, since RemoveAt shifts only entries that were already visited.
        for (var i = _free.Count - 1; i >= 0; i--)
        {
            // A texture given back in frame 100 is released at the end of frame 220 if nobody
            // borrows it before.
            if (Clock.Frame - _free[i].Since < FramesKept)
                continue;
            _free[i].Texture.Release();
            _free.RemoveAt(i);
        }
    }

    public RenderTexture Take(int width, int height, int depth, RenderFormat format)
    {
        // Prefers the one given back last, so surplus textures stay untouched and reach their age
        // limit.
        var index = _free.FindLastIndex(free => free.Texture is var t && t.Width == width && t.Height == height && t.Depth == depth && t.Format == format);
        var texture = index >= 0 ? _free[index].Texture : new RenderTexture(width, height, depth, format) { Name = "Temporary" };
        if (index >= 0)
            _free.RemoveAt(index);
        _taken.Add(texture);
        return texture;
    }

    /// <summary>Given back twice, or never taken: nothing happens.</summary>
    public void GiveBack(RenderTexture texture)
    {
        if (_taken.Remove(texture))
            _free.Add((texture, Clock.Frame));
    }
}
