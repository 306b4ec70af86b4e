/*
 * Checks how a computer player orders its tasks, weighs growth against cost and spends its coins.
 * The first two theories look at single calculations, with Errand as a task that is only sorted.
 * The others let a sub-brain act for player 1 through Think and read the outcome from the world:
 * units, buildings, coins and, by way of Known, unlocked research.
 */
using Larkmere.Tests.Rules;
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.AI;

/// <summary>What computer players do with their coins, and in which order.</summary>
public class TaskTests : ThinkingFixture
{
    /// <summary>
    /// ToString gives back the notation of the test rows, such as 10!, so that a whole list can be
    /// compared as one text. Execute throws, because sorting must not run a task.
    /// </summary>
    private sealed class Errand(int importance, bool hasPriority) : AITask(importance, hasPriority)
    {
        public override bool IsValid(AGameStateController gameStateController) => true;
        public override IEnumerator Execute(AGameStateController gameStateController) => throw new NotSupportedException();
        public override string ToString() => $"{Importance}{(HasPriority ? "!" : "")}";
    }

    /// <summary>
    /// The order depends on arrival. A 3! that arrives after a plain 10 goes before it, yet a plain
    /// 20 that arrives after 10! goes before that, being more important. Equal tasks stand side by
    /// side.
    /// </summary>
    [Theory]
    [InlineData("5 9 7 7", "9 7 7 5")]
    [InlineData("10! 20", "20 10!")]
    [InlineData("10! 5!", "10! 5!")]
    [InlineData("10 3!", "3! 10")]
    public void Important_tasks_come_first_and_priority_counts_among_the_rest(string arrivals, string order)
    {
        List<Errand> tasks = [];
        foreach (var arrival in arrivals.Split(' '))
            AITask.AddTaskToOrderedList(tasks, new Errand(int.Parse(arrival.TrimEnd('!')), arrival.EndsWith('!')));
        Assert.Equal(order, string.Join(" ", tasks));
    }

    /// <summary>
    /// The rows fit 200 * growth / price: 3 for 10 coins gives 60, 5 gives 100, and 1 without a
    /// price gives 200, as if it cost 1. Berries on the cell take off 2. Growth of 6 exceeds the 5
    /// passed below, so the city levels up and 120 becomes 130; growth of exactly 5 does not.
    /// </summary>
    [Theory]
    [InlineData(3, 10, "Plain", 60, false)]
    [InlineData(3, 10, "ObjectBerries", 58, false)]
    [InlineData(6, 10, "Plain", 130, true)]
    [InlineData(5, 10, "Plain", 100, false)]
    [InlineData(1, null, "Plain", 200, false)]
    public void Growth_is_weighed_against_its_price(int growth, int? price, string thing, float score, bool levelsUp)
    {
        var map = new PlainMap().City(3, 4, 1).City(9, 4, 2);
        Play(thing == "Plain" ? map : map.Thing(thing, 3, 5));
        CurrencyAmountInt[]? cost = price is { } coins ? [new(Match.MainCurrency, coins)] : null;
        Assert.Equal((score, levelsUp), Part<StrategyCityTaskSubBrain>("GrowCities")
            .CalculateTechnologyUseScore(Assets.Load<OnCellTechnologyPreset>("TechFarm")!, At(3, 5), growth, 5, cost, Chance));
    }

    [Fact]
    public void A_turn_gathers_researches_and_trains_and_takes_what_the_city_offers()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Thing("ObjectBerries", 3, 5).Thing("ObjectBerries", 3, 3).Thing("ObjectGrain", 2, 4));
        Think(Part<StrategyCityTaskExecutionSubBrain>("SpendKeen").PlayCoroutine(Rules, 1, Chance));
        var city = CityAt(3, 4);
        // Gathering must have raised the level, and the bonus that comes with it must be taken in
        // the same turn, not left open.
        Assert.True(city.Level > 0);
        Assert.False(city.LvlUpBonusAvailable);
        Assert.NotNull(UnitAt(3, 4));
        Assert.Equal("ResearchHarvest", Known());
        // The cell held grain at the start, so a building there shows that the new research was
        // also put to use.
        Assert.NotNull(At(2, 4).GetMapEntityOnCell<IBuildableMapObject>());
    }

    [Fact]
    public void What_is_kept_back_is_not_spent()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Thing("ObjectBerries", 3, 5));
        // One coin makes the difference. With 12 coins 4 are spent and 8 remain; the same purchase
        // from 11 would leave 7, and nothing is bought.
        Human.Wallet.SetCurrency(new CurrencyAmountInt(Match.MainCurrency, 11), DirtyFlag.NoChange);
        Think(Part<StrategyCityTaskExecutionSubBrain>("SpendSteady").PlayCoroutine(Rules, 1, Chance));
        Assert.Equal(11, Coins);
        Human.Wallet.SetCurrency(new CurrencyAmountInt(Match.MainCurrency, 12), DirtyFlag.NoChange);
        Think(Part<StrategyCityTaskExecutionSubBrain>("SpendSteady").PlayCoroutine(Rules, 1, Chance));
        Assert.Equal(8, Coins);
    }

    [Fact]
    public void Whoever_has_nothing_left_to_explore_learns_to_sail_and_what_it_takes()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        var sail = Part<SailingPriorityResearchBrain>("SailKeen");
        // Three runs on one world, each lifting one obstacle: turn 2 is too early, in turn 3 a
        // single hidden cell still holds it back, and once that is revealed both researches are
        // learned in one go.
        World.TurnNumber = 2;
        Think(sail.PlayCoroutine(Rules, 1, Chance));
        Assert.Equal("", Known());
        World.TurnNumber = 3;
        At(12, 8).SetRevealedForPlayer(1, false);
        Think(sail.PlayCoroutine(Rules, 1, Chance));
        Assert.Equal("", Known());
        At(12, 8).SetRevealedForPlayer(1, true);
        Think(sail.PlayCoroutine(Rules, 1, Chance));
        Assert.Equal("ResearchFishing ResearchSeafaring", Known());
    }

    /// <summary>
    /// The names follow the order of ResearchItems, not the order of learning, and the expected
    /// texts rely on that.
    /// </summary>
    private string Known() => string.Join(" ", Human.ResearchTree.ResearchItems.Where(research => research.IsUnlocked).Select(research => research.Preset!.AssetName));
}
