using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>The biomes that the land is divided among. One that stands there twice gets twice the land.</summary>
public sealed class BiomeSettingsNode : InputTriggerNode
{
    [Authored, Output] public List<BiomeTilePreset> BiomesPresets = [];

    public void SetBiomes(IReadOnlyList<BiomeTilePreset> biomes)
    {
        BiomesPresets = [.. biomes];
        InvalidateAndUpdate();
    }
}
