using Engine.Graphs;

namespace Tavu.TurnBasedGame.Research;

/// <summary>The authored form of a research tree: a node for each research, linked to those that it reveals.</summary>
public sealed class ResearchTreeGraphPreset : NodeGraph
{
    /// <summary>In the order of the nodes.</summary>
    public void GetResearches(out Research[] allResearches, out ResearchPreset[] defaultAvailableResearches)
    {
        allResearches = [.. Nodes.OfType<ResearchNode>().Select(node => node.GetResearch())];
        defaultAvailableResearches = [.. allResearches.Where(research => research.IsAvailable).Select(research => research.Preset!)];
    }
}

public sealed class ResearchNode : Node
{
    [Input] public ResearchNode? UnlockedBy;
    [Output] public ResearchNode? Unlocks;

    [Authored] public ResearchInfo Info = new();

    public Research GetResearch() => new()
    {
        Preset = Info.Preset,
        RevealsResearchPresets = GetRevealsPresets(),
        Technologies = [.. Info.Technologies.Select(preset => new Technology { Preset = preset })],
        BaseCost = Info.CostPreset!.BaseCost,
        CostIncrement = Info.CostPreset.IncrementPerCity,
        ShowIfNotAvailable = Info.ShowIfNotAvailable,
        ShowOnlyIfNoActionOnCellAvailable = Info.ShowOnlyIfNoActionOnCellAvailable,
        IsAvailable = IsAvailable(),
    };

    public ResearchPreset[] GetRevealsPresets() =>
        [.. GetPort(nameof(Unlocks))!.Connections.Select(port => port.Node).OfType<ResearchNode>().Select(node => node.Info.Preset!)];

    /// <summary>From the start of a match: no other research reveals it.</summary>
    public bool IsAvailable() => GetPort(nameof(UnlockedBy))!.Connections.Count == 0;

    public sealed class ResearchInfo
    {
        [Authored] public ResearchPreset? Preset;
        [Authored] public TechnologyPreset[] Technologies = [];
        [Authored] public ResearchCostPreset? CostPreset;
        /// <summary>Cells offer its technologies even while it cannot be bought yet.</summary>
        [Authored] public bool ShowIfNotAvailable;
        /// <summary>Only cells where nothing else can be done offer its technologies.</summary>
        [Authored] public bool ShowOnlyIfNoActionOnCellAvailable;
    }
}
