using Engine.Ui;

namespace Tavu.TurnBasedGame.Map;

public interface IInteractableMOPreset
{
    /// <summary>Told to the player who finds the place.</summary>
    string IngameNotifTerm { get; }
}

public abstract class ABaseInteractableMOPreset<TData, TObject> : ABuildableMapObjectPreset<TData, TObject>, ISinglePrefabTerrainGraphic, IInteractableMOPreset
    where TData : ABaseInteractablePersistantData where TObject : ABaseInteractableMO<TData>, new()
{
    /// <summary>Told to the player who finds the place.</summary>
    [Authored, Term] private string _ingameNotifTerm = "";
    /// <summary>On terrain that the list does not name.</summary>
    [Authored] public SceneObject? DefaultPrefab;
    [Authored] public List<TerrainPrefabSetting>? TerrainPrefabs;

    public string IngameNotifTerm => _ingameNotifTerm;

    public SceneObject? GetPrefab(TerrainTilePreset? terrainTilePreset) => TerrainPrefabs.GetPrefab(terrainTilePreset, DefaultPrefab);
}
