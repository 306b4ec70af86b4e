using Tavu.I2Utils.UniversalTranslation;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Tells the player what it can do with the things of the map, or which research that still needs.</summary>
public interface ITechnologyWithMapObjectInfo
{
    /// <summary>Adds its texts under the presets of the objects that it is about.</summary>
    void GetMapObjectRelevantInfo(Research research, MapObjectInfoDictionary dictionary);
    bool TryGetMainInfo(out I2UniversalTranslation info);

    /// <summary>Adds the technology under those presets. False when it has nothing to tell.</summary>
    bool GetTechnologyWithInfo(Technology technology, TechnologyInfoDictionary dictionary);

    /// <summary>Adds what holds now for this object and player.</summary>
    void GetCurrentInfoForObject(IMapObject mapObject, Technology technology, IGameWorld gameWorld, int playerNumber, PriorityList<I2UniversalTranslation> infoList);
}

public interface ITechnologyWithAdditionalInfo
{
    /// <summary>Adds to the given list, or to a new one.</summary>
    List<I2UniversalTranslation>? GetAdditionalInfo(List<I2UniversalTranslation>? additionalInfo);
}

/// <summary>What there is to tell about the things of the map.</summary>
public sealed class MapObjectInfoDictionary : Dictionary<AMapObjectPreset, PriorityList<I2UniversalTranslation>>
{
    /// <summary>Made when it is first asked for.</summary>
    public PriorityList<I2UniversalTranslation> GetPriorityList(AMapObjectPreset preset)
    {
        if (!TryGetValue(preset, out var list))
            Add(preset, list = new(2));
        return list;
    }
}

/// <summary>The technologies that have something to tell about a thing of the map.</summary>
public sealed class TechnologyInfoDictionary : Dictionary<AMapObjectPreset, List<Technology>>
{
    /// <summary>Made when it is first asked for.</summary>
    public List<Technology> GetTechList(AMapObjectPreset preset)
    {
        if (!TryGetValue(preset, out var list))
            Add(preset, list = new(2));
        return list;
    }

    public void GetCurrentInfoForObject(IMapObject mapObject, IGameWorld gameWorld, int playerNumber, PriorityList<I2UniversalTranslation> infoList)
    {
        if (mapObject.PersistentData.MapObjectPreset is not { } preset || !TryGetValue(preset, out var technologies))
            return;
        foreach (var technology in technologies)
            (technology.Preset as ITechnologyWithMapObjectInfo)?.GetCurrentInfoForObject(mapObject, technology, gameWorld, playerNumber, infoList);
    }
}

public readonly record struct MapObjectRelevantInfo(AMapObjectPreset TargetPreset, List<I2UniversalTranslation> Infos);
