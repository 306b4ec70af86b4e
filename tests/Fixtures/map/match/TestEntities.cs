/*
 * Supplies the graphics, cell, player and unit types from which TestWorld builds a match. What
 * would be shown is recorded instead: particles as positions, the marking of a cell as a word, the
 * turn events of a unit as lines in one static list. The unit reads its numbers through a
 * TestUnitData around its saved record, so Data has to be set before they are used.
 */
using Engine.Rendering;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Larkmere.Tests.Map;

/// <summary>A map that nobody looks at.</summary>
public sealed class TestGraphics : AWorldGraphics
{
    /// <summary>
    /// Both particle methods add here, so an entry tells the position but not the kind.
    /// </summary>
    public List<Vector3> Particles { get; } = [];
    public override IRandom SharedRng { get; } = new RandomXS();

    /// <summary>
    /// The same player as TestWorld.Observer; the two have to agree.
    /// </summary>
    public override int GetObserver() => 1;
    public override IRandom GetCustomRng(int seed) => RandomXS.GetNewWithZeroCheck(seed);
    public override AMapUIController? GetMapUI() => null;
    public override Transform GetParentTransform(IVisualMapEntity? visualMapEntity) => Transform;
    public override SceneObject CreateBorder(Transform parent, Color color, Direction direction) => new("Border", parent);
    public override void RecycleBoarderObject(SceneObject border) => Destroy(border);
    public override Material? GetSharedMaterial(IMapEntityGraphic forGraphic) => null;
    public override void PlayOnCellActionParticles(Vector3 position) => Particles.Add(position);
    public override void PlayMoveParticles(Vector3 position, bool ground) => Particles.Add(position);
}

public sealed class TestCell : AHexagonCell
{
    public override Vector3 GetCellDimensions() => Vector3.One;
    /// <summary>What it was marked as last.</summary>
    public string Mark { get; private set; } = "";

    public override void MarkAsReachable() => Mark = "reachable";
    public override void MarkAsPath() => Mark = "path";
    public override void MarkAsHighlighted() => Mark = "highlighted";
    public override void MarkAsSelected() => Mark = "selected";
    public override void UnMark() => Mark = "";
}

public sealed class TestPlayer : ATechPlayer
{
    /// <summary>
    /// TestWorld sets this before it calls Initialize. Until then TechPersistentData gives null.
    /// </summary>
    public TechPlayerPersistentData Data { get; set; } = null!;
    public override ITechPlayerPersistentData TechPersistentData => Data;
    public override bool CanSpawnUnit() => true;
}

/// <summary>Writes into a list when its turns begin and end.</summary>
public sealed partial class TestUnit : ABaseUnit, ICellTransformedMovable, IEndTurnListener
{
    private TestUnitData? _data;

    /// <summary>
    /// Shared by the units of a test, which is why each line ends with the entity id. MapFixture
    /// clears it before a test.
    /// </summary>
    public static List<string> Calls { get; } = [];

    /// <summary>What happens when its owner's turn begins.</summary>
    public Action? AtStartOfMyTurn { get; set; }
    /// <summary>
    /// Goes with OnStartTurn, logged as "start", while the action above goes with OnStartMyTurn,
    /// logged as "my start".
    /// </summary>
    public Action? AtStartOfTurn { get; set; }

    /// <summary>It can go nowhere on land.</summary>
    public bool IsShip { get; set; }

    /// <summary>
    /// Setting it wraps the record in a new TestUnitData, so whatever the old wrapper held outside
    /// its record is gone.
    /// </summary>
    public BaseUnitPersistentData Data { get => _data!.Record; set => _data = new TestUnitData(value); }
    public TestUnitData TestData => _data!;
    public override IBaseUnitData BaseData => _data!;

    /// <summary>
    /// The owning player decides on the change and its cost, so the unit needs an owner that is an
    /// ITechPlayer.
    /// </summary>
    public bool TryGetTransformation(ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost) =>
        this.CastOwnerPlayer<ITechPlayer>()!.TryGetMovableTransformation(this, targetCell, fromCell, gameWorld, out transformationResult, out moveCost);

    public bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost) =>
        this.CastOwnerPlayer<ITechPlayer>()!.TryGetTransformationMovementCost(this, targetCell, fromCell, gameWorld, out moveCost);

    public override bool IsCellAccessible(ABaseCell cell) => !IsShip;
    /// <summary>
    /// Locations other than cells, null among them, are accepted; a cell has to pass
    /// IsCellMovableTo.
    /// </summary>
    public override bool CanBeMovedToContainerLocation(IMapEntityContainerLocation? newLocation) => newLocation is not ABaseCell cell || IsCellMovableTo(cell);

    public override void OnStartMyTurn(IGameWorldState gameWorldState)
    {
        // Logged before the action runs, so the line is there even if the action throws, and it
        // stands ahead of anything the action logs itself.
        Calls.Add($"my start {EntityID}");
        AtStartOfMyTurn?.Invoke();
    }

    public override void OnStartTurn(IGameWorldState gameWorldState)
    {
        Calls.Add($"start {EntityID}");
        AtStartOfTurn?.Invoke();
    }

    public override void OnEndMyTurn(IGameWorldState gameWorldState) => Calls.Add($"my end {EntityID}");
    public void OnEndTurn(IGameWorldState gameWorldState) => Calls.Add($"end {EntityID}");

    /// <summary>
    /// A fight that gets as far as the unit's own damage rules stops with an exception instead of
    /// going on with an invented number.
    /// </summary>
    public override bool DealDamage(ABaseUnit otherUnit, bool isRetaliate) => throw new NotSupportedException();
    public override int GetFinalDamage(ABaseUnit targetUnit) => throw new NotSupportedException();
    public override bool ApplyBoost(ABaseUnit otherUnit) => false;

    public override void Destroy() => DestroyNow(SceneObject);
}
