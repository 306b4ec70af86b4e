/*
 * Keeps two recorded cheat kinds readable as entries in a turn's list of actions. Neither can
 * become a living action again: TryDeserialize yields null and false, and since Trigger asks it
 * first, nothing is raised on the event bus.
 */
using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>Older recordings name cheats. They can be read, but not played.</summary>
[JsonObject(MemberSerialization.OptIn), JsonTypeName("_UCreCh")]
public readonly record struct CreateUnitCheatSerializedEvent(
    [property: JsonProperty("Pres")] BaseUnitPreset? UnitPreset,
    [property: JsonProperty("Cell")] Position2D OnCell,
    [property: JsonProperty("OEID")] int OwnerEID,
    [property: JsonProperty("PN")] int PlayerNumber) : ISerializedPlayerEvent
{
    public int SourcePlayerNumber => PlayerNumber;

    /// <summary>
    /// The assignment itself gives null, so the comparison is false whatever the record holds. No
    /// error is logged here.
    /// </summary>
    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt) => (evt = null) != null;
}

[JsonObject(MemberSerialization.OptIn), JsonTypeName("_CC_CH")]
public readonly record struct CaptureCityCheatSerializedEvent(
    [property: JsonProperty("CEID")] int CityEntityID,
    [property: JsonProperty("OwnPN")] int OwnerPlayerNumber) : ISerializedEvent
{
    public bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt) => (evt = null) != null;
}
