namespace Tavu.TurnBasedGame.Map;

/// <summary>What every new city finds around it.</summary>
public sealed class SpawningAroundCitiesSettingsPreset : DataAsset
{
    public sealed class MinimalAmount
    {
        /// <summary>Each cell gets one of these.</summary>
        [Authored] public List<ResourceBiomeOverridePreset> AvailableMapObjectPresets = [];
        /// <summary>Number of cells, drawn between both, which are included.</summary>
        [Authored] public int Min;
        [Authored] public int Max;
    }

    public sealed class Settings
    {
        /// <summary>Beside the city.</summary>
        [Authored] public List<MinimalAmount> MinimumAmountsNear = [];
        /// <summary>Two cells away.</summary>
        [Authored] public List<MinimalAmount> MinimumAmountsFar = [];
        /// <summary>On either of them.</summary>
        [Authored] public List<MinimalAmount> MinimumAmountsAll = [];
    }

    [Authored] public Settings settings = new();
}
