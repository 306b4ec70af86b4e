/// <summary>A view of a dictionary for code that may look but not change: it shows what the owner changes.</summary>
public sealed class ReadOnlyDictionary<TKey, TValue>(IDictionary<TKey, TValue> dictionary) : IDictionary<TKey, TValue>
{
    private readonly IDictionary<TKey, TValue> _dictionary = dictionary;

    public TValue this[TKey key]
    {
        // A missing key fails here just as it does in the wrapped dictionary; TryGetValue is the
        // way to ask without that.
        get => _dictionary[key];
        set => throw ReadOnlyException();
    }

    public ICollection<TKey> Keys => _dictionary.Keys;
    public ICollection<TValue> Values => _dictionary.Values;
    public int Count => _dictionary.Count;
    /// <summary>
    /// True whatever the wrapped dictionary says of itself, so code that asks before writing is
    /// spared the exception.
    /// </summary>
    public bool IsReadOnly => true;

    public bool ContainsKey(TKey key) => _dictionary.ContainsKey(key);
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => _dictionary.TryGetValue(key, out value);
    public bool Contains(KeyValuePair<TKey, TValue> item) => _dictionary.Contains(item);
    public void CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex) => _dictionary.CopyTo(array, arrayIndex);
    /// <summary>
    /// Walks the wrapped dictionary itself, not a snapshot: with a plain Dictionary, an owner that
    /// adds a key during the loop makes the next step throw.
    /// </summary>
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() => _dictionary.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public void Add(TKey key, TValue value) => throw ReadOnlyException();
    public void Add(KeyValuePair<TKey, TValue> item) => throw ReadOnlyException();
    /// <summary>
    /// Throws before looking at the key, so even an absent one does not give false.
    /// </summary>
    public bool Remove(TKey key) => throw ReadOnlyException();
    public bool Remove(KeyValuePair<TKey, TValue> item) => throw ReadOnlyException();
    public void Clear() => throw ReadOnlyException();

    private static NotSupportedException ReadOnlyException() => new("This dictionary is read-only");
}
