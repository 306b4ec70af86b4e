/*
 * Describes one unit to be placed. The constructor with a transport preset marks it as aboard, the
 * other leaves IsTransportUnit false, and IsValid checks the presets accordingly.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>A unit that stands on a new map, aboard a transport if it begins at sea.</summary>
public record struct MapGeneratedUnit
{
    [Authored] public BaseUnitPreset? UnitPreset;
    [Authored] public Position2D OffsetPosition;
    [Authored] public int PlayerNumber;
    [Authored] public int Level;
    [Authored] public bool IsTransportUnit;
    [Authored] public BaseUnitPreset? TransportUnitPreset;

    public MapGeneratedUnit(BaseUnitPreset? unitPreset, Position2D offsetPosition, int playerNumber, int level)
    {
        UnitPreset = unitPreset;
        OffsetPosition = offsetPosition;
        PlayerNumber = playerNumber;
        Level = level;
    }

    /// <summary>
    /// The transport comes first; both presets have the same type, so the compiler does not notice
    /// a swap.
    /// </summary>
    public MapGeneratedUnit(BaseUnitPreset? transportUnitPreset, BaseUnitPreset? unitPreset, Position2D offsetPosition, int playerNumber, int level)
        : this(unitPreset, offsetPosition, playerNumber, level)
    {
        IsTransportUnit = true;
        TransportUnitPreset = transportUnitPreset;
    }

    /// <summary>
    /// A missing transport preset matters only when IsTransportUnit is set.
    /// </summary>
    public readonly bool IsValid() => UnitPreset.Exists() && (!IsTransportUnit || TransportUnitPreset.Exists());
}
