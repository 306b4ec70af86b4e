using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>
/// Lists the definitions of one kind and translates between them and their ids in save files.
/// An id that no definition has any more gets a stand-in that keeps it, so the entry survives the next save.
/// </summary>
public abstract class ADefinitionsTranslator<T> : ADefinitionsProvider<T>, IDefinitionsTranslator where T : DataAsset, ISavedDefinition
{
    private readonly System.Threading.Lock _lock = new();
    private DefinitionsConverter<T>? _converter;

    /// <summary>A missing id is an error instead of getting a stand-in.</summary>
    [Authored] protected bool ThrowTranslationError;

    protected List<T>? InvalidatedDefinitions;

    public DefinitionsConverter<T> Converter => _converter ??= new DefinitionsConverter<T>(this);

    public virtual JsonConverter GetConverter() => Converter;

    public bool Knows(ISavedDefinition definition) => ReferenceEquals(Find(definition.SaveID), definition);

    public T GetDefinition(string saveID)
    {
        if (Find(saveID) is { } definition)
            return definition;
        var message = $"[{GetType().Name}] GetDefinition - definition with id '{saveID}' not found";
        if (ThrowTranslationError)
        {
            Debug.LogError(message + "!", this);
            throw new KeyNotFoundException(message + "!");
        }

        lock (_lock)
        {
            InvalidatedDefinitions ??= [];
            var standIn = InvalidatedDefinitions.Find(known => known.SaveID == saveID);
            if (standIn != null)
                return standIn;
            Debug.LogError(message + ". - Creating Invalidated instance", this);
            standIn = CreateInvalidatedDefinition(saveID);
            InvalidatedDefinitions.Add(standIn);
            return standIn;
        }
    }

    /// <summary>Only finds definitions that exist, of the wanted class.</summary>
    public bool TryGetDefinition<S>(string saveID, [NotNullWhen(true)] out S? definition) where S : class, T
    {
        definition = _definitions.OfType<S>().FirstOrDefault(candidate => candidate.SaveID == saveID);
        return definition != null;
    }

    public override void OnRegisteredInGlobalData() => RegisterConverter();
    public override void OnUnregisteredFromGlobalData() => UnregisterConverter();

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        RegisterConverter();
    }

    protected override void WhenDisabled()
    {
        UnregisterConverter();
        base.WhenDisabled();
    }

    /// <summary>Overridden where T is abstract.</summary>
    protected virtual T CreateInvalidatedDefinition(string saveID)
    {
        var definition = DataAsset.Make<T>(saveID);
        definition.Invalidate(saveID);
        return definition;
    }

    private void RegisterConverter() => AJsonNetDataStorage.AddConverterIfNotAvailable(Converter, true);
    private void UnregisterConverter() => AJsonNetDataStorage.RemoveConverter(Converter);

    private T? Find(string saveID)
    {
        foreach (var definition in _definitions)
        {
            if (definition == null)
                Debug.LogError("Definition is null in " + AssetName, this);
            else if (definition.SaveID == saveID)
                return definition;
        }
        return null;
    }
}
