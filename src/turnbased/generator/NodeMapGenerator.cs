using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>A kind of map. Saved matches name it by its id and by the version of the map data that it makes.</summary>
public sealed class NodeMapGenerator : TriggerNodeGraph, ISavedDefinition
{
    [Authored] public string UniqueId { get; private set; } = "";
    [Authored] public Version Version { get; private set; }
    /// <summary>For matches that bring no biomes of their own.</summary>
    [Authored] public List<BiomeTilePreset> DefaultBiomes { get; private set; } = [];

    public string SaveID => UniqueId;
    public bool IsValid { get; private set; } = true;

    public void Invalidate(string setSaveID) => (UniqueId, IsValid) = (setSaveID, false);
}
