namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// All presets by which saved matches name things. Their names never change. A list that is left empty stands for all that
/// the content holds of its kind, so nothing new has to be entered.
/// </summary>
public sealed class MapObjectDictionary
{
    /// <summary>Terrain, biomes, cities, units and objects.</summary>
    [Authored] public AMapObjectPreset[] MapObjectPresets = [];
    [Authored] public PlayerPreset[] PlayerPresets = [];

    /// <summary>Adds to the given dictionary, or to a new one. What is missing is logged and left out.</summary>
    public DataAssetDictionary FillPresetsToDictionary(DataAssetDictionary? dictionary = null)
    {
        dictionary ??= new DataAssetDictionary();
        foreach (var preset in AllOf(MapObjectPresets))
            dictionary.AddEntry(preset);
        var players = AllOf(PlayerPresets);
        for (var i = 0; i < players.Count; i++)
        {
            var player = players[i];
            if (!player.Exists())
            {
                Debug.LogError($"Player preset missing at position {i}");
                continue;
            }
            dictionary.AddEntry(player);
            if (!player.ResearchTree.Exists())
            {
                Debug.LogError($"Research tree missing in player {player} (player at position {i})");
                continue;
            }
            dictionary.AddEntry(player.ResearchTree);
            player.ResearchTree.FillPresetsToDictionaries(dictionary);
        }
        return dictionary;
    }

    /// <summary>Adds to the given list, or to a new one.</summary>
    public List<T> GetMapObjectPresets<T>(List<T>? destList = null) where T : AMapObjectPreset
    {
        destList ??= [];
        destList.AddRange(AllOf(MapObjectPresets).OfType<T>());
        return destList;
    }

    private static IReadOnlyList<T> AllOf<T>(T[] listed) where T : DataAsset
    {
        if (listed.Length > 0)
            return listed;
        var all = new List<T>();
        Assets.GetAll(all);
        return all;
    }
}

public sealed class MapObjectDictionaryPreset : DataAsset
{
    [Authored] public MapObjectDictionary MapObjectDictionary = new();
}
