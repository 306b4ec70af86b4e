/*
 * Records the actions of a player that no unit carries out: creating a unit, using a technology on
 * a cell, unlocking research, ending the turn and switching autoplay. Constructors take numbers,
 * positions and presets from the living action or its values, and TryDeserialize goes the other
 * way, using a RecordLookup where something must be found in the match. A failed cell or player
 * lookup logs an error and yields null with false. The JSON names and type names are the stored
 * format, so changing one cuts the tie to turns already recorded.
 */
using Newtonsoft.Json;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Flow;

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UCre")]
public readonly record struct CreateUnitSerializedEvent(
    [property: JsonProperty("Pres")] BaseUnitPreset? UnitPreset,
    [property: JsonProperty("Cell")] Position2D OnCell,
    [property: JsonProperty("OEID")] int OwnerEID,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// An action without an overriding owner is stored with -1, which FindOwner turns back into
    /// null. An owner with id 42 is stored as 42 and looked up by that id.
    /// </summary>
    public CreateUnitSerializedEvent(CreateFreeUnitPAEvent action)
        : this(action.UnitPreset, action.OnCell.OffsetCoord, action.OverrideOwner?.EntityID ?? -1, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(CreateUnitSerializedEvent), gameStateController.World);
        // The action takes the player as a bare number, so the cell is the one lookup here that
        // can stop the rebuild.
        evt = lookup.TryGetCell(OnCell, out var cell) ? new CreateFreeUnitPAEvent(UnitPreset!, cell, lookup.FindOwner(OwnerEID), PlayerNumber) : null;
        return evt != null;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UTechCell")]
public readonly record struct UseTechnologyOnCellSerializedEvent(
    [property: JsonProperty("TP")] TechnologyPreset? TechnologyPreset,
    [property: JsonProperty("COP")] Position2D CellOffsetPosition,
    [property: JsonProperty("Own")] int OwnerEID,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    /// <summary>
    /// Uses the same -1 for a missing owner as CreateUnitSerializedEvent; both rely on FindOwner to
    /// read negative ids as none.
    /// </summary>
    public UseTechnologyOnCellSerializedEvent(UseTechnologyOnCellPAEvent action)
        : this(action.TechnologyPreset, action.OnCell.OffsetCoord, action.OverrideOwner?.EntityID ?? -1, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UseTechnologyOnCellSerializedEvent), gameStateController.World);
        // The owner is looked up only after the cell was found, since the right side of the
        // condition is not evaluated otherwise.
        evt = lookup.TryGetCell(CellOffsetPosition, out var cell, "Unable to get cell at position ")
            ? new UseTechnologyOnCellPAEvent(TechnologyPreset!, cell, lookup.FindOwner(OwnerEID), PlayerNumber)
            : null;
        return evt != null;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_ULckRes")]
public readonly record struct UnlockResearchSerializedEvent(
    [property: JsonProperty("RP")] ResearchPreset? ResearchPreset,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    public UnlockResearchSerializedEvent(UnlockResearchPAEvent action) : this(action.ResearchPreset, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UnlockResearchSerializedEvent), gameStateController.World);
        // The lookup gives an ABasePlayer but the action wants an ATechPlayer, so the number must
        // belong to such a player; the cast throws for another kind. It is not reached when the
        // player is missing.
        evt = lookup.TryGetPlayer(PlayerNumber, out var player, "Unable to find Player by number ") ? new UnlockResearchPAEvent((ATechPlayer)player, ResearchPreset!) : null;
        return evt != null;
    }
}

/// <summary>
/// Holds the same fields as UnlockResearchSerializedEvent. The type name alone tells the two apart
/// in a file, and each rebuilds its own kind of action.
/// </summary>
[JsonObject(MemberSerialization.OptIn), JsonTypeName("_ULckFreeRes")]
public readonly record struct UnlockFreeResearchSerializedEvent(
    [property: JsonProperty("RP")] ResearchPreset? ResearchPreset,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    public UnlockFreeResearchSerializedEvent(UnlockFreeResearchPAEvent action) : this(action.ResearchPreset, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(UnlockFreeResearchSerializedEvent), gameStateController.World);
        // The same precondition holds as for the other unlock: the player found must be an
        // ATechPlayer.
        evt = lookup.TryGetPlayer(PlayerNumber, out var player, "Unable to find Player by number ") ? new UnlockFreeResearchPAEvent((ATechPlayer)player, ResearchPreset!) : null;
        return evt != null;
    }
}

/// <summary>
/// A class rather than a record struct, with an empty constructor for Json.NET to call. The
/// JsonProperty attribute lets the serializer fill PlayerNumber through its private setter.
/// </summary>
[JsonObject(MemberSerialization.OptIn), JsonTypeName("_EndT")]
public sealed class EndTurnSerializedEvent : ISerializedPlayerEvent
{
    public EndTurnSerializedEvent() { }
    public EndTurnSerializedEvent(int playerNumber) => PlayerNumber = playerNumber;

    [JsonProperty("PN")] public int PlayerNumber { get; private set; }
    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        // Built from the number alone, without any lookup, so this rebuild always succeeds.
        evt = new EndTurnPAEvent(PlayerNumber);
        return true;
    }
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_Tog_AutoPl")]
public readonly record struct ToggleAutoplaySerializedEvent(
    [property: JsonProperty("E")] bool Enabled,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    public ToggleAutoplaySerializedEvent(ToggleAutoplayPAEvent action) : this(action.Enabled, action.SourcePlayerNumber) { }

    public int SourcePlayerNumber => PlayerNumber;

    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt)
    {
        var lookup = new RecordLookup(nameof(ToggleAutoplaySerializedEvent), gameStateController.World);
        // The player is looked up only to prove that the number is known; the action itself takes
        // the number.
        evt = lookup.TryGetPlayer(PlayerNumber, out _) ? new ToggleAutoplayPAEvent(PlayerNumber, Enabled) : null;
        return evt != null;
    }
}
