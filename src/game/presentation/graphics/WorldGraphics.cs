using Engine.Animation;
using Engine.Rendering;
using Tavu.TurnBasedGame.Map.Graphics;
using Tavu.Utils.Pools;

namespace Map.Presentation;

/// <summary>
/// Makes everything that a match has in the scene: cells, players, units and cities, with their pictures. This side is about
/// making; the others are about the fog, the marks on the map and its particles.
/// </summary>
public sealed partial class WorldGraphics : AWorldGraphics, IMapObjectsPool, IHexagonalWorldGraphics
{
    private const string TreesTag = "_Trees";
    private const int FallbackSeed = 123456;
    private const float StepTime = 0.25f;

    private readonly List<HexCellGraphic> _hexCellGraphics = [];
    private SceneObjectPools? _pools;
    private CellShapes? _cellShapes;

    /// <summary>Makes what floats over the map; none in a match without an interface.</summary>
    [Authored] private AMapUIController? _mapUIController;

    /// <summary>Below these stand the things of their kind.</summary>
    [Authored] public Transform? CellsParentTransform;
    [Authored] public Transform? TerrainParentTransform;
    [Authored] public Transform? TreesParentTransform;
    [Authored] public Transform? ObjectsParentTransform;
    [Authored] public Transform? PlayersParentTransform;
    [Authored] public Transform? UnitsParentTransform;
    [Authored] public Transform? CitiesParentTransform;
    [Authored] public Transform? HighlightParentTransform;
    [Authored] public Transform? BordersTransform;
    [Authored] public Transform? PopulationAnimationTransform;

    /// <summary>Worn by all trees, so that they are drawn at once.</summary>
    [Authored] private Material? _treeMaterial;
    [Authored] private SceneObject? _hexagonCell;
    /// <summary>From one side of a cell to the opposite one, in units of the world, until a match brings its own size.</summary>
    [Authored] public float HexHeight = 5.196f;
    /// <summary>How much higher the next level of the land lies. 0 where the models bring the relief.</summary>
    [Authored] public float LevelHeightOffset;

    /// <summary>For a map that only has its picture taken: nobody taps it, and the picture brings its own sea.</summary>
    public bool IsOnlySeen { get; set; }

    /// <summary>What taps hit of each cell.</summary>
    internal CellShapes CellShapes => _cellShapes!;
    public float OuterHexRadius { get; private set; }
    public float InnerHexRadius { get; private set; }
    public override IRandom SharedRng { get; } = new RandomXS(FallbackSeed);

    public override IRandom GetCustomRng(int seed) => new RandomXS(unchecked((uint)(seed == 0 ? FallbackSeed : seed) * RandomXS.DefaultSeed));
    public override AMapUIController? GetMapUI() => _mapUIController;
    public override Material? GetSharedMaterial(IMapEntityGraphic forGraphic) => forGraphic is RandomForestGraphic ? _treeMaterial : null;

    /// <summary>Makes room for a whole map.</summary>
    public void SetCellCapacity(int capacity) => _hexCellGraphics.EnsureCapacity(capacity);

    public void SetHexSize(HexSize hexSize)
    {
        if (hexSize.OuterRadius == OuterHexRadius)
            return;
        (InnerHexRadius, OuterHexRadius) = (hexSize.InnerRadius, hexSize.OuterRadius);
        _cellShapes?.Dispose();
        _cellShapes = new CellShapes(OuterHexRadius);
        MakeShadowMesh();
    }

    public void SetBiomeSettings(BiomeTextureSettings? biomeTextureSettings) => biomeTextureSettings.OrNull()?.ApplySettingsToTilePresets();

    /// <summary>Every second column lies half a cell further north.</summary>
    public HexCell CreateHexCell(Position2D offsetPosition, int heightLevel)
    {
        var position = new Vector3(
            offsetPosition.x * OuterHexRadius * 1.5f,
            heightLevel * LevelHeightOffset,
            (offsetPosition.y * 2 + (offsetPosition.x & 1)) * InnerHexRadius);
        var cell = Copy(_hexagonCell!, position, _hexagonCell!.Transform.LocalRotation, CellsParentTransform).GetOrAdd<HexCell>();
        cell.GetOrAdd<MeshCollider>().SharedMesh = _cellShapes!.Flat;
        var graphic = new SceneObject("Cell", TerrainParentTransform).Add<HexCellGraphic>();
        graphic.Transform.LocalPosition = position;
        graphic.Initialize(cell, this);
        cell.OnRevealedChangeEvent += UpdateHexCellGraphics;
        cell.OnShadowChangeEvent += UpdateHexCellGraphics;
        cell.OnCellChangeEvent += HandleCellChange;
        cell.Graphics = graphic;
        _hexCellGraphics.Add(graphic);
        return cell;
    }

    public void UpdateHexCellGraphics(ABaseCell cell) => ((HexCell)cell).Graphics?.UpdateState(false);

    public void RemoveHexCell(HexCell cell)
    {
        if (cell.Graphics is HexCellGraphic graphic)
        {
            _hexCellGraphics.Remove(graphic);
            Destroy(graphic.SceneObject);
            cell.Graphics = null;
        }
        cell.OnRevealedChangeEvent -= UpdateHexCellGraphics;
        cell.OnShadowChangeEvent -= UpdateHexCellGraphics;
        cell.OnCellChangeEvent -= HandleCellChange;
    }

    public void RemoveAllHexCellGraphics()
    {
        foreach (var graphic in _hexCellGraphics)
            Destroy(graphic.SceneObject);
        _hexCellGraphics.Clear();
    }

    public T CreatePlayer<T>(int playerNumber) where T : Component => new SceneObject("Player_" + playerNumber, PlayersParentTransform).Add<T>();
    public T CreateUnitObject<T>(string unitName) where T : Component => new SceneObject("Unit_" + unitName, UnitsParentTransform).Add<T>();
    public HexCity CreateCityObject(string cityName) => new SceneObject("City_" + cityName, CitiesParentTransform).Add<HexCity>();

    /// <summary>Buildings take their pictures with them.</summary>
    public void DestroyGraphics(IMapObject mapObject) { }

    public override Transform GetParentTransform(IVisualMapEntity? visualMapEntity) => visualMapEntity switch
    {
        IMapObject { Tags: { } tags } when tags.Contains(TreesTag) => TreesParentTransform!,
        BaseCity city => city.Transform,
        OwnedLand land => new SceneObject("Border", BordersTransform) { Transform = { Position = land.BaseCell.Transform.Position } }.Transform,
        _ => ObjectsParentTransform!,
    };

    /// <summary>What is built changes the ground below it, and units and other things make room for each other.</summary>
    private void HandleCellChange(CellChangeEvent change)
    {
        if (change.MapEntity is ABaseUnit)
        {
            change.Cell.ForEachMapEntity<IVisualMapEntity, ABaseCell>(MakeRoom, change.Cell);
            ((change.Cell as HexCell)?.Graphics as HexCellGraphic)?.UpdateTapShape();
            return;
        }
        UpdateHexCellGraphics(change.Cell);
        for (var i = 0; i < change.Cell.Units?.Count; i++)
            if (change.Cell.Units[i] is { IsMoving: false } unit && unit.IsGraphicVisible())
                unit.Transform.TweenLocalPosition(change.Cell.GetUnitPosition(), StepTime);
    }

    private static void MakeRoom(IVisualMapEntity entity, ABaseCell cell)
    {
        if (entity.TryCastGraphic(out AMapEntityGraphic? graphic))
            graphic.MakeRoom(cell);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (CellsParentTransform == null)
            throw new NullReferenceException(nameof(CellsParentTransform));
        SetHexSize(HexSize.FromInnerRadius(HexHeight / 2));
        CreatePools(_pools = new SceneObjectPools());
        _particlePools.OrNull()?.Initialize(_pools);
    }

    protected override void WhenDestroyed()
    {
        _cellShapes?.Dispose();
        Destroy(_shadowMesh);
        Destroy(_sea?.SharedMesh);
        foreach (var top in _waterTops.Values)
            Destroy(top);
        _pools?.DestroyAllPools();
        _pools = null;
        base.WhenDestroyed();
    }
}
