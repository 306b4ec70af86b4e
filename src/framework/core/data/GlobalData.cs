namespace Tavu.Core;

/// <summary>The registry of authored assets that any code may look up by type instead of holding a reference.</summary>
public sealed class GlobalData : DataAsset
{
    private const string FILE_PATH = "GlobalData";
    private const string Header = "[GlobalData] ";

    private static GlobalData? _instance;

    private OrderedDictionary<Type, DataAsset>? _dataDictionary;

    /// <summary>What the game finds here from its start, each asset under its own class.</summary>
    [Authored] private List<DataAsset> _RegisteredDataAssets = [];

    public GlobalData() => _instance = _instance.OrNull() ?? this;

    private static GlobalData Instance => _instance.OrNull() ?? Initialize()
        ?? throw new InvalidOperationException($"{Header}There is no asset '{FILE_PATH}'");

    /// <summary>The asset registered under a type that must be there; null when it is not.</summary>
    public static T Get<T>() where T : class => Instance._dataDictionary?.GetValueOrDefault(typeof(T)) is { } asset ? Cast<T>(asset) : null!;

    public static bool TryGet<T>([NotNullWhen(true)] out T? asset) where T : class => (asset = Get<T>()) != null;

    /// <summary>Appends every registered asset that is a T. Without a list, one is made at the first match.</summary>
    public static List<T>? GetAll<T>(List<T>? into = null) where T : class => GetAll<T, T>(into);

    /// <summary>Finds by T, appends as U.</summary>
    public static List<U>? GetAll<T, U>(List<U>? into = null) where T : class where U : class
    {
        if (Instance._dataDictionary is not { } assets)
            return into;
        foreach (var asset in assets.Values)
            if (asset is T)
                (into ??= []).Add(Cast<U>(asset));
        return into;
    }

    public static bool IsTypeRegistered<T>() where T : class => Instance._dataDictionary?.ContainsKey(typeof(T)) ?? false;

    public static void RegisterData<T>(T asset) where T : DataAsset => Instance.Register(typeof(T), asset);

    /// <summary>Takes out whatever is registered under T.</summary>
    public static bool UnregisterData<T>() where T : DataAsset => Instance.Unregister(typeof(T));

    /// <summary>Takes the asset out if it is the registered one.</summary>
    public static bool UnregisterData<T>(T asset) where T : DataAsset =>
        Instance._dataDictionary?.GetValueOrDefault(typeof(T)) is { } registered && ReferenceEquals(registered, asset) && Instance.Unregister(typeof(T));

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        InitializeDictionary();
    }

    protected override void WhenDisabled()
    {
        _dataDictionary = null;
        if (ReferenceEquals(_instance, this))
            _instance = null;
        base.WhenDisabled();
    }

    private static GlobalData? Initialize() => _instance = Assets.Load<GlobalData>(FILE_PATH);

    /// <summary>Reads the registry now, with all that its assets refer to; otherwise the first question does.</summary>
    public static void Load() => (_instance.OrNull() ?? Initialize())?.InitializeDictionary();

    [ResetStatics]
    private static void ResetStatics() => _instance = null;

    private void InitializeDictionary()
    {
        if (_dataDictionary != null || _RegisteredDataAssets.Count == 0)
            return;
        _dataDictionary = new(_RegisteredDataAssets.Count);
        foreach (var asset in _RegisteredDataAssets)
            Register(asset.GetType(), asset);
    }

    private void Register(Type type, DataAsset asset)
    {
        (_dataDictionary ??= [])[type] = asset;
        (asset as IGlobalDataRegisteredCallback)?.OnRegisteredInGlobalData();
    }

    private bool Unregister(Type type)
    {
        if (_dataDictionary == null)
            return false;
        (_dataDictionary.GetValueOrDefault(type) as IGlobalDataUnregisteredCallback)?.OnUnregisteredFromGlobalData();
        return _dataDictionary.Remove(type);
    }

    private static T Cast<T>(DataAsset asset) where T : class => (T)(object)asset;
}
