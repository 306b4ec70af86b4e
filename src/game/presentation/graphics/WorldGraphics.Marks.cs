/*
 * Marks come out of named pools and go back to them, so that showing one need not make a new
 * object. CreatePools registers a pool for each name when the graphics are created. A getter then
 * takes an object from the pool of its kind, places it and may colour it. The caller keeps it
 * until it hands it to the recycling method of the same kind, which must match, since the pool is
 * chosen by the method and not by the object. Getters need the pools to exist, while recycling
 * does nothing once they are gone.
 */
using Engine.Rendering;
using Tavu.Render;
using Tavu.Utils.Pools;

namespace Map.Presentation;

/// <summary>Lends marks, pieces of border and the like, which are made in advance.</summary>
public sealed partial class WorldGraphics
{
    private const string CellMarks = "C_HL";
    private const string UnitMarks = "U_HL";
    private const string MoveMarks = "M_HL";
    private const string Borders = "BRDR";
    private const string Population = "POP";
    private const float SelectorYOffset = 0.05f;

    [Authored] private SceneObject? _cellSelection;
    [Authored] private SceneObject? _unitSelection;
    [Authored] private SceneObject? _moveSelection;
    [Authored] private SceneObject? _border;
    /// <summary>One inhabitant, on the way to the city that grows.</summary>
    [Authored] private SceneObject? _population;

    public SceneObject GetCellSelectorObject(Vector3 position) => GetCellSelectorObject(position, Vector3.Zero);
    /// <summary>
    /// The height of the position is replaced before the offset is added, so only the offset can
    /// raise the mark: (3, 2, 5) with offset (0, 1, 0) gives (3, 1.05, 5).
    /// </summary>
    public SceneObject GetCellSelectorObject(Vector3 position, Vector3 offset) => GetSelectorObject(CellMarks, (position with { Y = SelectorYOffset }) + offset);
    public SceneObject GetCellSelectorObject(Vector3 position, Color color) => GetCellSelectorObject(position, color, Vector3.Zero);
    public SceneObject GetCellSelectorObject(Vector3 position, Color color, Vector3 offset) => Coloured(GetCellSelectorObject(position, offset), color);
    public void RecycleCellSelectorObject(SceneObject selector) => Recycle(CellMarks, selector);

    public HexSelectorController GetUnitSelectorObject(Vector3 position) => GetUnitSelectorObject(position, Vector3.Zero);
    /// <summary>
    /// Unlike cell marks these start at height 0. The prefab must carry a HexSelectorController, as
    /// callers get that instead of the scene object.
    /// </summary>
    public HexSelectorController GetUnitSelectorObject(Vector3 position, Vector3 offset) =>
        GetSelectorObject(UnitMarks, (position with { Y = 0 }) + offset).Require<HexSelectorController>();
    public HexSelectorController GetUnitSelectorObject(Vector3 position, Color color) => GetUnitSelectorObject(position, color, Vector3.Zero);
    public HexSelectorController GetUnitSelectorObject(Vector3 position, Color color, Vector3 offset)
    {
        var selector = GetUnitSelectorObject(position, offset);
        Coloured(selector.SceneObject, color);
        return selector;
    }
    /// <summary>
    /// The pool holds scene objects, so the controller's own object is handed back.
    /// </summary>
    public void RecycleUnitSelectorObject(HexSelectorController selector) => Recycle(UnitMarks, selector.SceneObject);

    public SceneObject GetMoveSelectorObject(Vector3 position) => GetSelectorObject(MoveMarks, position with { Y = SelectorYOffset });
    public void RecycleMoveSelectorObject(SceneObject selector) => Recycle(MoveMarks, selector);

    /// <summary>
    /// Here the caller gets the pool itself, and takes out and returns the inhabitants on its own.
    /// </summary>
    public PooledObjects GetPopulationPool() => _pools!.GetPool(Population)!;

    public override SceneObject CreateBorder(Transform parent, Color color, Direction direction) =>
        GetBoarderObject(parent, color, direction.ToQuaternion(new Vector3(0, 180, 0)));

    /// <summary>
    /// The piece starts at the parent's position, and the rotation alone decides which side it
    /// marks.
    /// </summary>
    public SceneObject GetBoarderObject(Transform parent, Color color, Quaternion rotation) =>
        Coloured(_pools!.GetPool(Borders)!.TakeOut(parent, parent.Position, rotation), color);

    public override void RecycleBoarderObject(SceneObject border) => Recycle(Borders, border);

    private SceneObject GetSelectorObject(string pool, Vector3 position) => _pools!.GetPool(pool)!.TakeOut(HighlightParentTransform!, position, Quaternion.Identity);

    /// <summary>Nothing is put away any more once the map is gone.</summary>
    private void Recycle(string pool, SceneObject used) => _pools?.GetPool(pool)?.Recycle(used);

    /// <summary>
    /// Runs before any getter, with the same pools that are kept in _pools. A new kind of mark
    /// needs its pool here under the name its getter uses.
    /// </summary>
    private void CreatePools(SceneObjectPools pools)
    {
        pools.CreatePool(CellMarks, _cellSelection!, 18, true, HighlightParentTransform);
        pools.CreatePool(UnitMarks, _unitSelection!, 10, true, HighlightParentTransform);
        pools.CreatePool(MoveMarks, _moveSelection!, 10, true, HighlightParentTransform);
        pools.CreatePool(Borders, _border!, 100, true, BordersTransform);
        pools.CreatePool(Population, _population!, 2, true, PopulationAnimationTransform);
    }

    /// <summary>
    /// Colours only the one renderer that GetBelow finds; without one the object comes back
    /// unchanged. Returning it lets getters wrap their result.
    /// </summary>
    private static SceneObject Coloured(SceneObject sceneObject, Color color)
    {
        if (sceneObject.GetBelow<Renderer>() is { } renderer)
            RendererHelper.SetPerRendererColor(renderer, color);
        return sceneObject;
    }
}
