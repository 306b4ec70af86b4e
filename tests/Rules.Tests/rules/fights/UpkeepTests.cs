/*
 * Gives orders to units on a prepared row of cells and reads off what is left: hit points, action
 * points, rank, coins, or whether the unit still exists. A test puts its units by place number,
 * triggers an event and calls Settle before it looks at the outcome. The tests with a question to
 * the player build windows first through OfferRevivals, let time pass with Host.StepSeconds, and
 * close the window themselves, since the map waits for that answer.
 */
using Engine.Ui;
using Larkmere.Tests.World;
using Map.Rules;
using Shop;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>What else happens to units: help, rest, rank, the way home, and a way back from death.</summary>
public sealed class UpkeepTests : FightFixture
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Helping_a_friend_takes_the_action(bool isSeen)
    {
        // Runs with seen and with unseen cells and expects the same outcome, so the help must not
        // hang on whether its show can be watched.
        Array.ForEach(Row, cell => cell.IsRevealed = isSeen);
        var (healer, friend) = (Put("Herbalist", 0, Human), Put("Swordsman", 1, Human, hitPoints: 4));
        Events.Trigger(new UnitBoostEvent(healer, friend, 1));
        Settle();
        // The friend rises from 4 to 11, and the healer pays with its action point and ends up
        // facing N.
        Assert.Equal((11, 0, Direction.N), (friend.BaseData.HitPoints, healer.ActionPoints, healer.PersistentData.Direction));

        // The healer has no action point left here. Only the state is checked: an order that comes
        // to nothing must still leave the game waiting for input.
        Events.Trigger(new UnitBoostEvent(healer, Put("Axeman", 2, Human), 1));
        Settle();
        Assert.IsType<WaitingForInputState>(Rules.GameState);
    }

    [Fact]
    public void Looking_for_the_next_unit_helps_nobody()
    {
        var (healer, friend) = (Put("Herbalist", 0, Human), Put("Swordsman", 1, Human, hitPoints: 4));
        Events.Trigger(new LocalPlayerUpdateActionsEvent(Reselected: false));
        Rules.SelectUnit(healer);
        // Stops as soon as the friend is selected. The limit of five keeps a cycle that never
        // reaches him from running forever; the assertion below then fails instead.
        for (var i = 0; i < 5 && (Rules.GameState as HexUnitSelectedState)?.Unit != friend; i++)
            Events.Trigger(new SelectNextActorEvent(FromCycler: false));
        Assert.Same(friend, Assert.IsType<HexUnitSelectedState>(Rules.GameState).Unit);
        Settle();
        // Passing from a selected healer to a wounded friend must not count as an order to help,
        // so both numbers are those from the start.
        Assert.Equal((4, 1), (friend.BaseData.HitPoints, healer.ActionPoints));
    }

    [Fact]
    public void One_unit_a_turn_is_healed_by_hand_and_rests_for_it()
    {
        ABaseUnit[] units = [Put("Swordsman", 0, Human, hitPoints: 10), Put("Swordsman", 1, Human, hitPoints: 10)];
        foreach (var unit in units)
            Events.Trigger(new UnitHealByPlayerPAEvent(unit, Human, UnitHealType.FreeManual));
        // Both begin with 10. The first gets 2 and loses its action point; the second order in the
        // same turn changes neither value.
        Assert.Equal([12, 10], units.Select(unit => unit.BaseData.HitPoints));
        Assert.Equal([0, 1], units.Select(unit => unit.ActionPoints));
    }

    [Fact]
    public void What_lies_on_a_unit_is_saved_with_the_match()
    {
        var (attacker, unit) = ((BaseHexUnit)Put("Wilda", 0, Human), (BaseHexUnit)Put("Shieldbearer", 2, Rival));
        Attack(attacker, unit);
        // Lays a copy of the effect from each matching preset on the unit, so that the saved text
        // has to carry these kinds and not just what the attack left.
        foreach (var ability in Assets.Load<HexUnitAbilityDefinitions>("HexUnitAbilityDefinitions")!.Definitions.OfType<EffectHexUnitAbilityPreset>())
            unit.ApplyStatusEffect(ability.Effect!.GetCopy());
        Match.Save();

        // Reads the match back under its name while the first one is still alive, so the two can
        // be compared as whole texts.
        var saved = new SinglePlayerMapData("match");

        Assert.Equal(Text(Match), Text(saved));
        // Two texts that both lack the damage would be equal as well, so the trace of the attack
        // is looked for by itself.
        Assert.Contains("\"_finalDamage\": 3", Text(saved));
        saved.Dispose();

        // The text must be unencrypted, or the search for a field by its name would find nothing.
        static string Text(SinglePlayerMapData match) => match.MapDS!.ExternalSaveData(disableEncryption: true, indented: true);
    }

    [Fact]
    public void A_unit_that_holds_its_ground_gives_up_its_turn()
    {
        var unit = Put("Swordsman", 0, Human);
        Events.Trigger(new UnitEnteredDefensiveStanceEvent(unit));
        Settle();
        Assert.Equal((true, 0, Fixed64.Zero), (unit.DefensiveStanceActive, unit.ActionPoints, unit.MovementPoints));
    }

    [Theory]
    [InlineData("TechMastery", 12, 20)]
    [InlineData("TechHardy", 10, 23)]
    public void Researches_make_all_units_of_their_player_better(string technology, int attack, int hitPoints)
    {
        // The unit stands on the map before the effects are added, so they have to reach units
        // that already exist.
        var unit = Put("Swordsman", 0, Human);
        Assets.Load<AddPlayerEffectTechnologyPreset>(technology)!.AddEffects(Human);
        Assert.Equal((attack, hitPoints), (unit.BaseData.AttackFactor, unit.BaseData.MaxHitPoints));
    }

    [Fact]
    public void A_carried_unit_suffers_once_a_turn_and_its_boat_bears_it()
    {
        var crew = (BaseHexUnit)Put("Swordsman", 0, Human);
        var ship = (ShipHexUnit)World.CreateNewTransportUnit(GeneratedMatch.Unit("ShipRaft"), Row[1], Human, 0, Direction.S, crew.BaseData);
        // Without this check a failed embarking would leave the crew ashore, and the ship's hit
        // points would say nothing about carried units.
        Assert.True(ship.TransportContainer.EmbarkUnit(crew));
        // The ability holds an effect that only adds another one in combat. The inner effect is
        // taken out and laid on the crew directly, so no blow blurs the count.
        var sting = ((CombatAddStatusEffect)((EffectHexUnitAbilityPreset)Assets.Load<ABaseHexUnitAbilityPreset>("AbilitySting")!).Effect!).Effect!;
        AddStatusEffectToUnit.Lay(sting, crew, Put("Wilda", 3, Rival));
        EndTurn();
        // The effect lies on the crew, but the loss is read from the ship. An effect that worked
        // twice in this turn would leave fewer than 17.
        Assert.Equal(17, ship.BaseData.HitPoints);
    }

    [Fact]
    public void A_rank_is_earned_by_kills_and_the_match_goes_on_after_the_choice()
    {
        var unit = Put("Swordsman", 0, Human, hitPoints: 3);
        Events.Trigger(new UnitLevelUpPAEvent(unit));
        // Without kills the order is refused and the level stays 0. The same order goes through
        // below, once two kills are entered.
        Assert.Equal(0, unit.BaseData.Level);
        (unit.BaseData.KillCount, var score) = (2, Human.GetTotalScore());
        Events.Trigger(new UnitLevelUpPAEvent(unit));
        Settle();
        // The unit had 3 hit points, so being at its maximum shows that the new rank heals it
        // fully.
        Assert.Equal((1, unit.BaseData.MaxHitPoints), (unit.BaseData.Level, unit.BaseData.HitPoints));
        Assert.True(Human.GetTotalScore() > score);
    }

    [Fact]
    public void A_unit_goes_home_for_half_its_price()
    {
        var (unit, coins) = (Put("Swordsman", 0, Human), Coins);
        Human.CanDisbandUnits = true;
        Events.Trigger(new UnitDisbandedEvent(unit, AddCurrency: true));
        Settle();
        Assert.False(unit.Exists());
        Assert.Equal(coins + 8, Coins);
    }

    [Fact]
    public void Whoever_sends_his_last_unit_home_without_a_city_has_lost()
    {
        var defeats = Watch<PlayerDefeatedEvent>();
        // Units and cities are taken off the map directly, not by order, so the unit put down next
        // is the rival's last possession.
        World.GetUnits(2, null).ForEach(unit => unit.RemoveFromGameWorld());
        Rival.GetOwnedEntitiesOfType<BaseCity>()!.ForEach(city => city.RemoveFromGameWorld());
        Events.Trigger(new UnitDisbandedEvent(Put("Swordsman", 0, Rival), AddCurrency: false));
        Settle();
        // Exactly one defeat may be reported, so neither the clearing above nor a second report
        // may add another.
        Assert.Same(Rival, Assert.Single(defeats).Player);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(-14, false)]
    [InlineData(-15, true)]
    public void A_fallen_unit_may_stand_up_again_now_and_then(int lastRevival, bool isOffered)
    {
        var windows = OfferRevivals();
        World.TurnNumber = 20;
        // Zero means that no revival was used yet. Otherwise the row counts back from turn 20: -14
        // gives turn 6, which is too recent, and -15 gives turn 5, which is long enough ago.
        Match.ReviveUsedAtTurn = lastRevival == 0 ? 0 : 20 + lastRevival;
        var (attacker, target) = (Put("Swordsman", 0, Human, hitPoints: 1), Put("Shieldbearer", 1, Rival));
        // With 1 hit point the attacker falls to the blow that comes back, so it dies in its own
        // attack.
        Events.Trigger(new UnitAttackPAEvent(attacker, target, Human, true));
        Host.StepSeconds(20);

        // While the offer is open the unit still exists; without an offer it is already gone.
        Assert.Equal(isOffered, attacker.Exists());
        if (!isOffered)
            return;
        Assert.True(World.MapSequencer.IsMapEventPlaying, "The map stands still until the answer");
        windows.CloseWindow(Rules.ReviveAdOfferWindow!, true);
        Settle();
        // The turn of the revival is noted, and the wait for the next offer counts from it.
        Assert.Equal((10, 20), (attacker.BaseData.HitPoints, Match.ReviveUsedAtTurn));
    }

    [Fact]
    public void A_unit_that_is_not_called_back_stays_dead()
    {
        var windows = OfferRevivals();
        var (attacker, target) = (Put("Swordsman", 0, Human, hitPoints: 1), Put("Shieldbearer", 1, Rival));
        Events.Trigger(new UnitAttackPAEvent(attacker, target, Human, true));
        Host.StepSeconds(20);
        // Closing without an answer counts as a no. The target then gets its kill, and the noted
        // turn stays 0, so the offer is not used up.
        windows.CloseWindow(Rules.ReviveAdOfferWindow!);
        Settle();
        Assert.False(attacker.Exists());
        Assert.Equal((1, 0), (target.BaseData.KillCount, Match.ReviveUsedAtTurn));
    }

    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(null, false)]
    public void Whoever_falls_for_a_friend_does_so_for_good_and_not_before_the_player_has_said_yes(bool? answer, bool falls)
    {
        // Revivals are on offer here too. That the friend is gone in the end shows that none is
        // offered for such a death.
        var windows = OfferRevivals();
        var (taker, friend) = (Put("Morwen", 0, Human, hitPoints: 4), Put("Swordsman", 1, Human, hitPoints: 5));
        Give(taker, "Offering");
        Events.Trigger(new UnitBoostEvent(taker, friend, 1));
        Host.StepSeconds(20);
        Assert.True(friend.Exists());
        // A null answer is a window closed without a choice, and it spares the friend just as a no
        // does.
        windows.CloseWindow(Rules.ConfirmWindow!, answer);
        Settle();
        Assert.Equal(falls, !friend.Exists());
    }

    private WindowManager OfferRevivals()
    {
        var windows = AddWindows();
        var offers = DataAsset.Make<IngamePopupAdOffersConfigTable>("Offers");
        Rules.ReviveAdOfferWindow = Assets.Load<WindowDefinition>("WindowConfirm");
        // The placement is keyed by the name of the window loaded above. Both chances are 1, so
        // that luck does not decide whether the offer appears.
        offers.Config = new() { Placements = new() { ["WindowConfirm"] = new() { FirstShowChance = 1, SecondaryShowChance = 1 } } };
        Rules.IngameAdOfferTable = offers;
        return windows;
    }

    private WindowManager AddWindows()
    {
        var windows = new SceneObject("Windows").Add<WindowManager>();
        (windows.MainUI, windows.TopUI, windows.BottomUI) = (Layer(), Layer(), Layer());
        Host.Step();
        return windows;

        RectTransform Layer()
        {
            var layer = new SceneObject("Layer", windows.Transform, rect: true);
            layer.Add<Canvas>();
            return layer.Require<RectTransform>();
        }
    }
}
