/*
 * Plays whole fights inside a running match, from the player's order to the rewards, deaths and
 * moves that follow. The fixture has already started the match and found a row of four free
 * plains, where place 0 is the southernmost and each next place lies one cell north. Attack
 * triggers the order and waits until everything has settled; tests that step in halfway trigger
 * the event themselves. Watch has to come before the attack to catch its events. Two small classes
 * at the end run every test on revealed and on hidden cells, and both must give the same results.
 */
using Map.Rules;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Fights from the wish to the last thing that follows, seen and hidden.</summary>
public abstract class FightTests(bool isHidden) : FightFixture(isHidden)
{
    [Fact]
    public void A_unit_that_survives_strikes_back_once()
    {
        var blows = Watch<UnitAttackedEvent>();
        var ends = Watch<UnitAttackEndedEvent>();
        var (attacker, target) = (Put("Swordsman", 0, Human), Put("Shieldbearer", 1, Rival));

        Attack(attacker, target);

        // The order matters: the attacker's blow comes first and the answer second.
        Assert.Equal([attacker, target], blows.Select(blow => blow.Attacker));
        Assert.Equal([false, true], ends.Select(end => end.IsRetaliate));
        Assert.True(attacker.BaseData.HitPoints < 20 && target.BaseData.HitPoints < 26);
        // The attack has used up the attacker's action points and the answer the target's point
        // for striking back.
        Assert.Equal((0, 0), (attacker.ActionPoints, target.BaseData.RetaliatePoints));
        Assert.Equal((Direction.N, Direction.S), (attacker.PersistentData.Direction, target.PersistentData.Direction));
    }

    [Fact]
    public void Nobody_strikes_back_at_what_comes_from_behind()
    {
        var blows = Watch<UnitAttackedEvent>();
        var (attacker, target) = (Put("Swordsman", 0, Human), Put("Shieldbearer", 1, Rival));
        // Facing north, the target turns its back to the attacker on the cell south of it. The
        // blow is critical, and the target does not even turn round.
        target.PersistentData.Direction = Direction.N;

        Attack(attacker, target);

        Assert.True(Assert.Single(blows).Critical);
        Assert.Equal(Direction.N, target.PersistentData.Direction);
    }

    [Fact]
    public void Whoever_kills_is_rewarded_and_takes_the_place()
    {
        var (attacker, target) = (Put("Swordsman", 0, Human), Put("Axeman", 1, Rival, hitPoints: 1));
        var score = Human.GetTotalScore();

        Attack(attacker, target);

        Assert.False(target.Exists());
        Assert.DoesNotContain(target, World.Units);
        // The order allows the attacker to replace a defeated unit, so it moves from place 0 to 1.
        Assert.Equal((1, Row[1]), (attacker.BaseData.KillCount, attacker.ContainerLocation));
        Assert.True(Human.GetTotalScore() > score);
    }

    [Fact]
    public void An_animal_pays_whoever_kills_it()
    {
        var (attacker, wolf) = (Put("Bowman", 0, Human), Put("Wolf", 2, World.Players[0], hitPoints: 1));
        var coins = Coins;
        Attack(attacker, wolf);
        // The wolf brings 8 coins. The Bowman has killed from two cells away and stays where it
        // is, although the order allows it to move up.
        Assert.Equal((coins + 8, Row[0]), (Coins, attacker.ContainerLocation));
    }

    [Fact]
    public void An_attacker_may_fall_to_the_blow_back()
    {
        var (attacker, target) = (Put("Swordsman", 0, Human, hitPoints: 1), Put("Shieldbearer", 1, Rival));
        Attack(attacker, target);
        Assert.False(attacker.Exists());
        // The kill counts for the defender, but it does not move onto the cell that has become
        // free.
        Assert.Equal((1, Row[1]), (target.BaseData.KillCount, target.ContainerLocation));
    }

    [Fact]
    public void Further_damage_kills_too_and_before_the_blow_back()
    {
        var deaths = Watch<UnitDiedEvent>();
        var (attacker, target, other) = (Put("Halberdier", 0, Human), Put("Shieldbearer", 1, Rival), Put("Axeman", 2, Rival, hitPoints: 1));
        Events.Register<UnitAttackRetaliateEvent>(_ => Assert.True(other.Exists()));

        Attack(attacker, target);

        // The Axeman behind the target has 1 hit point and falls to the further damage. Its death
        // counts for the attacker like a kill of the target itself.
        Assert.Same(attacker, Assert.Single(deaths).Attacker);
        Assert.False(other.Exists());
        Assert.Equal(1, attacker.BaseData.KillCount);
        Assert.True(attacker.BaseData.HitPoints < 20, "The target has struck back");
    }

    [Fact]
    public void A_target_that_is_pushed_away_does_not_strike_back_and_the_attack_is_over_with_that()
    {
        var (attacker, target) = (Put("Boarrider", 0, Human), Put("Shieldbearer", 1, Rival));
        Give(attacker, "Gallop");

        Attack(attacker, target);

        // The target has been pushed from place 1 to 2, and 22 hit points are the rider's full
        // health, so no answer came.
        Assert.Equal((Row[2], 22), (target.ContainerLocation, attacker.BaseData.HitPoints));
        // Gallop gives the movement points back once an attack is over, so full points show that
        // the fight has ended without an answer.
        Assert.Equal((Fixed64)attacker.BaseData.MaxMovementPoints, attacker.MovementPoints);
    }

    [Fact]
    public void Where_the_reeds_have_taken_somebody_a_reedling_rises()
    {
        var (attacker, target) = (Put("Morwen", 0, Human), Put("Axeman", 1, Rival, hitPoints: 1));
        Attack(attacker, target);
        var reedling = Assert.Single(Row[1].Units!);
        // The reedling belongs to the killer's side and takes the cell of the fallen. Morwen
        // therefore stays on her own, although she has killed.
        Assert.Equal(("UnitReedling", Human, Row[0]), (reedling.PresetName, reedling.GetOwnerPlayer(), attacker.ContainerLocation));
    }

    [Fact]
    public void A_sting_kills_at_the_start_of_a_turn()
    {
        var (attacker, target) = (Put("Wilda", 0, Human), Put("Shieldbearer", 2, Rival));
        Attack(attacker, target);
        // One hit point is less than the sting takes. EndTurn lets the rival's turn begin, and
        // that is when it acts.
        target.BaseData.SetHitPoints(1, notify: true);
        EndTurn();
        Assert.False(target.Exists());
    }

    [Fact]
    public void A_fight_that_is_skipped_ends_like_any_other()
    {
        var ends = Watch<UnitAttackEndedEvent>();
        var (attacker, target) = (Put("Swordsman", 0, Human), Put("Shieldbearer", 1, Rival));
        Events.Trigger(new UnitAttackPAEvent(attacker, target, Human, true));
        // One step gets the fight under way, so that there is something to skip. Settling first
        // would leave nothing to cut short.
        Host.Step();
        World.MapSequencer.GetMapEventTrack()?.CompleteOnlyPlayingSequences();
        Settle();
        Assert.Equal([false, true], ends.Select(end => end.IsRetaliate));
    }

    [Fact]
    public void A_unit_that_leaves_the_match_in_the_middle_of_a_fight_stops_nothing()
    {
        var (attacker, target) = (Put("Swordsman", 0, Human), Put("Shieldbearer", 1, Rival));
        Events.Trigger(new UnitAttackPAEvent(attacker, target, Human, true));
        Host.Step();
        // The target vanishes without having been killed, while the fight still refers to it.
        if (target.Exists())
            target.RemoveFromGameWorld();
        Settle();
        Assert.IsAssignableFrom<AGameState>(Rules.GameState);
        // Staying in this state would mean that the game waits for a fight that can no longer end.
        Assert.IsNotType<WaitingForActionToEndState>(Rules.GameState);
    }

    [Fact]
    public void A_talent_makes_further_strikes_as_hard_as_the_forecast_says()
    {
        var (attacker, target) = ((BaseHexUnit)Put("Swordsman", 0, Human), (BaseHexUnit)Put("Towerguard", 1, Rival));
        // Adds a further strike to the main one. The forecast is the sum of both, and the
        // attribute set below must raise it.
        attacker.ApplyStatusEffect(new DamageUnitEffect { IsFromBase = true, BaseFactor = 1 });
        var plain = Forecast();
        Human.Data.Attributes = new(50, 0, 0, 0, 0, 0);
        var raised = Forecast();

        Attack(attacker, target);

        Assert.True(raised > plain);
        // The Towerguard starts with 30 hit points and loses exactly what was forecast. The
        // forecast has to be read before the attack, as wounds would change it.
        Assert.Equal(30 - raised, target.HexData.HitPoints);

        int Forecast() => ((AHexCombatSystem)World.MapData.GameMode!.CombatSystem!).GetTotalDamage(target, attacker, isRetaliate: false);
    }

    [Fact]
    public void Whoever_lives_on_its_kills_gets_coins_and_its_breath_back()
    {
        var (attacker, target) = (Put("Swordsman", 0, Human, hitPoints: 5), Put("Axeman", 1, Rival, hitPoints: 1));
        Give(attacker, "Spoils");
        Give(attacker, "SecondWind");
        var coins = Coins;
        Attack(attacker, target);
        // Spoils brings 3 coins and SecondWind 6 hit points. The target dies of the blow, so no
        // answer spoils the sum.
        Assert.Equal((coins + 3, 5 + 6), (Coins, attacker.BaseData.HitPoints));
    }

    [Fact]
    public void A_powder_keg_takes_its_neighbours_along()
    {
        var (attacker, keg, beside) = (Put("Swordsman", 0, Human), Put("Firepot", 1, Rival, hitPoints: 1), Put("Axeman", 2, Rival));
        Give(keg, "Powder");
        Attack(attacker, keg);
        // The keg dies of the blow and takes 10 from each neighbour, the killer as well as a unit
        // of its own side.
        Assert.Equal((20 - 10, 18 - 10), (attacker.BaseData.HitPoints, beside.BaseData.HitPoints));
    }

    [Fact]
    public void Only_whoever_gets_no_answer_leaves_its_target_with_its_back_to_it()
    {
        var (attacker, target) = (Put("Swordsman", 0, Human), Put("Shieldbearer", 1, Rival));
        Give(attacker, "Feint");
        Attack(attacker, target);
        // The target has struck back and so looks south at its attacker, and Feint has no effect.
        Assert.Equal(Direction.S, target.PersistentData.Direction);

        // Steady keeps the answer away. The target's point for striking back is restored all the
        // same, so that its silence comes from Steady and not from a spent point. Without an
        // answer Feint turns it north.
        Give(attacker, "Steady");
        attacker.ResetActionPoints();
        attacker.ResetMovementPoints();
        target.ResetRetaliatePoints();
        Attack(attacker, target);
        Assert.Equal(Direction.N, target.PersistentData.Direction);
    }

    [Fact]
    public void Haste_brings_one_more_strike_each_turn()
    {
        var (attacker, target) = (Put("Swordsman", 0, Human), Put("Towerguard", 1, Rival));
        Give(attacker, "Haste");
        Give(attacker, "Gallop");
        // Haste is given after Put has handed out the points, so a new turn has to start before
        // the extra strike is there.
        attacker.OnStartMyTurn(World);
        Attack(attacker, target);
        Assert.True(attacker.CanAttack);
        Attack(attacker, target);
        Assert.False(attacker.CanAttack);
        // Gallop gives the movement points back after the second strike too.
        Assert.Equal((Fixed64)attacker.BaseData.MaxMovementPoints, attacker.MovementPoints);
    }
}

/// <summary>
/// The tests are inherited from an abstract class, which the test runner does not run by itself, so
/// each way of seeing needs a class of its own.
/// </summary>
public sealed class SeenFightTests() : FightTests(isHidden: false);

/// <summary>
/// Everybody knows the land here too, but the cells of the row are not revealed, so the fights must
/// come out right without being seen.
/// </summary>
public sealed class HiddenFightTests() : FightTests(isHidden: true);
