namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>The objects on each cell, in the order in which they were put there; null where there are none.</summary>
public class ObjectMap : HexValueMap<List<AMapObjectPreset>?>
{
    public ObjectMap(Size size, HexGridType gridType) : base(size, gridType) { }
    public ObjectMap(Size size, HexGridType gridType, List<AMapObjectPreset>?[] values) : base(size, gridType, values) { }

    /// <summary>With lists of its own, to add objects to.</summary>
    public override ObjectMap GetCopy() => new(Size, HexGridType, Array.ConvertAll(Values, CopyCell));

    private static List<AMapObjectPreset>? CopyCell(List<AMapObjectPreset>? cell)
    {
        if (cell is not { Count: > 0 })
            return null;
        var copy = new List<AMapObjectPreset>(cell.Count + 2);
        copy.AddRange(cell);
        return copy;
    }
}

/// <summary>An object map under the name by which the finished map carries it.</summary>
public sealed class NamedObjectMap : ObjectMap
{
    public NamedObjectMap(Size size, HexGridType gridType) : base(size, gridType) { }
    public NamedObjectMap(Size size, HexGridType gridType, List<AMapObjectPreset>?[] values) : base(size, gridType, values) { }

    /// <summary>Shares the cells of the other map.</summary>
    public NamedObjectMap(ObjectMap baseObjectMap, string id) : base(baseObjectMap.Size, baseObjectMap.HexGridType, baseObjectMap.Values) => MapID = id;

    public string MapID { get; } = "";
}
