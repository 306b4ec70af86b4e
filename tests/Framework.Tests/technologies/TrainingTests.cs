/*
 * Checks the order and the filters of the lists of trainable units. The fixture builds its tree
 * through NewTechnology, which looks up an order and a price for each name in the Units table, and
 * the tests then unlock Hunting and compare the lists as text.
 */
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

/// <summary>The technologies of the tree train units of their own.</summary>
public class TrainingTests : ResearchFixture
{
    private static readonly Dictionary<string, (int Order, int Price)> Units = new()
    {
        ["Scouting"] = (2, 9), ["Hunting"] = (1, 17), ["Riding"] = (2, 8), ["Trade"] = (0, 40), ["Banners"] = (5, 1),
    };

    [Fact]
    public void A_city_lists_its_units_by_their_order_or_by_their_price()
    {
        this["Hunting"].Unlock();
        // Riding and Scouting share order 2, so this also fixes how a tie comes out.
        Assert.Equal("Trade Hunting Riding Scouting Banners", Text(Tree.BuildUnitTechnologies));
        Assert.Equal("Hunting Scouting", Text(Tree.GetBuildUnitAvailableTechnologies(Player.Wallet, Player, null)!));
        // Unlocked units come first by price, Scouting at 9 before Hunting at 17, although Hunting
        // has the lower order. Price does not rule the whole list: Trade at 40 stands before
        // Riding at 8.
        Assert.Equal("Scouting Hunting Trade Riding", Text(Player.GetUnitTechnologies<BaseUnitPreset>(ResearchScope.OnlyAvailable)!));
        Assert.Equal("Scouting Hunting", Text(Player.GetUnitTechnologies<BaseUnitPreset>(ResearchScope.OnlyUnlocked)!));
        Assert.Equal("Scouting Hunting Trade Riding Banners", Text(Player.GetUnitTechnologies<BaseUnitPreset>(ResearchScope.All)!));
        // No technology here unlocks this type, and the answer is an empty list, not null.
        Assert.Empty(Player.GetUnitTechnologies<OtherUnitPreset>(ResearchScope.All)!);
    }

    [Fact]
    public void A_player_trains_only_what_it_has_researched()
    {
        var unit = ((TrainingTechnology)this["Hunting"].Technologies[0].Preset!).UnlockedUnitPreset!;
        Assert.False(Player.CanSpawnUnit(unit));
        this["Hunting"].Unlock();
        Assert.True(Player.CanSpawnUnit(unit));
    }

    protected override TechnologyPreset NewTechnology(string name)
    {
        // The prefix has six characters, which Text cuts off again.
        var technology = Make<TrainingTechnology>("TechOf" + name);
        var unit = Make<BaseUnitPreset>("UnitOf" + name);
        (technology.Order, unit.BuildCost) = (Units[name].Order, Coins(Units[name].Price));
        technology.Unit = unit;
        return technology;
    }

    private static string Text(IEnumerable<Technology> technologies) => string.Join(' ', technologies.Select(technology => technology.Preset!.AssetName[6..]));
    private static string Text(List<AvailableTechnology> offers) => Text(offers.Select(offer => offer.Technology));

    private sealed class OtherUnitPreset : BaseUnitPreset;

    private sealed class TrainingTechnology : ABuildUnitTechnologyPreset
    {
        public BaseUnitPreset? Unit { get; set; }
        public override BaseUnitPreset? UnlockedUnitPreset => Unit;
    }
}
