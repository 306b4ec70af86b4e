using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A unit on offer in a city.</summary>
/// <param name="Spawnable">The city has room for it and is large enough.</param>
public readonly record struct SpawnableUnit(AvailableTechnology AvailableTechnology, bool Spawnable)
{
    public BaseUnitPreset? GetUnitPreset() => AvailableTechnology.GetUnitPreset();
}

public static class AvailableUnitExtensions
{
    /// <summary>The unit that the technology trains; null for a technology without a preset.</summary>
    public static BaseUnitPreset? GetUnitPreset(this AvailableTechnology availableTechnology) =>
        ((ABuildUnitTechnologyPreset?)availableTechnology.Technology.Preset)?.UnlockedUnitPreset;
}
