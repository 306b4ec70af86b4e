/*
 * Holds a match in two stores, one for the map and one for the revealed area, and presents them to
 * the game as one AMapData. The map record serves as game data, setup data and dirty object at
 * once. Both stores are opened under the same save name, and saving, loading, deleting and
 * disposing go to both so that they stay a pair.
 */
namespace Larkmere.Tests.Map;

/// <summary>A match in the two files of the game.</summary>
public sealed class TestMapData : AMapData
{
    private readonly JsonNetDataStorageDirty<SinglePlayerMapPersistentData> _map;
    private readonly JsonNetDataStorageDirty<RevealedAreaPersistentData> _fog;

    public TestMapData(string saveName, DataAssetDictionary presets)
    {
        _map = MatchStores.OpenMap<SinglePlayerMapPersistentData>(saveName, presets);
        _fog = MatchStores.OpenFog(saveName);
    }

    /// <summary>
    /// Asks the store at each call, so after Load it gives what the store holds then.
    /// </summary>
    public SinglePlayerMapPersistentData Map => _map.Data;
    public RevealedAreaPersistentData Fog => _fog.Data;
    public override IMapGamePersistentData GamePersistentData => Map;
    public override IMapSetupPersistentData MapSetupPersistentData => Map;
    public override IRevealedAreaPersistentData RevealedAreaPersistentData => Fog;
    public override ISaveObjectDirty SaveObjectDirty => Map;

    /// <summary>What the files would hold, unlocked.</summary>
    public string MapText => _map.ExternalSaveData(disableEncryption: true, indented: false);
    public string FogText => _fog.ExternalSaveData(disableEncryption: true, indented: false);

    public override void Save()
    {
        _fog.Save();
        _map.Save();
    }

    public override void Load()
    {
        // Overrides what is in memory, so changes made since the last Save are dropped.
        _fog.Load(overrideExisting: true);
        _map.Load(overrideExisting: true);
    }

    public override void DeleteData()
    {
        _fog.DeleteData();
        _map.DeleteData();
    }

    public override void Dispose()
    {
        _map.Dispose();
        _fog.Dispose();
    }
}
