using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Keeps what can be drawn and draws it through the cameras, each frame in stage Draw.</summary>
internal sealed class RenderingModule : IModule
{
    private static RenderingModule? _current;

    public static RenderingModule Current => _current ?? throw new System.InvalidOperationException("Pictures need a running host.");

    public Texture White { get; } = MakeWhite();
    /// <summary>Draws on the graphics card; none in a host without a window.</summary>
    public IDrawBackend? Backend { get; set; }
    /// <summary>Interface elements; set by their module.</summary>
    public List<IOverlaySource> Overlays { get; } = [];

    public void Begin(Host host) => _current = this;

    public void Run(Stage stage) { }

    public void End() => _current = null;

    private static Texture MakeWhite()
    {
        var white = new Texture(1, 1) { Name = "White" };
        white.SetPixels([new Color32(255, 255, 255)]);
        return white;
    }
}
