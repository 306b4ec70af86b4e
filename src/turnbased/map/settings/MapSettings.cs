using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>What all matches of one kind share.</summary>
public sealed class MapSettings
{
    /// <summary>Where the colours of the biomes lie in their picture.</summary>
    [Authored] public BiomeTextureSettings? BiomeTextureSettings;
    /// <summary>In the world.</summary>
    [Authored] public HexSize HexSize;
    /// <summary>All that saved matches may name.</summary>
    [Authored] public MapObjectDictionaryPreset? MapObjectDictionaryPreset;
    /// <summary>Every player has a pocket of each.</summary>
    [Authored] public ABaseCurrencyDefinition[] Currencies = [];
    /// <summary>Income and prices are in it.</summary>
    [Authored] public ABaseCurrencyDefinition? MainCurrency;

    public MapObjectDictionary? MapObjectDictionary => MapObjectDictionaryPreset.OrNull()?.MapObjectDictionary;
}

public sealed class MapSettingsPreset : SavedDefinition
{
    [Authored] public MapSettings Settings = new();
}

/// <summary>Finds the settings that a saved match names.</summary>
public sealed class MapSettingsDefinitions : ADefinitionsTranslator<MapSettingsPreset>;
