using Engine.Rendering;

namespace Engine.Backend;

/// <summary>A copy of what was drawn so far, for elements that mix with it in ways the graphics card does not know.</summary>
internal sealed class PictureBehind
{
    private RenderTexture? _copy;

    /// <summary>Copies the target's pixels and gives the texture that holds them.</summary>
    public uint Take(RenderTexture? target, Window window)
    {
        var (width, height) = target == null ? (window.Width, window.Height) : (target.Width, target.Height);
        if (_copy == null || _copy.Width != width || _copy.Height != height)
        {
            (_copy?.Uploaded as GpuObject)?.Dispose();
            _copy = new RenderTexture(width, height, 0);
        }
        PixelCopy.Take(target, _copy);
        return GpuTarget.Of(_copy).ColorId;
    }
}
