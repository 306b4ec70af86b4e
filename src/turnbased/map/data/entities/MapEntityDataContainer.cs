using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved records of the entities of one place, each at most once.</summary>
public interface IMapEntityDataContainer
{
    int Count { get; }
    IMapEntityData this[int index] { get; }

    [return: NotNullIfNotNull(nameof(record))]
    IMapEntityData? Add(IMapEntityData? record);

    /// <summary>Answers the record, or null when it was not there.</summary>
    IMapEntityData? Remove(IMapEntityData? record);
    void RemoveAt(int index);
    T? GetMapEntityOfType<T>() where T : class;

    /// <summary>Adds to the given list. Without one, a list is made only when there is something to put in.</summary>
    [return: NotNullIfNotNull(nameof(destList))]
    List<T>? GetMapEntitiesOfType<T>(List<T>? destList = null) where T : class;
}

[JsonObject(MemberSerialization.OptIn)]
public class MapEntityDataContainer : IMapEntityDataContainer
{
    /// <summary>Null while the place is empty, as most are.</summary>
    [JsonProperty("MEC")] protected List<IMapEntityData>? CellEntityData { get; private set; }

    public int Count => CellEntityData?.Count ?? 0;
    public IMapEntityData this[int index] => CellEntityData![index];

    [return: NotNullIfNotNull(nameof(record))]
    public IMapEntityData? Add(IMapEntityData? record)
    {
        if (record != null && CellEntityData?.Contains(record) != true)
            (CellEntityData ??= new(3)).Add(record);
        return record;
    }

    public IMapEntityData? Remove(IMapEntityData? record)
    {
        if (record == null || CellEntityData?.Remove(record) != true)
            return null;
        if (CellEntityData.Count == 0)
            CellEntityData = null;
        return record;
    }

    public void RemoveAt(int index) => CellEntityData!.RemoveAt(index);

    public T? GetMapEntityOfType<T>() where T : class
    {
        for (var i = 0; i < Count; i++)
            if (this[i] is T found)
                return found;
        return null;
    }

    [return: NotNullIfNotNull(nameof(destList))]
    public List<T>? GetMapEntitiesOfType<T>(List<T>? destList = null) where T : class
    {
        for (var i = 0; i < Count; i++)
            if (this[i] is T found)
                (destList ??= []).Add(found);
        return destList;
    }
}
