/*
 * Sets up small fights on a hex map and checks whom a computer's unit strikes and where it ends
 * up. Fight runs PickFights for one unit and returns the targets in order; other tests run
 * HoldCities or DefendCities for all of player 1, or ask GetEnemyToAttack directly. Each test ends
 * a round after Play, before it looks up its units. Hit points are then set by hand to make one
 * choice clearly better than another.
 */
using Larkmere.Tests.Rules;
using Map.AI;
using Xunit;

namespace Larkmere.Tests.AI;

/// <summary>Whom a unit of a computer player attacks, and from where.</summary>
public class AttackTests : ThinkingFixture
{
    /// <summary>
    /// Each read builds a new map, so a test can add units without touching another's. The two
    /// cities lie away from the cells where the fights take place.
    /// </summary>
    private static PlainMap Field => new PlainMap().City(1, 1, 1).City(11, 7, 2);

    /// <summary>Answers whom it struck, in order.</summary>
    private List<ABaseUnit> Fight(BaseHexUnit unit, StrategyAttackOptions options = default, float stupidity = 0)
    {
        // The watch has to begin before the unit thinks, or its blows would go unrecorded. A
        // target struck twice appears twice in the result.
        var attacks = Watch<UnitAttackPAEvent>();
        var paths = new AttackLogicCachedPaths(4, useVisibilityCheck: true);
        // The paths are worked out from the cell where the unit stands now, so this must come
        // after all placing and before CommandUnit reads them.
        paths.UpdateCache((ABaseCell)unit.ContainerLocation!, unit, World);
        Think(Part<StrategyAttackLogic>("PickFights", stupidity).CommandUnit(unit, Rules, 1, options, Chance, paths));
        return attacks.ConvertAll(attack => attack.Target);
    }

    [Fact]
    public void It_goes_where_it_can_finish_the_weak()
    {
        Play(Field.Unit("Swordsman", 4, 4, 1).Unit("Axeman", 5, 4, 2).Unit("Axeman", 6, 3, 2));
        EndRound();
        var (unit, weak) = (UnitAt(4, 4), UnitAt(6, 3));
        // ChangeHitPointsBy takes a difference: from 10 hit points it would be 3 - 10 = -7, which
        // leaves 3 whatever the unit began with.
        weak.BaseData.ChangeHitPointsBy(3 - weak.BaseData.HitPoints, notify: false);
        Assert.Same(weak, Assert.Single(Fight(unit)));
        Assert.False(weak.Exists());
        // The swordsman ends on the cell of the one he has slain, past the healthy axeman who
        // stood right beside him.
        Assert.Equal(new Position2D(6, 3), ((HexCell)unit.ContainerLocation!).OffsetCoord);
    }

    [Theory]
    [InlineData("Catapult", false)]
    [InlineData("Swordsman", true)]
    public void It_also_attacks_from_where_it_stands(string kind, bool isHeldBack)
    {
        Play(Field.Unit(kind, 4, 4, 1).Unit("Axeman", 5, 4, 2));
        EndRound();
        var unit = UnitAt(4, 4);
        // With _DoNotMove the swordsman can only strike the neighbour he already touches. The
        // catapult is free to move, and both must have spent all action points afterwards.
        Assert.Single(Fight(unit, new StrategyAttackOptions { _DoNotMove = isHeldBack }));
        Assert.Equal(0, unit.ActionPoints);
    }

    /// <summary>
    /// Equal strength, 20 against 20, is worth a blow. With 2 against 20 the unit holds back, but
    /// with 2 against 1 it strikes, since the enemy is nearly dead.
    /// </summary>
    [Theory]
    [InlineData(20, 20, 1)]
    [InlineData(2, 20, 0)]
    [InlineData(2, 1, 1)]
    public void Nobody_throws_himself_away(int ownHitPoints, int hitPoints, int blows)
    {
        Play(Field.Unit("Swordsman", 4, 4, 1).Unit("Axeman", 5, 4, 2));
        EndRound();
        UnitAt(4, 4).BaseData.SetHitPoints(ownHitPoints, notify: false);
        UnitAt(5, 4).BaseData.SetHitPoints(hitPoints, notify: false);
        foreach (var cell in World.Cells)
            cell.SetRevealedForPlayer(2, true);
        Assert.Equal(blows, Fight(UnitAt(4, 4)).Count);
    }

    /// <summary>Whoever holds it, and whoever takes it in his next turn.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(0)]
    public void A_city_is_not_left_for_a_fight(int owner)
    {
        Play(Field.City(4, 4, owner).Unit("Swordsman", 4, 4, 1).Unit("Axeman", 5, 4, 2).Unit("Axeman", 6, 3, 2));
        EndRound();
        var unit = UnitAt(4, 4);
        // Both enemies are left with 1 hit point to make leaving as tempting as possible. Exactly
        // one is struck, and the unit must still stand in the city, although a victor may
        // otherwise move onto the cell of the slain.
        UnitAt(5, 4).BaseData.SetHitPoints(1, notify: false);
        UnitAt(6, 3).BaseData.SetHitPoints(1, notify: false);
        Assert.Single(Fight(unit));
        Assert.Same(unit, UnitAt(4, 4));
    }

    [Fact]
    public void Archers_keep_out_of_reach()
    {
        Play(Field.Unit("Bowman", 4, 4, 1).Unit("Axeman", 6, 4, 2));
        EndRound();
        var (unit, enemy) = (UnitAt(4, 4), UnitAt(6, 4));
        Assert.Single(Fight(unit));
        // The bowman begins two cells from the axeman and must still be two cells away after his
        // shot.
        Assert.Equal(2, ((HexCell)unit.ContainerLocation!).GetCellDistance((HexCell)enemy.ContainerLocation!));
    }

    [Fact]
    public void It_leaves_alone_whom_it_cannot_see_or_reach()
    {
        Play(Field.Unit("Swordsman", 4, 4, 1).Unit("Axeman", 6, 4, 2).Unit("Axeman", 9, 4, 2));
        EndRound();
        // The axeman at (6, 4) is near enough but now hidden from player 1; the one at (9, 4) is
        // left visible but stands too far off.
        At(6, 4).SetRevealedForPlayer(1, false);
        Assert.Empty(Fight(UnitAt(4, 4)));
    }

    [Fact]
    public void Simple_computers_choose_by_their_wishes_and_stop_at_an_absolute_one()
    {
        Play(Field.Unit("Swordsman", 4, 4, 1).Unit("Axeman", 5, 4, 2).Unit("Axeman", 4, 5, 2).Unit("Axeman", 4, 3, 2));
        EndRound();
        List<ABaseUnit> enemies = [UnitAt(5, 4), UnitAt(4, 5), UnitAt(4, 3)];
        // Only the enemies at index 1 and 2 are brought down to 2 hit points; the first stays
        // healthy.
        foreach (var weak in enemies.Skip(1))
            weak.BaseData.ChangeHitPointsBy(2 - weak.BaseData.HitPoints, notify: false);
        PriorityEntry[] wishes = [new() { _UnitPriority = Assets.Load<AEnemyUnitPriority>("AimKill")!, _PriorityValue = 1, _IsAbsolutePriority = true }];
        // The answer is an index into enemies. Both weak ones fit the wish, and since it is
        // absolute the search stops at the first of them, index 1.
        Assert.Equal(1, UnitAISharedMethods.GetEnemyToAttack(UnitAt(4, 4), enemies, wishes, Chance, null));
        wishes[0]._PriorityValue = 0;
        // With a value of 0 the wish no longer decides, so any of the three may be chosen and only
        // the range can be checked.
        Assert.InRange(UnitAISharedMethods.GetEnemyToAttack(UnitAt(4, 4), enemies, wishes, Chance, null), 0, 2);
    }

    [Fact]
    public void Whoever_stands_in_a_city_to_take_it_is_struck_first()
    {
        Play(Field.City(4, 4, 1).Unit("Axeman", 4, 4, 2).Unit("Axeman", 7, 4, 2).Unit("Swordsman", 6, 4, 1).Unit("Swordsman", 3, 3, 1));
        EndRound();
        var (guest, other) = (UnitAt(4, 4), UnitAt(7, 4));
        // The other axeman is made an easy kill right beside one swordsman. Both swordsmen must
        // still strike the guest in the city, and the easy one survives.
        other.BaseData.SetHitPoints(1, notify: false);
        var attacks = Watch<UnitAttackPAEvent>();
        Think(Part<HoldCitiesSubBrain>("HoldCities").PlayCoroutine(Rules, 1, Chance));
        Assert.Equal([guest, guest], attacks.ConvertAll(attack => attack.Target));
        Assert.True(other.Exists());
    }

    /// <summary>
    /// The city is at column 4. An enemy three columns away puts it in danger and the shieldbearer
    /// steps in, not the swordsman; at five columns the city stays empty.
    /// </summary>
    [Theory]
    [InlineData(7, true)]
    [InlineData(9, false)]
    public void A_soldier_steps_into_the_open_city_that_is_in_danger(int enemy, bool isGuarded)
    {
        Play(Field.City(4, 4, 1).Unit("Axeman", enemy, 4, 2).Unit("Swordsman", 3, 3, 1).Unit("Shieldbearer", 3, 5, 1));
        EndRound();
        var shield = UnitAt(3, 5);
        Think(Part<HoldCitiesSubBrain>("HoldCities").PlayCoroutine(Rules, 1, Chance));
        Assert.Same(isGuarded ? shield : null, At(4, 4).GetMapEntityOnCell<ABaseUnit>());
    }

    [Fact]
    public void A_threatened_city_gets_a_defender_and_its_guard_goes_out_to_fight()
    {
        Play(new PlainMap().City(2, 4, 1).City(11, 4, 2).Unit("Swordsman", 2, 4, 1).Unit("Axeman", 4, 5, 2));
        EndRound();
        EndRound();
        // Kept by reference, because another unit will stand on this cell later. Player 1 owns no
        // other unit, so whoever is found there afterwards must have been made during the turn.
        var guard = UnitAt(2, 4);
        Think(Part<DefendCitySubBrain>("DefendCities").PlayCoroutine(Rules, 1, Chance));
        Assert.NotSame(guard, UnitAt(2, 4));
        Assert.Same(Human, UnitAt(2, 4).GetOwnerPlayer());
        Assert.Equal(0, guard.ActionPoints);
    }
}
