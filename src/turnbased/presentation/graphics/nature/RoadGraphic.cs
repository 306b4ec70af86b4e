/*
 * Keeps the model of one road in step with what lies on the six neighbouring cells.
 * CreateNewGraphic makes an empty object and has the roads beside it update; the mesh is built in
 * UpdateOnVisible, and only when UpdateConnections finds a difference from _roadInDirection.
 * RoadMesh computes the shape and fills _mesh, which is reused at each rebuild and destroyed with
 * the graphic.
 */
using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>A road that runs from the middle of its cell to the roads, ports and players' cities around it.</summary>
public class RoadGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabGraphic(worldGraphics)
{
    /// <summary>
    /// How far from the middle the strips of the road end; 0 in a world that is not hexagonal.
    /// </summary>
    private readonly float _innerHexRadius = (worldGraphics as IHexagonalWorldGraphics)?.InnerHexRadius ?? 0;
    private bool[]? _roadInDirection;
    private Mesh? _mesh;

    /// <summary>Roads beside the cell look anew where they lead.</summary>
    public static void UpdateRoadsOnNeighborCells(ABaseCell cell)
    {
        foreach (var neighbour in cell.GetCachedNeighbours() ?? [])
            neighbour.OrNull()?.GetMapEntityOnCell<Road>()?.UpdateGraphic();
    }

    public override void Destroy()
    {
        base.Destroy();
        // Forgotten so that the next UpdateConnections reports a change and a new mesh is built.
        _roadInDirection = null;
        EngineObject.Destroy(_mesh);
        _mesh = null;
    }

    public override bool TakesRoom => false;
    protected override Vector3 GetPlace(IMapObject mapObject) => mapObject.GetPosition();

    protected override void CreateNewGraphic(IMapObject mapObject)
    {
        if (mapObject is not { PersistentData.MapObjectPreset: RoadPreset, ContainerLocation: ABaseCell cell })
            return;
        ModelTransform = new SceneObject("Road", WorldGraphics!.GetParentTransform(mapObject)).Transform;
        ModelTransform.Position = mapObject.GetPosition();
        UpdateRoadsOnNeighborCells(cell);
    }

    protected override void UpdateOnVisible(IMapObject mapObject)
    {
        // The seed depends on the cell alone. The shift binds before the xor: x = 5 and y = 3 give
        // 5 ^ 12 = 9.
        if (mapObject is { PersistentData.MapObjectPreset: RoadPreset preset, ContainerLocation: ABaseCell cell } && UpdateConnections(cell))
            UpdateMesh(preset, cell, WorldGraphics!.GetCustomRng(cell.Data.OffsetPosition.x ^ cell.Data.OffsetPosition.y << 2));
    }

    /// <summary>True when the road leads elsewhere than before.</summary>
    private bool UpdateConnections(ABaseCell cell)
    {
        // The first look counts as a change, so that a road without any connection gets a mesh
        // too.
        var hasChanged = _roadInDirection == null;
        _roadInDirection ??= new bool[6];
        var neighbours = cell.GetCachedNeighbours();
        for (var i = 0; i < 6; i++)
        {
            var isConnected = neighbours?[i].OrNull()?.MapEntityContainer is { } there
                && (there.ContainsMapEntity<Road>() || there.ContainsMapEntity<IWaterwayBuilding>() || there.GetMapEntity<BaseCity>() is { HasPlayerOwner: true });
            // No early exit here: all six sides must be stored, as RoadMesh reads the whole array
            // and takes index i as the side at 60 * i degrees.
            hasChanged |= isConnected != _roadInDirection[i];
            _roadInDirection[i] = isConnected;
        }
        return hasChanged;
    }

    private void UpdateMesh(RoadPreset preset, ABaseCell cell, IRandom random)
    {
        _mesh = new RoadMesh(preset, cell, _innerHexRadius, random).Build(_roadInDirection!, _mesh);
        var road = ModelTransform!.SceneObject;
        road.GetOrAdd<MeshFilter>().SharedMesh = _mesh;
        var renderer = road.GetOrAdd<MeshRenderer>();
        renderer.SharedMaterial = preset.RoadMaterial;
        renderer.CastShadows = false;
    }
}
