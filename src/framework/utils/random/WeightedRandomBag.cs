/*
 * Keeps items with running totals of their weights and draws by looking up a random point among
 * these totals. AddEntry extends the totals and RemoveAt rebuilds them; DrawIndex relies on them
 * never decreasing and ending at _accumulatedWeight. Removal by draw, by entry or by item ends in
 * RemoveAt.
 */
namespace Tavu.Utils.Helpers;

public abstract class BaseWeightedRandomBag
{
    /// <summary>
    /// Creating a bag takes one number from the engine's generator and so shifts what that
    /// generator yields next.
    /// </summary>
    protected System.Random Random { get; } = SystemRandom.NewGenerator();
}

/// <summary>Items drawn with a chance in proportion to their weight, with or without putting them back.</summary>
public sealed class WeightedRandomBag<T> : BaseWeightedRandomBag
{
    public readonly record struct Entry(float AccumulatedWeight, float Weight, T Item);

    private readonly List<Entry> _entries = [];
    private float _accumulatedWeight;

    public WeightedRandomBag() { }

    public WeightedRandomBag(IEnumerable<T> values, WeightGetter<T> weightGetter, ValueFilter<T>? filter = null)
    {
        foreach (var value in values)
            if (filter == null || filter(value))
                AddEntry(value, weightGetter(value));
    }

    public static WeightedRandomBag<T> GenerateFrom<TWrapper>(IEnumerable<TWrapper> values, ValueGetter<TWrapper, T> valueGetter,
        WeightGetter<TWrapper> weightGetter, ValueFilter<T>? filter = null)
    {
        var bag = new WeightedRandomBag<T>();
        foreach (var wrapper in values)
        {
            var value = valueGetter(wrapper);
            // The filter judges the unwrapped value, while the weight comes from the wrapper.
            if (filter == null || filter(value))
                bag.AddEntry(value, weightGetter(wrapper));
        }
        return bag;
    }

    public int Count => _entries.Count;
    public IReadOnlyList<Entry> Entries => _entries;

    /// <summary>A weight below zero counts as none: else nothing behind it could be drawn.</summary>
    public void AddEntry(T item, float weight)
    {
        // Written this way round, the test turns NaN into 0 as well.
        weight = weight > 0 ? weight : 0;
        _accumulatedWeight += weight;
        _entries.Add(new Entry(_accumulatedWeight, weight, item));
    }

    /// <summary>The default value when the bag is empty.</summary>
    public T? GetRandom() => DrawIndex() is var index and >= 0 ? _entries[index].Item : default;

    public T? GetRandomAndRemove()
    {
        var index = DrawIndex();
        if (index < 0)
            return default;
        var item = _entries[index].Item;
        RemoveAt(index);
        return item;
    }

    /// <summary>
    /// Compares running total, weight and item, so pass an entry read after the last removal; one
    /// that is not found is ignored.
    /// </summary>
    public void RemoveEntry(Entry entry) => RemoveAt(_entries.IndexOf(entry));

    public bool TryRemoveEntry(T item)
    {
        var index = _entries.FindIndex(entry => EqualityComparer<T>.Default.Equals(entry.Item, item));
        RemoveAt(index);
        return index >= 0;
    }

    /// <summary>
    /// With weights 1 and 3 the totals are 1 and 4: a threshold of 0.7 finds index 0, one of 2.5
    /// finds index 1. An empty bag gives -1.
    /// </summary>
    private int DrawIndex()
    {
        var threshold = Random.NextDouble() * _accumulatedWeight;
        return _entries.FindIndex(entry => entry.AccumulatedWeight >= threshold);
    }

    private void RemoveAt(int index)
    {
        if (index < 0)
            return;
        _entries.RemoveAt(index);
        // Sums afresh, since the totals behind the gap are too high: weights 1, 3, 2 have totals
        // 1, 4, 6, and without the 3 they have 1, 3.
        _accumulatedWeight = 0;
        for (var i = 0; i < _entries.Count; i++)
        {
            _accumulatedWeight += _entries[i].Weight;
            _entries[i] = _entries[i] with { AccumulatedWeight = _accumulatedWeight };
        }
    }
}
