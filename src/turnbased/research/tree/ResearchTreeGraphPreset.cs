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

    [Authored] private ResearchInfo research = new();

    public Research GetResearch() => new()
    {
        Preset = research.Preset,
        RevealsResearchPresets = GetRevealsPresets(),
        Technologies = [.. research.Technologies.Select(preset => new Technology { Preset = preset })],
        BaseCost = research.CostPreset!.BaseCost,
        CostIncrement = research.CostPreset.IncrementPerCity,
        ShowIfNotAvailable = research.ShowIfNotAvailable,
        ShowOnlyIfNoActionOnCellAvailable = research.ShowOnlyIfNoActionOnCellAvailable,
        IsAvailable = IsAvailable(),
    };

    public ResearchPreset[] GetRevealsPresets() =>
        [.. GetPort(nameof(Unlocks))!.Connections.Select(port => port.Node).OfType<ResearchNode>().Select(node => node.research.Preset!)];

    /// <summary>From the start of a match: no other research reveals it.</summary>
    public bool IsAvailable() => GetPort(nameof(UnlockedBy))!.Connections.Count == 0;

    public sealed class ResearchInfo
    {
        [Authored] public ResearchPreset? Preset;
        [Authored] public TechnologyPreset[] Technologies = [];
        [Authored] public ResearchCostPreset? CostPreset;
        /// <summary>Cells offer its technologies even while it cannot be bought yet.</summary>
        [Authored] public bool ShowIfNotAvailable;
        /// <summary>But only those where nothing else can be done.</summary>
        [Authored] public bool ShowOnlyIfNoActionOnCellAvailable;
    }
}
