using System.Collections.Generic;
using Engine.Hosting;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Lays out and rebuilds what changed on all canvases, and hands their pieces to the cameras.</summary>
internal sealed class CanvasModule : IModule
{
    public static CanvasModule Current { get; private set; } = null!;

    public CanvasModule() => Current = this;

    public void Begin(Host host) { }

    public void Run(Stage stage)
    {
        if (stage == Stage.Layout) BringUpToDate();
    }

    public void End() => Current = null!;

    /// <summary>Runs waiting layouts and rebuilds changed graphics; a camera that renders at once calls it before.</summary>
    public void BringUpToDate() { }

    /// <summary>
    /// Adds what the camera draws of the interface, in drawing order. Every item has the shader "interface" (or the
    /// graphic's own material), the texture as _MainTex and the glyphs as _FontTex in its values, and no depth test.
    /// </summary>
    public void AddItems(Camera camera, List<DrawItem> into) { }
}

/// <summary>A component below a canvas that draws meshes of its own at its element's place, as particles do.</summary>
internal interface ICanvasDrawn
{
    void AddItems(Camera camera, List<DrawItem> into);
}
