using Larkmere.Tests.Map;
using Tavu.TurnBasedGame.Research;

namespace Larkmere.Tests.Technologies;

/// <summary>
/// Base of tests with a small tree: Hunting reveals Riding and Trade, Riding reveals Banners. Each grants a technology of its own
/// name, costs 10 coins and 5 for each further city. Scouting is known from the start.
/// </summary>
public abstract class ResearchFixture : CityFixture
{
    protected ResearchTree Tree => Player.ResearchTree;

    protected override void PrepareMatch()
    {
        var graph = Make<ResearchTreeGraphPreset>("Graph");
        var (hunting, riding, trade, banners) = (AddNode(graph, "Hunting"), AddNode(graph, "Riding"), AddNode(graph, "Trade"), AddNode(graph, "Banners"));
        Link(hunting, riding);
        Link(hunting, trade);
        Link(riding, banners);

        var tree = Make<ResearchTree>("Tree");
        tree.GraphPreset = graph;
        tree.DefaultUnlockedTechnologyPresets = [NewTechnology("Scouting")];
        SetUp(tree);
        Match.People.ResearchTree = EngineObject.Copy(tree);
        Match.People.ResearchTree.AssetName = "Tree";
        Match.Presets.AddEntry(Match.People.ResearchTree);
        Match.People.ResearchTree.FillPresetsToDictionaries(Match.Presets);
    }

    /// <summary>Changes the tree before anybody has it.</summary>
    protected virtual void SetUp(ResearchTree tree) { }

    protected virtual TechnologyPreset NewTechnology(string name) => Make<TestTechnology>("TechOf" + name);

    protected Research this[string name] => Array.Find(Tree.ResearchItems, research => research.Preset!.AssetName == "ResearchOf" + name)!;

    protected CurrencyAmountInt Coins(int value) => new(Match.Settings.Settings.MainCurrency, value);
    protected static T Make<T>(string name) where T : DataAsset => DataAsset.Make<T>(name);
    protected static IEnumerable<string> Names(IEnumerable<Research?> researches) => researches.Select(research => research!.Preset!.AssetName["ResearchOf".Length..]);

    private ResearchNode AddNode(ResearchTreeGraphPreset graph, string name)
    {
        var cost = Make<ResearchCostPreset>("Cost");
        (cost.BaseCost, cost.IncrementPerCity) = (Coins(10), 5);
        var research = Make<ResearchPreset>("ResearchOf" + name);
        research.TitleTerm = "Research/" + name;
        var node = new ResearchNode { Name = name, Info = new() { Preset = research, Technologies = [NewTechnology(name)], CostPreset = cost } };
        graph.Add(node);
        return node;
    }

    private static void Link(ResearchNode from, ResearchNode to) => from.GetPort(nameof(from.Unlocks))!.Connect(to.GetPort(nameof(to.UnlockedBy))!);
}

/// <summary>Can be used on every cell unless told otherwise.</summary>
public sealed class TestTechnology : OnCellTechnologyPreset
{
    public bool IsValid { get; set; } = true;
    public CurrencyAmountInt[]? Price { get; set; }
    public override CurrencyAmountInt[]? BaseCost => Price;
    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) => IsValid;
}
