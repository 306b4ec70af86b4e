/*
 * Triggers player orders that come twice, too late or out of turn, and checks that only the
 * permitted ones have an effect. A test lays out a small map with Play, sends orders through
 * Order, often two without a Settle between them, and then compares places, coins or recorded
 * events. Way prepares a move from the map as it is at that moment, so a prepared move can be
 * outdated by the time it is ordered.
 */
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>What players ask for too often, too late or in somebody else's turn does not happen, and nobody hears of it.</summary>
public class ActionGateTests : RealmFixture
{
    private static TechnologyPreset Tech(string name) => Assets.Load<TechnologyPreset>("Tech" + name)!;

    private void Order<T>(T action) where T : IPlayerActionEvent => Events.Trigger(action);

    private UnitCompoundMovePAEvent Way(BaseHexUnit unit, int x, int y)
    {
        // The search fails the test at once if there is no path, so a refused move later on cannot
        // be mistaken for a missing way.
        Assert.True(HexPathfinding.TryFindPath(unit, At(x, y), World, 1, false, out var path));
        return new(unit, path, unit.GetOwnerPlayer()!, DirectMoveByPlayer: true, Rotate: true);
    }

    [Fact]
    public void Two_attacks_in_one_frame_are_one_blow()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).Unit("Swordsman", 5, 4, 1).Unit("Axeman", 5, 5, 2));
        var (soldier, enemy, blows) = (UnitAt(5, 4), UnitAt(5, 5), Watch<UnitAttackedEvent>());
        // Without this the enemy could strike back, and its blow would be recorded beside the
        // soldier's.
        enemy.BaseData.RetaliatePoints = 0;
        Order(new UnitAttackPAEvent(soldier, enemy, Human, ReplaceDefeatedUnit: true));
        Order(new UnitAttackPAEvent(soldier, enemy, Human, ReplaceDefeatedUnit: true));
        Settle();
        Assert.Single(blows);
    }

    [Fact]
    public void Of_two_units_on_their_way_to_one_place_the_first_gets_it()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).Unit("Swordsman", 5, 3, 1).Unit("Bowman", 5, 5, 1));
        var (soldier, archer) = (UnitAt(5, 3), UnitAt(5, 5));
        // The path is sought while the goal is still free. It is ordered only after the soldier
        // has been sent to the same cell.
        var late = Way(archer, 5, 4);
        Order(Way(soldier, 5, 4));
        Order(late);
        Settle();
        Assert.Equal((At(5, 4), At(5, 5)), (soldier.ContainerLocation, archer.ContainerLocation));
        // The refused archer has lost nothing and can still be sent elsewhere this turn.
        Assert.True(archer.MovementPoints > Fixed64.Zero);
    }

    [Fact]
    public void A_way_ends_before_somebody_who_has_come_there_meanwhile()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).Unit("Scout", 5, 4, 1));
        var scout = UnitAt(5, 4);
        Order(Way(scout, 5, 6));
        // The scout has its order already. When it enters the cell halfway, a rival appears on its
        // goal, so the rest of the path has to be checked during the walk.
        Events.Register<UnitEnteredCellEvent>(step =>
        {
            if (step.Cell == At(5, 5))
                World.CreateNewUnit(Larkmere.Tests.World.GeneratedMatch.Unit("Axeman"), At(5, 6), Rival, Direction.S);
        });
        Settle();
        Assert.Same(At(5, 5), scout.ContainerLocation);
    }

    [Fact]
    public void Nobody_goes_where_he_cannot_stay()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).Unit("Swordsman", 5, 3, 1).Unit("Bowman", 5, 4, 1));
        Order(Way(UnitAt(5, 3), 5, 4));
        // The path onto the friend's cell is found, so it is the order that is refused, and no map
        // event begins.
        Assert.False(World.MapSequencer.IsMapEventPlaying);
    }

    [Fact]
    public void What_lies_on_the_land_is_gathered_once()
    {
        Play(new PlainMap().City(3, 4, 1).City(10, 4, 2).Thing("ObjectBerries", 3, 3));
        var coins = Coins;
        Order(new UseTechnologyOnCellPAEvent(Tech("GatherBerries"), At(3, 3), null, 1));
        // Read between the two orders, without a Settle, so the price must be taken at once. A
        // second payment or a second inhabitant would break the comparison below.
        var price = coins - Coins;
        Order(new UseTechnologyOnCellPAEvent(Tech("GatherBerries"), At(3, 3), null, 1));
        Settle();
        Assert.Equal((coins - price, 1), (Coins, CityAt(3, 4).TotalPopulation));
    }

    [Fact]
    public void In_a_rivals_turn_nobody_hears_of_an_order()
    {
        Play(new PlainMap().City(3, 4, 1).City(10, 4, 2).Unit("Swordsman", 5, 4, 1).Unit("Axeman", 5, 5, 2).Thing("ObjectBerries", 3, 3));
        var soldier = UnitAt(5, 4);
        IPlayerActionEvent[] orders =
        [
            Way(soldier, 5, 3),
            new UnitAttackPAEvent(soldier, UnitAt(5, 5), Human, ReplaceDefeatedUnit: true),
            new UnitEnteredDefensiveStanceEvent(soldier),
            new UseTechnologyOnCellPAEvent(Tech("GatherBerries"), At(3, 3), null, 1),
            new UseTechnologyOnCellPAEvent(Tech("TrainWarrior"), At(3, 4), CityAt(3, 4), 1),
            new UnlockResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchHarvest")!),
            new EndTurnPAEvent(1),
        ];
        // In the player's own turn nothing stands against these orders. Their silence after
        // EndTurn is therefore owed to the turn and not to some other fault in them.
        Assert.All(orders, order => Assert.Null(Rules.Gate.FindObstacle(order)));
        EndTurn();
        var heard = Watch<IPlayerActionEvent>();
        foreach (var order in orders)
            Events.Trigger((dynamic)order);
        Settle();
        Assert.Empty(heard);
        Assert.Equal(2, World.CurrentPlayerNumber);
    }

    [Fact]
    public void A_turn_ends_once()
    {
        Play(new PlainMap().City(3, 4, 1).City(10, 4, 2));
        Order(new EndTurnPAEvent(1));
        Order(new EndTurnPAEvent(1));
        Settle();
        // With two players, a second ending that counted would pass the turn on from player 2.
        Assert.Equal(2, World.CurrentPlayerNumber);
    }
}
