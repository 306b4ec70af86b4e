/*
 * Lets cities grow, claim land, change hands and join up on small maps, and checks owner, level,
 * land, score and treasury afterwards. Maps are written as City(x, y, owner), where owner 0 is a
 * village that belongs to nobody. Feed drives growth through the same event as the game; captures
 * go through Do as player orders, except where the capture rule is called directly. Taking a city
 * needs a unit that has stood in it since an earlier turn, which is why EndRound comes between
 * Walk and the capture.
 */
using Engine.Rendering;
using UI.LevelUI.Events;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Cities grow, are besieged and fall.</summary>
public class CityRuleTests : RealmFixture
{
    private static ABaseIngameReward Reward(string name) => Assets.Load<ABaseIngameReward>("Reward" + name)!;

    private void Feed(HexCity city, int amount)
    {
        // The city is also named as the place the inhabitants come from, so they have no way to
        // travel from elsewhere.
        World.MapEventAggregator.Trigger(new AddPopulationToCityEvent(city, amount, city, null));
        Settle();
    }

    /// <summary>The only one that is left of it, on its place.</summary>
    private string ShownModel(HexCity city)
    {
        Host.Step();
        var model = city.Graphic!.ModelTransform!;
        Assert.Equal(city.BaseCell.Transform.Position, model.Position);
        List<MeshFilter> meshes = [];
        World.WorldGraphics.CitiesParentTransform!.GetAllBelow(meshes);
        // Meshes within one unit of the model, height left aside, are replaced by their parent and
        // the others by null, which OfType drops. One distinct parent means that no model of an
        // earlier level was left behind.
        Assert.Single(meshes.Select(mesh => Vector3.Distance(mesh.Transform.Position with { Y = 0 }, model.Position with { Y = 0 }) < 1 ? mesh.Transform.Parent : null).OfType<Transform>().Distinct());
        return model.SceneObject.Name;
    }

    [Fact]
    public void A_city_grows_by_inhabitants_and_its_owner_chooses_what_the_new_level_brings()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        var city = CityAt(3, 4);
        // This is the answer that the choice will get, so it must be set before the city is fed.
        Game.CityReward = Reward("Coins40");
        var coins = Coins;
        Feed(city, 1);
        Assert.Equal((0, 1, 0), (city.Level, city.PopulationProgress, Game.CityChoices));

        Feed(city, 3);
        // One and three make 4 inhabitants. The first level uses up 2 of them, and the other 2
        // count towards the next level.
        Assert.Equal((1, 2, 4, 1), (city.Level, city.PopulationProgress, city.TotalPopulation, Game.CityChoices));
        Assert.False(city.LvlUpBonusAvailable);
        Assert.Equal(coins + 40, Coins);
        Assert.Equal("CityVale2", ShownModel(city));
    }

    [Fact]
    public void Inhabitants_whose_way_is_skipped_arrive_all_the_same()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        // These inhabitants come from the other city and are still on their way when the playing
        // sequences are cut short. The count must not depend on that show being played to its end.
        World.MapEventAggregator.Trigger(new AddPopulationToCityEvent(CityAt(3, 4), 1, CityAt(9, 4), null));
        Host.Step();
        World.MapSequencer.GetMapEventTrack()?.CompleteOnlyPlayingSequences();
        Settle();
        Assert.Equal(1, CityAt(3, 4).PopulationProgress);
    }

    [Fact]
    public void What_was_to_be_shown_waits_for_the_new_level_and_for_the_choice()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2).Unit("Swordsman", 5, 4, 1));
        var (city, soldier) = (CityAt(3, 4), UnitAt(5, 4));
        List<(string, int, int)> story = [];
        World.MapEventAggregator.Register<ToggleCityLvlUpBonusUIEvent>(choice => Tell(choice.Enable ? "asked" : "chosen"));
        // Two inhabitants are just enough for level 1, so one question is to be expected.
        World.MapEventAggregator.Trigger(new AddPopulationToCityEvent(city, 2, city, null));
        Assert.True(HexPathfinding.TryFindPath(soldier, At(5, 5), World, 1, false, out var path));
        World.MapEventAggregator.Trigger(new UnitCompoundMovePAEvent(soldier, path, Human, DirectMoveByPlayer: true, Rotate: true));
        World.MapSequencer.AppendMapEvent(() => Tell("moved"));
        Settle();
        // The level is already 1 when the question comes, while the soldier still stands at y 4.
        // He moves on to 5 only after the choice.
        Assert.Equal([("asked", 1, 4), ("chosen", 1, 4), ("moved", 1, 5)], story);

        // Level and place are read at the moment of the call, so the story holds what was true
        // then and not the final state.
        void Tell(string what) => story.Add((what, city.Level, ((HexCell)soldier.ContainerLocation!).OffsetCoord.y));
    }

    [Fact]
    public void A_rival_is_not_asked_and_keeps_its_bonus_for_later()
    {
        Play(new PlainMap().City(3, 4, 1).City(9, 4, 2));
        var city = CityAt(9, 4);
        Feed(city, 5);
        // Five inhabitants pay for two levels, 2 for the first and 3 for the second, and leave no
        // progress over.
        Assert.Equal((2, 0, 0), (city.Level, city.PopulationProgress, Game.CityChoices));
        Assert.True(city.LvlUpBonusAvailable);
    }

    [Fact]
    public void More_land_is_the_next_ring_as_far_as_it_is_free()
    {
        Play(new PlainMap().City(3, 4, 1).City(6, 4, 2));
        var (city, rival) = (CityAt(3, 4), CityAt(6, 4));
        // Both sizes are taken before the reward, since the rival's land must come out of it
        // unchanged.
        var (land, rivalLand) = (city.GetCityLandCells<HexCell>(), rival.GetCityLandCells<HexCell>().Count);
        // The city's own cell and its six neighbours.
        Assert.Equal(7, land.Count);
        Reward("Land").ApplyReward(Human, city, null);

        var ring = city.GetCityLandCells<HexCell>().Except(land).ToList();
        Assert.All(ring, cell => Assert.Equal(2, cell.GetCellDistance(city.BaseCell)));
        // A full second ring on a hex map has twelve cells. The rival, three columns away, already
        // holds some of them, so at most 11 can be gained.
        Assert.InRange(ring.Count, 6, 11);
        Assert.Equal(rivalLand, rival.GetCityLandCells<HexCell>().Count);
    }

    [Fact]
    public void A_village_that_was_held_over_night_makes_room_for_a_city_of_the_conqueror()
    {
        Play(new PlainMap().City(2, 4, 1).City(10, 4, 2).City(6, 4, 0).Unit("Swordsman", 5, 4, 1));
        var soldier = UnitAt(5, 4);
        EndRound();
        Walk(soldier, 6, 4);
        var village = CityAt(6, 4);
        Assert.Equal(World.TurnNumber, village.SiegeTurn);
        // The siege began this turn, so the order is refused and the same village stays in its
        // place.
        Do(new CaptureCityByUnitPAEvent(soldier));
        Assert.Same(village, CityAt(6, 4));

        EndRound();
        Assert.True(Rules.CanCaptureCity(soldier));
        var captures = Watch<CityCapturedEvent>();
        Do(new CaptureCityByUnitPAEvent(soldier));
        // Looked up anew, because the conquest puts a city of the conqueror where the village was.
        // The event must carry this new one.
        var city = CityAt(6, 4);
        Assert.Equal(Human, city.GetOwnerPlayer());
        Assert.Equal(("CityVale", 7, 1, 0), (city.CityPreset.AssetName, city.GetCityLandCells<HexCell>().Count, Human.ResearchTree.CostIncrement, soldier.ActionPoints));
        Assert.Same(city, Assert.Single(captures).City);
        Assert.Equal(60, Human.Score.GetScore("VlgCap"));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void A_city_can_be_handed_over_at_once(int owner)
    {
        Play(new PlainMap().City(2, 4, 1).City(10, 4, 2).City(6, 4, owner).Unit("Swordsman", 6, 4, 1).Unit("Axeman", 10, 4, 2));
        var soldier = UnitAt(6, 4);
        // Given by hand, so that the 0 at the end shows that the capture costs an action.
        soldier.BaseData.ActionPoints = 1;
        // Calls the capture itself and not the player order, so no night has to pass first. It
        // must work for a village and for a rival's city alike.
        Rules.CityCapture.CaptureCity(soldier);
        Settle();
        Assert.Equal((Human, "CityVale", 7, 0), (CityAt(6, 4).GetOwnerPlayer(), CityAt(6, 4).CityPreset.AssetName, CityAt(6, 4).GetCityLandCells<HexCell>().Count, soldier.ActionPoints));
        // The rival's unit stands in his other city and must survive the loss of this one.
        Assert.Single(World.GetUnits(2, null));
    }

    [Fact]
    public void A_scout_takes_no_city_though_a_soldier_has_besieged_it()
    {
        Play(new PlainMap().City(2, 4, 1).City(10, 4, 2).Unit("Scout", 10, 5, 1));
        EndRound();
        var scout = UnitAt(10, 5);
        Walk(scout, 10, 4);
        // The siege is dated back by hand to turn 0, so waiting is no longer an obstacle and only
        // the kind of unit can be the reason for the refusal.
        CityAt(10, 4).SetSiegeTurn(0, notify: true);
        Assert.False(Rules.CanCaptureCity(scout));
        Do(new CaptureCityByUnitPAEvent(scout));
        Assert.Equal(Rival, CityAt(10, 4).GetOwnerPlayer());
    }

    [Fact]
    public void A_fallen_capital_takes_its_units_along_and_another_city_follows()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 3, 2).City(9, 6, 2).Unit("Swordsman", 8, 4, 1).Unit("Axeman", 11, 3, 2));
        var (soldier, capital, other) = (UnitAt(8, 4), CityAt(9, 3), CityAt(9, 6));
        Assert.True(capital.IsCapital);
        EndRound();
        Walk(soldier, 9, 3);
        EndRound();
        Do(new CaptureCityByUnitPAEvent(soldier));

        Assert.Same(capital, CityAt(9, 3));
        // Unlike the village, the capital remains the same object. It gets a new owner, and a
        // siege turn of -1 says that nobody besieges it.
        Assert.Equal((Human, -1, false), (capital.GetOwnerPlayer(), capital.SiegeTurn, capital.IsCapital));
        Assert.Equal("CityVale", capital.CityPreset.AssetName);
        Assert.True(other.IsCapital);
        // The rival's unit at (11, 3) is gone with the capital, though he still has a city and is
        // not defeated.
        Assert.Equal([soldier], World.Units);
        Assert.Equal(100, Human.Score.GetScore("CityCapt"));
        Assert.False(Rival.Data.IsDefeated);
    }

    /// <summary>By a road, or by ports over any water. Ports feed their own city as well.</summary>
    [Theory]
    [InlineData("ObjectRoad", "TerrainPlain", "TerrainPlain")]
    [InlineData("BuildingPort", "TerrainShallows", "TerrainShallows")]
    [InlineData("BuildingPort", "TerrainShallows", "TerrainDeep")]
    public void Cities_that_are_joined_feed_each_other_once(string building, string shore, string between)
    {
        Play(new PlainMap().City(3, 4, 1).City(7, 4, 1).City(11, 4, 2).Terrain(shore, 4, 4).Terrain(between, 5, 4).Terrain(shore, 6, 4));
        // A road has to cover the middle cell as well, while ports bridge the water between them.
        if (building == "ObjectRoad")
            Build(5);
        Build(4);
        // Measured with one end built, so a port's own gift to its city is already in it. The
        // second city gets the same from its port, and the link then adds 1 to both.
        var alone = CityAt(3, 4).TotalPopulation;
        Build(6);
        Assert.Equal((alone + 1, alone + 1), (CityAt(3, 4).TotalPopulation, CityAt(7, 4).TotalPopulation));
        // A further round must not pay for the same link again.
        EndRound();
        Assert.Equal((alone + 1, alone + 1), (CityAt(3, 4).TotalPopulation, CityAt(7, 4).TotalPopulation));

        void Build(int x)
        {
            World.CreateNewBuildableMapObject(Assets.Load<ABuildablePreset>(building)!, At(x, 4), World, null, Direction.N, null);
            Settle();
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_steward_has_not_taken_the_player_chooses_in_his_next_turn_by_hand(bool isByHand)
    {
        Play(new PlainMap().City(3, 4, 1).City(7, 4, 1).City(11, 4, 2));
        CityAt(3, 4).LvlUpBonusAvailable = CityAt(7, 4).LvlUpBonusAvailable = true;
        if (!isByHand)
            Rules.OnNextTurnStarted += _ => Rules.GameState = new AITurnState(Rules);
        EndRound();
        // By hand both cities ask and their bonus is used up. Under the steward nobody is asked,
        // and the bonus stays for later.
        Assert.Equal((isByHand ? 2 : 0, !isByHand), (Game.CityChoices, CityAt(3, 4).LvlUpBonusAvailable));
    }
}
