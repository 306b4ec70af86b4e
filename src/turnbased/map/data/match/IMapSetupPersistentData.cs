/*
 * Lists the setup of a match; MapSettings has no setter because MapSetupPersistentData derives it
 * from the chosen MapSettingsPreset.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>What a match was started with.</summary>
public interface IMapSetupPersistentData
{
    GameMode? GameMode { get; set; }
    MapSettingsPreset? MapSettingsPreset { get; set; }
    MapSettings? MapSettings { get; }
    Size Size { get; set; }
    HexGridType GridType { get; set; }
    bool MaxTurnsLimitEnabled { get; set; }
    int MaxTurnsLimit { get; set; }
}
