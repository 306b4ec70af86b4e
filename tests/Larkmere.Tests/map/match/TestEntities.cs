/*
 * Implements the map's abstract graphics, cell, player and unit with just enough for tests to run
 * them and read back what happened. Graphics keep the positions of particles, cells keep their
 * last mark, and units write their turn calls into one list that they share. A unit takes its
 * identity, tags and stats from the record in Data, which has to be set before they are read. Its
 * location changes through SetContainerLocation, which tells the listeners; its removal is
 * announced first, then it leaves its owner and is destroyed.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Larkmere.Tests.Map;

public sealed class TestGraphics : AWorldGraphics
{
    public List<Vector3> Particles { get; } = [];

    public override void PlayOnCellActionParticles(Vector3 position) => Particles.Add(position);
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
    /// Null until a test assigns it, in spite of its type, so set it before TechPersistentData is
    /// used.
    /// </summary>
    public TechPlayerPersistentData Data { get; set; } = null!;
    public override ITechPlayerPersistentData TechPersistentData => Data;
    public override bool CanSpawnUnit() => true;
}

/// <summary>Writes into a list when its turns begin and end.</summary>
public sealed partial class TestUnit : ABaseUnit, IStartMyTurnListener, IStartTurnListener, IEndMyTurnListener, IEndTurnListener
{
    private IMapEntityContainerLocation? _location;

    public override event Action<IMapEntity>? OnMapEntityRemoveFromMap;
    public override event Action<IMapEntity>? OnMapEntityDestroy;
    public override event EntityLocationChangeDelegate? OnContainerLocationChanged;

    /// <summary>
    /// Static, so entries of all units stand in the order of the calls and stay from one test to
    /// the next until somebody clears them.
    /// </summary>
    public static List<string> Calls { get; } = [];

    /// <summary>What happens when its owner's turn begins.</summary>
    public Action? AtStartOfMyTurn { get; set; }
    public Action? AtStartOfTurn { get; set; }

    /// <summary>It can go nowhere on land.</summary>
    public bool IsShip { get; set; }

    public BaseUnitPersistentData Data { get; set; } = null!;
    /// <summary>
    /// Each read makes a new wrapper, so two reads are not the same object, yet both work on the
    /// same record.
    /// </summary>
    public override IBaseUnitData BaseData => new TestUnitData(Data);
    public override IMapEntityData PersistentData => Data;
    public override int EntityID => Data.EntityID;
    public override IReadOnlyList<string>? Tags => Data.UnitPreset?.Tags;
    public override IMapEntityContainerLocation? ContainerLocation => _location;
    protected override IOwnerEntityData OwnerEntityData => Data;

    public override bool IsCellAccessible(ABaseCell cell) => !IsShip;
    /// <summary>
    /// Only cells are put to the movement check; a container of any other kind is accepted
    /// outright.
    /// </summary>
    public override bool CanBeMovedToContainerLocation(IMapEntityContainerLocation newLocation) => newLocation is not ABaseCell cell || IsCellMovableTo(cell);

    public override void SetContainerLocation(IMapEntityContainerLocation? newLocation)
    {
        // Kept before it is overwritten, because the event hands over the new and the old
        // location. A handler that reads ContainerLocation already sees the new one.
        var previous = _location;
        _location = newLocation;
        OnContainerLocationChanged?.Invoke(newLocation, previous);
    }

    public override bool TransferToContainerLocation(IMapEntityContainerLocation newLocation)
    {
        // The new container has to take the unit first. If it refuses, the location stays as it
        // was and no event is raised.
        if (!newLocation.AddMapEntity(this))
            return false;
        SetContainerLocation(newLocation);
        return true;
    }

    public void OnStartMyTurn(IGameWorldState gameWorldState)
    {
        // Written before the hook runs, so whatever the hook causes is listed after it.
        Calls.Add($"my start {EntityID}");
        AtStartOfMyTurn?.Invoke();
    }

    public void OnStartTurn(IGameWorldState gameWorldState)
    {
        Calls.Add($"start {EntityID}");
        AtStartOfTurn?.Invoke();
    }

    public void OnEndMyTurn(IGameWorldState gameWorldState) => Calls.Add($"my end {EntityID}");
    public void OnEndTurn(IGameWorldState gameWorldState) => Calls.Add($"end {EntityID}");

    public override void RemoveFromGameWorld()
    {
        // Raised while the unit is still registered with its owner, so handlers can still find it
        // there.
        OnMapEntityRemoveFromMap?.Invoke(this);
        UnregisterFromOwner(includingPersistentLayer: true, silently: false);
        Destroy();
    }

    public override void Destroy() => DestroyNow(SceneObject);

    protected override void WhenDestroyed()
    {
        OnMapEntityDestroy?.Invoke(this);
        base.WhenDestroyed();
    }
}

public sealed class TestUnitData(BaseUnitPersistentData record) : IBaseUnitData
{
    public IBaseUnitPersistentData BaseUnitPersistentData => record;
    /// <summary>
    /// Looked up anew for the record's present level, so a change of level shows at once. It throws
    /// if the record has no preset.
    /// </summary>
    public int BaseViewDistance => record.UnitPreset!.GetStats(record.Level).ViewDistance;
    public int MaxMovementPoints => record.UnitPreset!.GetStats(record.Level).MaxMovementPoints;
    public int EntityID => record.EntityID;
    public List<int>? OwnedEntities { get => record.OwnedEntities; set => record.OwnedEntities = value; }
}
