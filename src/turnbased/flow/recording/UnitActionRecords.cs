/*
 * Records what a player has units do, such as attacking, moving, healing or capturing a city, by
 * entity ids, cells and player number. A constructor takes these from the living action, and
 * TryDeserialize finds them again in the running match and builds the action anew. The player is
 * checked first, and the first miss is the one that is logged before null and false come back.
 * Moving and embarking need a unit that stands on a cell and use TryGetUnitOnCell; the others are
 * content with TryGetEntity. The ids must mean the same entities as when the action was recorded.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Flow;

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UAtc")]
public readonly record struct UnitAttackSerializedEvent(
    [property: JsonProperty("AEID")] int AttackerEntityID,
    [property: JsonProperty("TEID")] int TargetEntityID,
    [property: JsonProperty("ReplU")] bool ReplaceTargetUnit,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// Both units are kept by id, not by cell, so the rebuilt attack meets them wherever they stand
    /// in the match at that time.
    /// </summary>
    public UnitAttackSerializedEvent(UnitAttackPAEvent action)
        : this(action.Attacker.EntityID, action.Target.EntityID, action.ReplaceDefeatedUnit, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UnitAttackSerializedEvent), gameStateController.World);
        // The order decides which error appears: if both units are gone, only the attacker is
        // reported. Attacker and target have the same type, so a swap in the constructor call
        // would compile and turn the attack around.
        evt = lookup.TryGetPlayer(PlayerNumber, out var player)
            && lookup.TryGetEntity(AttackerEntityID, out ABaseUnit? attacker, "Unable to get attacker unit with ID ")
            && lookup.TryGetEntity(TargetEntityID, out ABaseUnit? target, "Unable to get target unit with ID ")
                ? new UnitAttackPAEvent(attacker, target, player, ReplaceTargetUnit)
                : null;
        return evt != null;
    }
}

/// <summary>A way in one piece. Nothing writes it any more, older recordings hold it.</summary>
[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UMove")]
public readonly record struct UnitMoveSerializedEvent(
    [property: JsonProperty("UEID")] int UnitEntityID,
    [property: JsonProperty("PTH")] Position2D[]? Path,
    [property: JsonProperty("MC")] Fixed64 MovementCost,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// OriginCell is not written, because TryDeserialize takes the start from the cell on which the
    /// unit stands then. A null path is written as an empty array.
    /// </summary>
    public UnitMoveSerializedEvent(UnitMoveEvent move)
        : this(move.Unit.EntityID, [.. (move.CellPath.Path ?? []).Select(cell => cell.OffsetCoord)], move.CellPath.MovementCost, move.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        // Set before anything else, because the early returns below leave without touching it.
        evt = null;
        var lookup = new RecordLookup(nameof(UnitMoveSerializedEvent), gameStateController.World);
        // Past this line player, unit and origin are all set. The origin found here becomes the
        // start of the rebuilt path.
        if (!lookup.TryGetPlayer(PlayerNumber, out var player) || !lookup.TryGetUnitOnCell(UnitEntityID, out var unit, out var origin))
            return false;
        // Only a null array is refused. An empty one passes and gives a path with an origin and an
        // empty list of cells.
        if (Path == null)
            return lookup.Fail("The path is missing");
        var cells = new List<ABaseCell>(Path.Length);
        foreach (var position in Path)
        {
            // A single missing cell gives up the whole move, so no shortened path can come out.
            // The cells keep the order in which they were recorded.
            if (!lookup.TryGetCell(position, out var cell))
                return false;
            cells.Add(cell);
        }
        // The recorded cost is handed on as it is, unlike in CompoundMoveSerializedEvent, which
        // puts zero. The three named arguments are fixed here and not part of the record.
        evt = new UnitMoveEvent(unit, new CellPath(origin, cells, MovementCost), player, DirectMoveByPlayer: true, SpeedMultiplier: 1, Rotate: true);
        return true;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UEmb")]
public readonly record struct UnitEmbarkSerializedEvent(
    [property: JsonProperty("UEID")] int UnitEntityID,
    [property: JsonProperty("TC")] Position2D TargetCell,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// Stores the cell of the action, not the one the unit comes from; that one is not kept.
    /// </summary>
    public UnitEmbarkSerializedEvent(UnitEmbarkEvent action) : this(action.Unit.EntityID, action.OnCell.OffsetCoord, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UnitEmbarkSerializedEvent), gameStateController.World);
        // The unit must stand on a cell, but which one does not matter here, so that result is
        // dropped. A unit inside another container fails with an error.
        evt = lookup.TryGetPlayer(PlayerNumber, out var player)
            && lookup.TryGetUnitOnCell(UnitEntityID, out var unit, out _)
            && lookup.TryGetCell(TargetCell, out var cell)
                ? new UnitEmbarkEvent(unit, cell, player, DirectMoveByPlayer: true, SpeedMultiplier: 1, Rotate: true)
                : null;
        return evt != null;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_ULvlUp")]
public readonly record struct UnitLevelUpSerializedEvent(
    [property: JsonProperty("UEID")] int UnitEntityID,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    public UnitLevelUpSerializedEvent(UnitLevelUpPAEvent action) : this(action.Unit.EntityID, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UnitLevelUpSerializedEvent), gameStateController.World);
        // The action takes nothing but the unit. The player number is still checked, so a record
        // with an unknown player is refused even when the unit exists.
        evt = lookup.TryGetPlayer(PlayerNumber, out _) && lookup.TryGetEntity(UnitEntityID, out ABaseUnit? unit) ? new UnitLevelUpPAEvent(unit) : null;
        return evt != null;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UHbP")]
public readonly record struct UnitHealByPlayerSerializedEvent(
    [property: JsonProperty("TUEID")] int TargetUnitEntityID,
    [property: JsonProperty("HT")] UnitHealType HealType,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    public UnitHealByPlayerSerializedEvent(UnitHealByPlayerPAEvent action) : this(action.UnitToHeal.EntityID, action.HealType, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UnitHealByPlayerSerializedEvent), gameStateController.World);
        // Here the player found is passed on, not just checked. The kind of healing goes into the
        // action as it was recorded.
        evt = lookup.TryGetPlayer(PlayerNumber, out var player) && lookup.TryGetEntity(TargetUnitEntityID, out ABaseUnit? unit)
            ? new UnitHealByPlayerPAEvent(unit, player, HealType)
            : null;
        return evt != null;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UBst")]
public readonly record struct UnitBoostSerializedEvent(
    [property: JsonProperty("TUEID")] int TargetUnitEntityID,
    [property: JsonProperty("SUEID")] int SourceUnitEntityID,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// The target comes first, as in the parameter list above. Both ids are plain integers, so the
    /// compiler would not notice a swap.
    /// </summary>
    public UnitBoostSerializedEvent(UnitBoostEvent action) : this(action.Target.EntityID, action.SourceUnit.EntityID, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UnitBoostSerializedEvent), gameStateController.World);
        // UnitBoostEvent takes the source first, while this record holds the target first. Keep
        // the two orders apart when changing either, since both units have the same type.
        evt = lookup.TryGetPlayer(PlayerNumber, out _)
            && lookup.TryGetEntity(SourceUnitEntityID, out ABaseUnit? source)
            && lookup.TryGetEntity(TargetUnitEntityID, out ABaseUnit? target)
                ? new UnitBoostEvent(source, target, PlayerNumber)
                : null;
        return evt != null;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_CC_byU")]
public readonly record struct CaptureCityByUnitSerializedEvent(
    [property: JsonProperty("UEID")] int UnitEntityID,
    [property: JsonProperty("CEID")] int CityEntityID,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// Stored as the city's id when the action names no city.
    /// </summary>
    private const int NoCity = -1;

    public CaptureCityByUnitSerializedEvent(CaptureCityByUnitPAEvent action) : this(action.Unit.EntityID, action.City?.EntityID ?? NoCity, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(CaptureCityByUnitSerializedEvent), gameStateController.World);
        // The city is looked up and then dropped, because the action takes only the unit. The
        // lookup still counts: a city that is not found stops the rebuild. It brings its own
        // message, as the default one speaks of a unit.
        evt = lookup.TryGetPlayer(PlayerNumber, out _)
            && lookup.TryGetEntity(UnitEntityID, out ABaseUnit? unit)
            && lookup.TryGetEntity(CityEntityID, out BaseCity? _, "Unable to get City with id ")
                ? new CaptureCityByUnitPAEvent(unit)
                : null;
        return evt != null;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_DU")]
public readonly record struct DiscoverableUnlockedSerializedEvent(
    [property: JsonProperty("UEID")] int UnitEntityID,
    [property: JsonProperty("DEID")] int DiscoverableEntityID,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// The unit's id goes first here, whereas the rebuilt action takes the discoverable first.
    /// </summary>
    public DiscoverableUnlockedSerializedEvent(InteractableMODiscoveredPAEvent action)
        : this(action.Unit.EntityID, action.InteractableMO.EntityID, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(DiscoverableUnlockedSerializedEvent), gameStateController.World);
        // The last lookup asks for an interface, so an entity with the right id must also be an
        // IInteractableMO. The player is only checked and not handed to the action.
        evt = lookup.TryGetPlayer(PlayerNumber, out _)
            && lookup.TryGetEntity(UnitEntityID, out ABaseUnit? unit)
            && lookup.TryGetEntity(DiscoverableEntityID, out IInteractableMO? discoverable, "Unable to get discoverable with ID ")
                ? new InteractableMODiscoveredPAEvent(discoverable, unit)
                : null;
        return evt != null;
    }
}
