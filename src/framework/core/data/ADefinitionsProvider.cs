namespace Tavu.Core;

/// <summary>An authored list of definitions of one kind.</summary>
public abstract class ADefinitionsProvider<T> : DataAsset, IGlobalDataRegisteredCallback, IGlobalDataUnregisteredCallback
{
    [Authored] protected List<T> _definitions = [];

    public IReadOnlyList<T> Definitions => _definitions;

    public virtual void OnRegisteredInGlobalData() { }
    public virtual void OnUnregisteredFromGlobalData() { }
}
