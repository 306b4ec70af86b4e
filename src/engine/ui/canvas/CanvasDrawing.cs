/*
 * Turns the tree below a root canvas into an ordered list of pieces to draw. Update first collects
 * the elements if their order changed, then refreshes each graphic's geometry, and at last either
 * groups everything into pieces anew or only rewrites the vertices of changed graphics in place.
 * AddItems then hands the pieces to a camera in that order. What is remembered between calls lies
 * partly here and partly in each graphic's Geometry, whose NeedsWriting flag must stay set until
 * the pieces are written.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>The graphics of one root canvas in drawing order, merged into few meshes; only what changed is built again.</summary>
internal sealed class CanvasDrawing(Canvas canvas)
{
    /// <summary>How many pieces back a graphic may join one that it does not cover.</summary>
    private const int LookBack = 16;

    private readonly List<Element> _elements = [];
    private readonly List<ClipArea> _clips = [];
    private readonly List<CanvasPiece> _pieces = [];
    private readonly List<Graphic> _changed = [];
    private int _pieceCount;
    /// <summary>
    /// Kept apart from IsOrderChanged because GetGraphics may collect first and clear that flag;
    /// the next Update must still regroup.
    /// </summary>
    private bool _isListNew;

    /// <summary>
    /// Exactly one of the two is set: a graphic to merge, or a renderer that draws itself at this
    /// place in the order.
    /// </summary>
    private readonly record struct Element(Graphic? Graphic, Renderer? Drawn);

    /// <summary>Elements came, went, or changed place or groups.</summary>
    public bool IsOrderChanged { get; set; } = true;

    /// <summary>Gives true when anything is drawn in another way than before.</summary>
    public bool Update(VertexBuilder builder)
    {
        CollectElements();
        var regroup = _isListNew;
        _isListNew = false;
        // An outer mask is collected before the masks inside it, so it is also updated before
        // them.
        foreach (var clip in _clips)
            clip.Update(canvas.Transform);
        _changed.Clear();
        foreach (var element in _elements)
        {
            if (element.Graphic is not { } graphic)
                continue;
            if (!graphic.Exists())
            {
                // Its last hook comes at the end of the frame, but it is not drawn any more.
                graphic.Geometry.Fade = 0;
                regroup = true;
                continue;
            }
            // The operator does not short-circuit, so Refresh runs for each graphic even when
            // regrouping is already certain.
            regroup |= Refresh(graphic, builder);
            if (graphic.Geometry.NeedsWriting)
                _changed.Add(graphic);
        }
        if (regroup)
            Group();
        else
            WriteChanged();
        // Cleared only now, because CanvasPiece.End reads the flag while grouping to find the
        // vertices to write.
        foreach (var graphic in _changed)
            graphic.Geometry.NeedsWriting = false;
        return regroup || _changed.Count > 0;
    }

    /// <summary>The visible graphics, back to front.</summary>
    public void GetGraphics(List<Graphic> into)
    {
        CollectElements();
        foreach (var element in _elements)
            if (element.Graphic is { } graphic)
                into.Add(graphic);
    }

    public void AddItems(Camera camera, Material standard, Texture glyphs, List<DrawItem> into)
    {
        var world = canvas.Transform.LocalToWorld;
        for (var i = 0; i < _pieceCount; i++)
            _pieces[i].AddItems(camera, world, standard, glyphs, into);
    }

    private void CollectElements()
    {
        if (!IsOrderChanged)
            return;
        IsOrderChanged = false;
        _isListNew = true;
        _elements.Clear();
        _clips.Clear();
        Collect(canvas.Transform, 1, null);
    }

    /// <summary>
    /// Walks parents before children, so children are drawn over their parent. Fade and clip are
    /// passed by value: they reach the whole subtree but not the siblings.
    /// </summary>
    private void Collect(Transform transform, float fade, ClipArea? clip)
    {
        if (!transform.SceneObject.ActiveSelf)
            return;
        if (transform is RectTransform rect)
        {
            // A canvas that is switched off hides its whole subtree, not just itself.
            if (rect.Canvas is { IsEnabled: false })
                return;
            // Alphas multiply on the way down: a group of 0.5 inside another of 0.5 gives 0.25.
            if (rect.CanvasGroup is { } group)
                fade *= group.Alpha;
            // Added before the mask below is applied, so a mask does not clip the graphic on its
            // own object. Fully faded graphics stay in the list and are left out only when
            // grouping.
            if (rect.Graphic is { } graphic && graphic.Exists())
                Add(graphic, fade, clip);
            if (rect.Drawn is { } drawn && fade > 0)
                _elements.Add(new Element(null, drawn));
            if (rect.Mask is { } mask)
                _clips.Add(clip = new ClipArea(mask, clip));
        }
        for (var i = 0; i < transform.ChildCount; i++)
            Collect(transform.Child(i), fade, clip);
    }

    private void Add(Graphic graphic, float fade, ClipArea? clip)
    {
        var geometry = graphic.Geometry;
        // The fade is baked into the vertex colours, so a new one means writing them again.
        if (geometry.Fade != fade)
            geometry.NeedsWriting = true;
        geometry.Fade = fade;
        geometry.Clip = clip;
        _elements.Add(new Element(graphic, null));
    }

    /// <summary>Builds and places a graphic if it needs it, and says whether pieces must be put together anew.</summary>
    private bool Refresh(Graphic graphic, VertexBuilder builder)
    {
        var geometry = graphic.Geometry;
        var moves = graphic.Transform.Moves;
        var isChanged = geometry.IsChanged || geometry.IsMaterialChanged || graphic is Text && geometry.GlyphVersion != CanvasModule.Current.Glyphs.Version;
        if (!isChanged && moves == geometry.SeenMoves)
            return false;
        // Must be read before the flags are cleared below.
        var regroup = geometry.IsMaterialChanged;
        if (moves != geometry.SeenMoves)
        {
            geometry.SeenMoves = moves;
            var toCanvas = graphic.Transform.MatrixIn(canvas.Transform, true);
            // A move that leaves the place within the canvas as it was needs no new vertices.
            if (toCanvas == geometry.ToCanvas && !isChanged)
                return false;
            geometry.ToCanvas = toCanvas;
            geometry.NeedsWriting = true;
        }
        if (isChanged)
        {
            // Flags and version are noted before building, so a change or a newer atlas version
            // that comes up during the build is picked up by the next Update.
            geometry.IsChanged = geometry.IsMaterialChanged = false;
            geometry.GlyphVersion = CanvasModule.Current.Glyphs.Version;
            Build(graphic, builder);
            regroup |= geometry.Take(builder, graphic.MainTexture);
        }
        // The single bar makes sure that the bounds are updated even when regroup is already true.
        return regroup | geometry.UpdateBounds(graphic.RectTransform.Rect);
    }

    private static void Build(Graphic graphic, VertexBuilder builder)
    {
        builder.Clear();
        try
        {
            graphic.Build(builder);
            using var effects = TempList<IMeshEffect>.GetList();
            graphic.GetAll(effects);
            // Effects that are no components always apply; components only while active and
            // enabled.
            foreach (var effect in effects)
                if (effect is not Component { IsActiveAndEnabled: false })
                    effect.Modify(builder);
        }
        catch (Exception error)
        {
            // Drops a half-built shape, so a graphic that fails draws nothing and does not stop
            // the rest of the canvas.
            builder.Clear();
            EngineLog.Exception(error, graphic);
        }
    }

    private void Group()
    {
        _pieceCount = 0;
        var barrier = 0;
        foreach (var element in _elements)
        {
            if (element.Drawn != null)
            {
                NextPiece(null, null, element.Drawn);
                // Later graphics may only join pieces from here on, or they would be drawn beneath
                // the renderer. With the renderer as piece 2, the barrier is 3.
                barrier = _pieceCount;
            }
            else if (element.Graphic!.Geometry is { Fade: > 0 } geometry)
                AddToPieces(element.Graphic, geometry, barrier);
        }
        for (var i = 0; i < _pieceCount; i++)
            _pieces[i].End();
        // Spare pieces are kept with their meshes for a later grouping.
        for (var i = _pieceCount; i < _pieces.Count; i++)
            _pieces[i].Forget();
    }

    private void AddToPieces(Graphic graphic, GraphicGeometry geometry, int barrier)
    {
        var cells = CellsOf(geometry.Bounds);
        for (var i = 0; i < geometry.Parts.Length; i++)
        {
            var part = geometry.Parts[i];
            if (part.TriangleCount == 0)
                continue;
            if (part.VertexCount > Mesh.MaxVertices)
                EngineLog.Write(LogKind.Error, $"{graphic.SceneObject.Name} has {part.VertexCount} vertices, more than can be drawn.", graphic);
            else
                FindPiece(graphic.Material, part, geometry, cells, barrier).Add(geometry, i, cells);
        }
    }

    /// <summary>The last piece it fits into, unless something in between would cover it or be covered.</summary>
    private CanvasPiece FindPiece(Material? material, in GeometryPart part, GraphicGeometry geometry, ulong cells, int barrier)
    {
        // Searches from the newest piece back: with 20 pieces and a barrier of 3, from 19 down to
        // 4. Accepts is asked before Covers, since a graphic may overlap the piece it joins, where
        // it comes last, but not one it skips.
        for (var i = _pieceCount - 1; i >= Math.Max(barrier, _pieceCount - LookBack); i--)
        {
            if (_pieces[i].Accepts(material, part.Texture, geometry.Clip, part.VertexCount))
                return _pieces[i];
            if (_pieces[i].Covers(geometry.Bounds, cells))
                break;
        }
        // Accepts is not asked for a new piece, so a part too large to share one still gets its
        // own.
        return NextPiece(material, geometry.Clip, null);
    }

    private CanvasPiece NextPiece(Material? material, ClipArea? clip, Renderer? drawn)
    {
        if (_pieceCount == _pieces.Count)
            _pieces.Add(new CanvasPiece());
        var piece = _pieces[_pieceCount++];
        piece.Begin(material, clip, drawn);
        return piece;
    }

    private void WriteChanged()
    {
        // Without regrouping each part keeps its piece and its place in the mesh, so the vertices
        // can be overwritten there.
        foreach (var graphic in _changed)
            for (var i = 0; i < graphic.Geometry.Parts.Length; i++)
                if (graphic.Geometry.Fade > 0 && graphic.Geometry.Parts[i].TriangleCount > 0)
                    graphic.Geometry.Parts[i].Piece?.WriteVertices(graphic.Geometry, i);
    }

    /// <summary>The eighths of the canvas in each direction that a rectangle touches, one bit each.</summary>
    private ulong CellsOf(Rect bounds)
    {
        var area = canvas.RectTransform.Rect;
        var scale = new Vector2(8) / Vector2.Max(area.Size, Vector2.One);
        // Clamping puts whatever lies outside into the border cells, so rectangles that overlap
        // there still share a cell.
        Vector2 min = Vector2.Clamp((bounds.Min - area.Min) * scale, Vector2.Zero, new Vector2(7)), max = Vector2.Clamp((bounds.Max - area.Min) * scale, Vector2.Zero, new Vector2(7));
        // Sets the bits from the first to the last column: columns 2 to 4 give 32 - 4 = 28, binary
        // 11100. Each row of cells then takes the next 8 bits.
        var row = (1UL << (int)max.X + 1) - (1UL << (int)min.X);
        var cells = 0UL;
        for (var y = (int)min.Y; y <= (int)max.Y; y++)
            cells |= row << 8 * y;
        return cells;
    }
}
