namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>Marks the cells that a search leaves out.</summary>
public sealed class HexMapMask : HexValueMap<bool>
{
    public HexMapMask(Size size, HexGridType gridType, bool defaultValue = false) : base(size, gridType) => Array.Fill(Values, defaultValue);
    public HexMapMask(Size size, HexGridType gridType, bool[] values) : base(size, gridType, values) { }

    /// <summary>The highest cell that is not masked; the first one of the map, masked or not, when no other is higher.</summary>
    public MapEntry<M> GetMaskedMaxValue<M>(ValueMap<M> valueMap) where M : IComparable<M> => GetMaskedExtreme(valueMap, 1);
    public MapEntry<M> GetMaskedMinValue<M>(ValueMap<M> valueMap) where M : IComparable<M> => GetMaskedExtreme(valueMap, -1);

    /// <summary>
    /// A random cell above a value that neither mask leaves out. Without one the first cell of the map comes back: test what you get.
    /// </summary>
    public MapEntry<M> GetRandomGreaterMasked<M>(ValueMap<M> valueMap, IRandom customRandom, M compareTo, HexMapMask? additionalMask = null) where M : IComparable<M>
    {
        RequireSameSize(valueMap);
        var count = valueMap.Values.Length;
        var start = customRandom.NextInt(0, count);
        for (var i = 1; i < count; i++)
        {
            var index = (start + i) % count;
            if (valueMap.Values[index].CompareTo(compareTo) > 0 && !Values[index] && additionalMask?.Values[index] != true)
                return EntryAt(valueMap, index);
        }
        return EntryAt(valueMap, 0);
    }

    private MapEntry<M> GetMaskedExtreme<M>(ValueMap<M> valueMap, int sign) where M : IComparable<M>
    {
        RequireSameSize(valueMap);
        var best = 0;
        for (var i = 1; i < valueMap.Values.Length; i++)
            if (!Values[i] && Math.Sign(valueMap.Values[i].CompareTo(valueMap.Values[best])) == sign)
                best = i;
        return EntryAt(valueMap, best);
    }

    private static MapEntry<M> EntryAt<M>(ValueMap<M> valueMap, int index)
    {
        var position = valueMap.IndexToPosition(index);
        return valueMap.GetValueEntryAt_noCheck(position.x, position.y);
    }

    private void RequireSameSize<M>(ValueMap<M> valueMap)
    {
        if (Size != valueMap.Size)
            throw new ArgumentException("Mask and ValueMap have different sizes!");
    }
}
