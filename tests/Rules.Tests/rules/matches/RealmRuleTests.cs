/*
 * Checks the rules by which a player spends coins and what he gets for them: units, researches,
 * buildings, food and boats. Each test lays out a small map with Play, acts as player 1 through
 * Use, Learn or an event of its own, and compares coins, scores and watched events with fixed
 * numbers. Many actions are sent twice or too early on purpose, since a refused action must
 * neither cost anything nor raise an event. The numbers come from the game's presets, so a change
 * of prices there shows up here.
 */
using Larkmere.Tests.World;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Players research, train, build and gather.</summary>
public class RealmRuleTests : RealmFixture
{
    private static TechnologyPreset Tech(string name) => Assets.Load<TechnologyPreset>("Tech" + name)!;

    /// <summary>
    /// Acts for player 1 whatever the owner is; the owner is given when a city has to train the
    /// unit.
    /// </summary>
    private void Use(string technology, int x, int y, IOwnerEntity? owner = null) => Do(new UseTechnologyOnCellPAEvent(Tech(technology), At(x, y), owner, 1));
    private void Learn(string research) => Do(new UnlockResearchPAEvent(Human, Assets.Load<ResearchPreset>("Research" + research)!));

    [Fact]
    public void A_city_trains_units_until_it_is_full()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        var (city, coins) = (CityAt(3, 4), Coins);
        Use("TrainWarrior", 3, 4, city);
        var soldier = UnitAt(3, 4);
        // A warrior costs 16 coins and arrives without action or movement points, so he can do
        // nothing before the next round.
        Assert.Equal((coins - 16, 0, city), (Coins, soldier.ActionPoints, soldier.Owner));
        Assert.Equal(Fixed64.Zero, soldier.MovementPoints);
        Assert.Equal(10, Human.Score.GetScore("UnitTrain"));

        // The first warrior still stands on the city's cell, so the second order is refused and
        // costs nothing.
        Use("TrainWarrior", 3, 4, city);
        Assert.Equal(coins - 16, Coins);
        EndRound();
        Assert.True(soldier.ActionPoints > 0);
        while (city.CanSpawnUnitOnFreeCell())
        {
            // Each warrior clears the city for the next one. The count includes him, so the first
            // goes to 2,5, the second to 3,5 and so on, which gives each a cell of his own.
            Walk(UnitAt(3, 4), 1 + city.TotalOwnedUnits, 5);
            Use("TrainWarrior", 3, 4, city);
            EndRound();
        }
        Assert.Equal(city.GetUnitCap(), city.TotalOwnedUnits);
    }

    [Fact]
    public void A_new_unit_faces_the_archer_that_could_shoot_it()
    {
        // North is the side of the greater y: the archer at 3,6 stands two cells north of the city
        // at 3,4.
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Unit("Bowman", 3, 6, 2));
        Use("TrainWarrior", 3, 4, CityAt(3, 4));
        Assert.Equal(Direction.N, UnitAt(3, 4).HexData.HexUnitPersistentData.Direction);
    }

    [Fact]
    public void A_new_unit_knows_at_once_that_its_city_stands_on_a_hill()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Terrain("TerrainHills", 3, 4));
        // Both researches come before the training, and the bonus is read without a turn in
        // between: it has to be there from the start.
        Learn("Drill");
        Learn("Banners");
        Use("TrainWarrior", 3, 4, CityAt(3, 4));
        Assert.Equal(2, Assert.Single(UnitAt(3, 4).Bonuses).UnitBonusStats!.Defense);
    }

    [Fact]
    public void A_research_is_paid_once_and_opens_what_follows()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        var (coins, unlocked) = (Coins, Watch<ResearchUnlockedEvent>());
        // Prospecting is refused while Hunting is unknown. Hunting then costs 10, and asking for
        // it again costs nothing: 10 coins, one event, 50 points. After that Prospecting works for
        // 16 more, which makes 26 coins and two events.
        Learn("Prospecting");
        Learn("Hunting");
        Learn("Hunting");
        Assert.Equal((coins - 10, 1, 50), (Coins, unlocked.Count, Human.Score.GetScore("RschUnl")));
        Learn("Prospecting");
        Assert.Equal((coins - 26, 2), (Coins, unlocked.Count));
        Assert.True(Human.GetAllowUnitMovementMaskFor(GeneratedMatch.Unit("Swordsman")).HasFlag(TerrainTag.Mountains), "Mountain paths are known");

        // With an empty wallet the paid way is refused and the count stays at 2. The free way
        // unlocks the same research and makes it 3.
        Human.Wallet.SetCurrency(Match.MainCurrency, 0, DirtyFlag.Manual);
        Learn("Harvest");
        Assert.Equal(2, unlocked.Count);
        Do(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchHarvest")!));
        Assert.Equal(3, unlocked.Count);
    }

    [Fact]
    public void Berries_feed_the_city_and_are_gone()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Thing("ObjectBerries", 3, 3));
        var (city, coins) = (CityAt(3, 4), Coins);
        Use("GatherBerries", 3, 3);
        Assert.Equal((coins - 4, 1), (Coins, city.PopulationProgress));
        Assert.DoesNotContain("_Res", At(3, 3).AllTags);
    }

    [Fact]
    public void A_farm_takes_the_place_of_the_grain_and_belongs_to_the_city()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Thing("ObjectGrain", 3, 3));
        var (city, buildings) = (CityAt(3, 4), Watch<PlayerCreatedNewBuildingEvent>());
        // Without Harvest the farm is refused and no building is reported.
        Use("Farm", 3, 3);
        Assert.Empty(buildings);
        Learn("Harvest");
        // Read after the research, so that the difference of 12 is the price of the farm alone.
        var coins = Coins;
        Use("Farm", 3, 3);
        Assert.Equal(coins - 12, Coins);
        Assert.Equal((false, true, 1), (buildings[0].IsUpgrade, buildings[0].IsLocalPlayer, buildings.Count));
        Assert.DoesNotContain(At(3, 3).MapEntityContainer!.GetMapEntities<IMapObject>([]), thing => thing.PersistentData.MapObjectPreset?.AssetName == "ObjectGrain");
        Assert.True(city.TotalPopulation > 0);
        Assert.True(city.IsOwningEntityWithBuildablePreset(Assets.Load<ABuildablePreset>("BuildingFarm")!));
    }

    [Fact]
    public void Whoever_ends_up_in_the_water_takes_to_his_own_kind_of_boat_if_his_people_knows_boats()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Unit("Sailor", 3, 7, 1).Terrain("TerrainShallows", 3, 8));
        var sailor = UnitAt(3, 7);
        // The same order is given three times: without the researches it is ignored, then it puts
        // the sailor into a boat, and once he is aboard it must not change anything.
        void Board() => Do(new UnitEmbarkEvent(sailor, At(3, 8), Human, DirectMoveByPlayer: false, SpeedMultiplier: 1, Rotate: true));

        Board();
        Assert.Same(sailor, UnitAt(3, 7));
        Learn("Fishing");
        Learn("Seafaring");
        Board();
        Board();
        var boat = Assert.IsType<ShipHexUnit>(UnitAt(3, 8));
        // A Sailor gets the Longboat, and it carries the very same unit rather than a new one.
        Assert.Equal(("UnitShipLongboat", sailor), (boat.PresetName, boat.TransportedUnit));
        Assert.False(At(3, 7).IsTaken);
    }

    [Fact]
    public void The_button_lights_up_while_something_is_worth_doing()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Thing("ObjectBerries", 3, 3));
        var answers = Watch<ToggleActionAvailableEvent>();
        void Ask() => World.MapEventAggregator.Trigger(new LocalPlayerUpdateActionsEvent(false));

        Ask();
        // Gathering berries costs 4 coins, so 4 are just enough and 3 are not. The trained eye is
        // on the last two answers: true, then false.
        Human.Wallet.SetCurrency(Match.MainCurrency, 4, DirtyFlag.Manual);
        Ask();
        Human.Wallet.SetCurrency(Match.MainCurrency, 3, DirtyFlag.Manual);
        Ask();
        Assert.Equal([true, true, false], answers.Select(answer => answer.ActionAvailable));
        EndTurn();
        answers.Clear();
        // The human's turn is over by now, so the question gets no answer at all, not even a false
        // one.
        Ask();
        Assert.Empty(answers);
    }

    [Fact]
    public void A_turn_is_done_when_all_who_are_left_keep_guard()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Unit("Swordsman", 5, 4, 1));
        // Without coins nothing can be bought, so the swordsman alone decides the answer: true
        // while he is free to act, false once he keeps guard.
        Human.Wallet.SetCurrency(Match.MainCurrency, 0, DirtyFlag.Manual);
        var answers = Watch<ToggleActionAvailableEvent>();
        World.MapEventAggregator.Trigger(new LocalPlayerUpdateActionsEvent(false));
        UnitAt(5, 4).BaseData.BaseUnitPersistentData.DefensiveStanceActive = true;
        World.MapEventAggregator.Trigger(new LocalPlayerUpdateActionsEvent(false));
        Assert.Equal([true, false], answers.Select(answer => answer.ActionAvailable));
    }
}
