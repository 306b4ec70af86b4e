using Tavu.View.Behaviour;

namespace Tavu.View.Modular;

/// <summary>A view of one thing, such as a card, whose elements each show a part of it.</summary>
public abstract class AModularView<T> : AViewBehaviour where T : class
{
    private T? _linkedData;

    public T? LinkedData { get => _linkedData; set => LinkData(value); }

    /// <summary>With the new data, or none.</summary>
    public Signal<T?> SignalLinkedDataChanged { get; } = new();

    /// <summary>With the data that is about to be replaced.</summary>
    public Signal<T> SignalDataWillUnlink { get; } = new();

    public void LinkData(T? data)
    {
        if (Equals(data, _linkedData))
            return;
        if (_linkedData != null)
            SignalDataWillUnlink.Dispatch(_linkedData);
        _linkedData = data;
        OnDataLinked(data);
        SignalLinkedDataChanged.Dispatch(data);
    }

    protected virtual void OnDataLinked(T? data) { }
}
