/*
 * Wraps an OrderedDictionary, so entries come out in the order in which they were added. Reading,
 * adding and removing treat a null key as one that is not there: the lookup gives a default or
 * false, and Add drops the entry without a message.
 */
namespace Tavu.Utils;

/// <summary>
/// An authored dictionary that keeps the order of its entries. A missing key, which content leaves behind when an
/// asset goes, is simply not in it.
/// </summary>
public class SerializableDictionary<TKey, TValue> : IDictionary<TKey, TValue> where TKey : notnull
{
    private readonly OrderedDictionary<TKey, TValue> _entries;

    public SerializableDictionary() => _entries = [];
    public SerializableDictionary(IDictionary<TKey, TValue> dictionary) => _entries = new(dictionary);

    public int Count => _entries.Count;
    public bool IsReadOnly => false;
    /// <summary>
    /// Builds a new list on each call, so it can be walked while entries are removed, but it does
    /// not follow later changes.
    /// </summary>
    public ICollection<TKey> Keys => [.. _entries.Keys];
    public ICollection<TValue> Values => [.. _entries.Values];

    public TValue this[TKey key]
    {
        // Only a null key gives the default; another key that is missing throws.
        get => key is null ? default! : _entries[key];
        // A known key keeps its place: with A and B inside, setting A leaves it first, while
        // removing and adding it again puts it last.
        set => _entries[key] = value;
    }

    public void Add(TKey key, TValue value)
    {
        if (key is null)
            return;
        if (!_entries.TryAdd(key, value))
            throw new ArgumentException("An element with the same key already exists in the dictionary.", nameof(key));
    }

    public void Add(KeyValuePair<TKey, TValue> item) => Add(item.Key, item.Value);
    public bool ContainsKey(TKey key) => key is not null && _entries.ContainsKey(key);
    public bool Contains(KeyValuePair<TKey, TValue> item) => ContainsKey(item.Key);
    public bool Remove(TKey key) => key is not null && _entries.Remove(key);
    public bool Remove(KeyValuePair<TKey, TValue> item) => Remove(item.Key);
    public void Clear() => _entries.Clear();

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        // Set beforehand, because a null key skips the inner call that would assign it.
        value = default;
        return key is not null && _entries.TryGetValue(key, out value);
    }

    /// <summary>
    /// The copy has its own table in the same order, but values that are references are shared.
    /// </summary>
    public SerializableDictionary<TKey, TValue> GetCopy() => new(_entries);

    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => ((ICollection<KeyValuePair<TKey, TValue>>)_entries).CopyTo(array, arrayIndex);
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _entries.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
