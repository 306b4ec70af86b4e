namespace Tavu.Modules;

/// <summary>
/// Stands for a value that the present skin has. Its first answer holds for the rest of the run, whatever skin comes later.
/// </summary>
public abstract class AVivaRudizuzSkinReference<TSkin, TValue> : DataAsset where TSkin : VivaRudizuzSkin
{
    private TValue? _current;
    private bool _isCached;
    private bool _cachedHasValue;

    public static TSkin? CurrentVivaRudizuzSkin => VivaRudizuz.GetCurrentSkin<TSkin>();

    public virtual TValue? Current => GetCurrent();

    public static implicit operator TValue?(AVivaRudizuzSkinReference<TSkin, TValue> reference) => reference.Current;

    public TValue? GetCurrent()
    {
        TryGetCurrent(out var value);
        return value;
    }

    public bool HasCurrent() => TryGetCurrent(out _);

    public bool TryGetCurrent([MaybeNullWhen(false)] out TValue value)
    {
        if (!_isCached)
        {
            _cachedHasValue = VivaRudizuzSkinUtility.TryGetValue(CurrentVivaRudizuzSkin, this, out _current);
            _isCached = true;
        }
        value = _current;
        return _cachedHasValue;
    }
}
