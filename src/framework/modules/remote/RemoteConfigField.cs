namespace Tavu.Modules;

/// <summary>A single value from outside for code that has no asset of its own. The first read decides for the rest of the run.</summary>
public sealed class RemoteConfigField<T>(string remoteConfigID, Func<T>? getDefaultValue = null)
{
    private bool _hasValue;
    private T? _value;

    public T? Value
    {
        get
        {
            if (!_hasValue)
                (_hasValue, _value) = (true, LoadValue());
            return _value;
        }
    }

    private T? LoadValue()
    {
        if (string.IsNullOrWhiteSpace(remoteConfigID))
            Debug.LogError("Remote config ID not specified!");
        else if (RemoteConfigFetcher.TryRead(remoteConfigID, [], out var value) && value.TryGetTypedValue(out T? typed))
            return typed;
        return getDefaultValue == null ? default : getDefaultValue();
    }
}
