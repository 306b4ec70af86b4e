using System.Collections.Generic;
using System.Threading.Tasks;
using Engine.Hosting;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Lays out and rebuilds what changed on all canvases, and hands their pieces to the cameras.</summary>
internal sealed class CanvasModule : Module<CanvasModule>
{
    /// <summary>Layouts that go on changing each other are cut off here.</summary>
    private const int MostLayoutRounds = 10;

    private readonly List<Canvas> _canvases = [];
    private readonly VertexBuilder _builder = new();
    private readonly List<RectTransform> _layouts = [], _resized = [];
    private bool _isLayingOut;

    public GlyphAtlas Glyphs { get; } = new();
    /// <summary>Grows whenever something may have come under a pointer that stands still, or gone from there.</summary>
    public int Changes { get; private set; }
    private Material Standard { get; } = new("Sprites/Default") { Name = "Interface" };

    /// <summary>For pictures that a camera has drawn on an empty ground.</summary>
    public Material Rendered { get; } = new("Interface/Rendered") { Name = "Rendered" };

    public override void Begin(Host host)
    {
        if (host.DrawBackend != null)
            Task.Run(() => Font.Of(500));
    }

    public override void Run(Stage stage)
    {
        if (stage == Stage.Layout)
            Prepare();
    }

    public void Add(Canvas canvas)
    {
        if (!_canvases.Contains(canvas))
            _canvases.Add(canvas);
        MarkOrder(canvas.Transform);
    }

    public void Remove(Canvas canvas)
    {
        _canvases.Remove(canvas);
        MarkOrder(canvas.Transform);
    }

    /// <summary>Something at or below this place appeared, went, or is drawn in another order.</summary>
    public void MarkOrder(Transform place)
    {
        for (Transform? at = place; at != null; at = at.Parent)
            if (at is RectTransform { Canvas: { } canvas })
                canvas.Drawing.IsOrderChanged = true;
    }

    public void AddLayout(RectTransform top)
    {
        if (!_layouts.Contains(top))
            _layouts.Add(top);
    }

    public void NoteResize(RectTransform rect)
    {
        if (rect.SceneObject.Scene.IsForTemplates)
            return;
        if (rect.Graphic != null)
            rect.Graphic.MarkGeometry();
        if (rect.Group != null)
            rect.LayoutChanged = true;
        if (!_isLayingOut && rect.Parent is RectTransform { Group: not null } parent)
            Layouts.Mark(parent);
        if (rect.IsResizeNoted)
            return;
        rect.IsResizeNoted = true;
        _resized.Add(rect);
    }

    /// <summary>Runs waiting layouts and builds changed graphics, in their stage and before a camera that draws out of turn.</summary>
    public void Prepare()
    {
        foreach (var canvas in _canvases)
            canvas.FitToCamera();
        for (var round = 0; _layouts.Count + _resized.Count > 0 && round < MostLayoutRounds; round++)
        {
            RunLayouts();
            ReportSizes();
        }
        var glyphs = Glyphs.Version;
        UpdateDrawings();
        if (glyphs != Glyphs.Version)
            UpdateDrawings();
    }

    /// <summary>Puts what the camera shows over all that its renderers draw.</summary>
    public void Collect(Camera camera, DrawPass pass)
    {
        if (RenderingModule.Current.Backend != null)
            Glyphs.DrawWaiting();
        foreach (var canvas in GetCanvases(camera))
            canvas.Drawing.AddItems(camera, Standard, Glyphs.Texture, pass.Items);
    }

    /// <summary>What the camera shows, in drawing order.</summary>
    public List<Canvas> GetCanvases(Camera camera)
    {
        _seen.Clear();
        foreach (var canvas in _canvases)
            if (canvas.IsRoot && canvas.IsSeenBy(camera))
                _seen.Add(canvas);
        _seen.Sort(DrawingOrder);
        return _seen;
    }

    private readonly List<Canvas> _seen = [];

    private static readonly System.Comparison<Canvas> DrawingOrder = (a, b) =>
        a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Mode != b.Mode ? b.Mode.CompareTo(a.Mode) : TransformPaths.CompareOrder(a.Transform, b.Transform);

    private void UpdateDrawings()
    {
        foreach (var canvas in _canvases)
            if (canvas.IsRoot && canvas.Drawing.Update(_builder))
                Changes++;
    }

    private void RunLayouts()
    {
        using var layouts = TakeAll(_layouts);
        _isLayingOut = true;
        foreach (var top in layouts)
            if (top.Exists())
                Layouts.Run(top);
        _isLayingOut = false;
    }

    private void ReportSizes()
    {
        using var resized = TakeAll(_resized);
        foreach (var rect in resized)
        {
            rect.IsResizeNoted = false;
            if (!rect.Exists() || rect.Rect.Size == rect.ReportedSize)
                continue;
            rect.ReportedSize = rect.Rect.Size;
            if (rect.LayoutChanged)
                Layouts.Mark(rect);
            TellRectChanged(rect.SceneObject);
        }
    }

    /// <summary>The list can then fill anew while its old content is worked off; a hook may even have a camera draw in between.</summary>
    private static TempList<RectTransform> TakeAll(List<RectTransform> waiting)
    {
        var taken = TempList<RectTransform>.GetList();
        taken.AddRange(waiting);
        waiting.Clear();
        return taken;
    }

    private static void TellRectChanged(SceneObject owner)
    {
        if (!owner.Active || owner.Scene.IsForTemplates)
            return;
        using var components = TempList<Component>.GetList();
        owner.GetAll(components);
        foreach (var component in components)
            if ((component.State & ComponentState.Created) != 0)
                component.Call(Hooks.RectChanged);
    }
}
