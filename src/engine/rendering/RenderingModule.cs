using System.Collections.Generic;
using Engine.Hosting;
using Engine.Ui;

namespace Engine.Rendering;

/// <summary>Keeps what can be drawn and draws it through the cameras, each frame in stage Draw.</summary>
internal sealed class RenderingModule : Module<RenderingModule>
{
    private readonly Stack<CameraPicture> _pictures = [];
    private readonly Sun _daylight = new() { Shadows = false };
    private Host _host = null!;
    private bool _isScreenWaiting;

    /// <summary>Draws on the graphics card; none in a host without a window.</summary>
    public IDrawBackend? Backend { get; private set; }
    /// <summary>Puts renderers below a canvas among its elements.</summary>
    public PassBuilder OnCanvas { get; } = new();
    public CameraList Cameras { get; } = new();
    public RendererList Renderers { get; } = new();
    public List<Sun> Suns { get; } = [];
    public List<Collider> Colliders { get; } = [];
    /// <summary>The sun that came last; without one plain daylight without shadows.</summary>
    public Sun Sun => Suns.FindLast(static s => s.Exists()) ?? _daylight;

    public Texture White { get; } = MakeWhite();
    /// <summary>For models and renderers that name no material of their own.</summary>
    public Material Lit { get; } = new("Lit") { Name = "Lit" };
    public Material SpriteMaterial { get; } = new("Sprites/Default") { Name = "Sprite" };
    /// <summary>For lines and trails.</summary>
    public Material BandMaterial { get; } = new("Plain/Blended") { Name = "Band" };

    public override void Begin(Host host)
    {
        _host = host;
        Backend = host.DrawBackend;
    }

    public override void Run(Stage stage)
    {
        if (stage != Stage.Draw || Backend == null)
            return;
        _isScreenWaiting = !_host.IsWatched;
        var cameras = Cameras.InOrder;
        for (var i = 0; i < cameras.Count; i++)
            if (!_isScreenWaiting || cameras[i].Target is { } target && target.Exists() && target != cameras[i].DrawnInto)
                Draw(cameras[i]);
    }

    /// <summary>
    /// Nobody watches a window that is stepped by hand: its screen, and textures that hold a picture already, are drawn when something
    /// asks for the screen.
    /// </summary>
    public void DrawWaitingScreen()
    {
        if (!_isScreenWaiting)
            return;
        _isScreenWaiting = false;
        var cameras = Cameras.InOrder;
        for (var i = 0; i < cameras.Count; i++)
            DrawNow(cameras[i]);
    }

    /// <summary>A model before a camera of its own waits for no canvas: to take many such pictures in a frame would build the interface as often.</summary>
    public void DrawNow(Camera camera)
    {
        if (CanvasModule.Current.GetCanvases(camera).Count > 0)
            CanvasModule.Current.Prepare();
        Draw(camera);
    }

    /// <summary>What the camera would draw now, for tests.</summary>
    public IReadOnlyList<DrawItem> DrawList(Camera camera)
    {
        var picture = Take();
        picture.Make(camera, null);
        _pictures.Push(picture);
        return [.. picture.Pass.Items];
    }

    /// <summary>Gives back the screen's memory of a mesh or picture that was destroyed.</summary>
    public static void Free(EngineObject target) => Running?.Backend?.Free(target);

    private void Draw(Camera camera)
    {
        var picture = Take();
        picture.Make(camera, Backend);
        picture.Forget();
        camera.DrawnInto = camera.Target;
        _pictures.Push(picture);
    }

    private CameraPicture Take() => _pictures.TryPop(out var known) ? known : new CameraPicture(this);

    private static Texture MakeWhite()
    {
        var white = new Texture(1, 1) { Name = "White" };
        white.SetPixels([new Color32(255, 255, 255)]);
        return white;
    }
}
