using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Puts interface elements into a camera's picture, over all that its renderers draw.</summary>
internal interface IOverlaySource
{
    /// <summary>Brings layouts and graphics up to date before a camera draws out of turn.</summary>
    void Prepare();
    void Collect(Camera camera, DrawPass pass);
}
