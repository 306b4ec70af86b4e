namespace Map.World;

/// <summary>A saved match in two files: the map with all that is on it, and the fog.</summary>
public abstract class AJsonDSHexMapData : AMapData
{
    /// <summary>All that the match may name.</summary>
    public DataAssetDictionary? DataAssetDictionary { get; set; }
}

/// <typeparam name="T">What the map file holds.</typeparam>
public abstract class AJsonDSHexMapData<T> : AJsonDSHexMapData where T : MapPersistentData, new()
{
    private (T Map, RevealedAreaPersistentData Fog)? _leftRecords;

    protected AJsonDSHexMapData() { }

    /// <summary>Opens a saved match. There is no <see cref="MapDS"/> when there is none, or when it names a kind of map that the game no longer has.</summary>
    protected AJsonDSHexMapData(string uniqueSaveName) => LoadMap(uniqueSaveName);

    /// <summary>For a new match, which is in no file before it is saved.</summary>
    protected AJsonDSHexMapData(string uniqueSaveName, DataAssetDictionary dictionary) => InitializeDataStorages(uniqueSaveName, dictionary);

    public virtual JsonNetDataStorageDirty<T>? MapDS => MapStorage;
    public JsonNetDataStorageDirty<RevealedAreaPersistentData>? RevealedAreaDS => RevealedAreaStorage;

    /// <summary>Can still be read when the files have been let go, as the scene of a match ends bit by bit.</summary>
    public T Data => _leftRecords?.Map ?? MapStorage!.Data;
    public override IMapGamePersistentData GamePersistentData => Data;
    public override IMapSetupPersistentData MapSetupPersistentData => Data;
    public override IRevealedAreaPersistentData RevealedAreaPersistentData => _leftRecords?.Fog ?? RevealedAreaStorage!.Data;
    public override ISaveObjectDirty SaveObjectDirty => Data;

    protected JsonNetDataStorageDirty<T>? MapStorage { get; private set; }
    protected JsonNetDataStorageDirty<RevealedAreaPersistentData>? RevealedAreaStorage { get; private set; }

    public override void Save()
    {
        RevealedAreaStorage?.Save();
        MapStorage?.Save();
    }

    public override void Load()
    {
        RevealedAreaStorage?.Load(overrideExisting: true);
        MapStorage?.Load(overrideExisting: true);
    }

    public override void DeleteData()
    {
        RevealedAreaStorage?.DeleteData();
        MapStorage?.DeleteData();
    }

    public override void Dispose()
    {
        if (MapStorage != null && RevealedAreaStorage != null)
            _leftRecords = (MapStorage.Data, RevealedAreaStorage.Data);
        MapStorage?.Dispose();
        MapStorage = null;
        RevealedAreaStorage?.Dispose();
        RevealedAreaStorage = null;
        GC.SuppressFinalize(this);
    }

    /// <summary>False when there is nothing that can be played.</summary>
    protected bool LoadMap(string uniqueSaveName)
    {
        if (!TryReadMapSettings(uniqueSaveName, out var mapSettings))
            return false;
        InitializeDataStorages(uniqueSaveName, mapSettings.Settings.MapObjectDictionary!.FillPresetsToDictionary());
        Load();
        if (IsComplete())
        {
            RestoreFog();
            return true;
        }
        Debug.LogError($"[{GetType().Name}] The match '{uniqueSaveName}' is damaged and cannot be played");
        Dispose();
        return false;
    }

    protected void InitializeDataStorages(string uniqueSaveName, DataAssetDictionary dictionary)
    {
        DataAssetDictionary = dictionary;
        RevealedAreaStorage = MatchStores.OpenFog(uniqueSaveName);
        MapStorage = MatchStores.OpenMap<T>(uniqueSaveName, dictionary);
    }

    /// <summary>They say which presets the file may name, so they are read before the rest of it.</summary>
    private static bool TryReadMapSettings(string uniqueSaveName, [NotNullWhen(true)] out MapSettingsPreset? mapSettings)
    {
        mapSettings = null;
        if (!ADataStorage.Exists(uniqueSaveName, MatchStores.MapExtension))
            return false;
        using var store = MatchStores.OpenMap<T>(uniqueSaveName);
        return store.PreloadStringValue(MatchStores.SettingsName) is { Length: > 0 } id
            && GlobalData.TryGet(out MapSettingsDefinitions? definitions)
            && definitions.TryGetDefinition(id, out mapSettings);
    }

    /// <summary>A thing or two may be missing, but not the ground or those who play on it. Whoever looks for a cell counts on its place in the list.</summary>
    private bool IsComplete() =>
        Data.Players.Count > 0 && Data.CellDataList.Count > 0 && Data.CellDataList.Count == Data.Size.Length
        && Data.CellDataList.Index().All(cell =>
            cell.Item.TerrainTilePreset.Exists() && cell.Item.OffsetPosition == new Position2D(cell.Index % Data.Size.Width, cell.Index / Data.Size.Width));

    /// <summary>Without its fog file a match can still be played: everybody has to look around anew.</summary>
    private void RestoreFog()
    {
        // What was read of a damaged file may have whole numbers in wrong places.
        if (RevealedAreaStorage!.WasDamaged)
            RevealedAreaStorage.WriteDefaults();
        if (RevealedAreaPersistentData.Size == Data.Size)
            return;
        Debug.LogWarning($"[{GetType().Name}] The fog of the match is lost");
        RevealedAreaPersistentData.SetSize(Data.Size);
    }
}
