/*
 * Disturbs matches with failures, early exits and doubled orders and checks that they settle into
 * a sound state. A test sets up a small map with Play, then starts an action with Begin, which
 * returns while its effects may still be running, or with Do where the result is needed first.
 * What disturbs the match comes next: a second order, a removed unit, a throwing listener or the
 * end of the scene. Settle or a number of host steps then lets the rest play out before the
 * asserts look at the map. A Begin without such a wait before the asserts would check a
 * half-finished state.
 */
using Map.Rules;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Matches in which something fails, leaves too early or happens twice.</summary>
public class DisturbedMatchTests : RealmFixture
{
    /// <summary>Short enough to meet actions in the middle.</summary>
    protected override float FrameSeconds => 0.1f;

    /// <summary>
    /// Puts "Ability" before the name, so EffectOf("Reeds") loads "AbilityReeds". An ability that
    /// is not an EffectHexUnitAbilityPreset ends in an InvalidCastException.
    /// </summary>
    private static IEffect EffectOf(string ability) => ((EffectHexUnitAbilityPreset)Assets.Load<ABaseHexUnitAbilityPreset>("Ability" + ability)!).Effect!;

    /// <summary>Does not wait for what follows.</summary>
    private void Begin<T>(T action) where T : IEvent => World.MapEventAggregator.Trigger(action);

    /// <summary>
    /// The rival owns just the two cities at 9,2 and 9,6, and a soldier stands on each after the
    /// walks. The round in between makes the sieges old enough for a capture. Both captures are
    /// begun before Settle, so the second arrives while the first may still be running, and the
    /// loss of the last city must still be told once.
    /// </summary>
    [Fact]
    public void A_rival_whose_last_cities_fall_together_is_defeated_once()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 2, 2).City(9, 6, 2).Unit("Swordsman", 8, 2, 1).Unit("Swordsman", 8, 6, 1));
        BaseHexUnit[] soldiers = [UnitAt(8, 2), UnitAt(8, 6)];
        Walk(soldiers[0], 9, 2);
        Walk(soldiers[1], 9, 6);
        EndRound();
        var defeats = Watch<PlayerDefeatedEvent>();
        foreach (var soldier in soldiers)
            Begin(new CaptureCityByUnitPAEvent(soldier));
        Settle();
        Assert.Same(Rival, Assert.Single(defeats).Player);
    }

    /// <summary>
    /// The victim carries the witch's effect when it dies, but by then the witch and the rival's
    /// last city are gone and the rival counts as defeated. An empty map proves both that the
    /// victim left and that the effect brought no unit for a player who is out. The effect must be
    /// laid first, while the witch still stands.
    /// </summary>
    [Fact]
    public void Whoever_is_out_of_the_match_gets_no_more_units()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 2, 2).Unit("Axeman", 8, 2, 2).Unit("Axeman", 7, 2, 1));
        var (witch, victim) = (UnitAt(8, 2), UnitAt(7, 2));
        AddStatusEffectToUnit.Lay(((CombatAddStatusEffect)EffectOf("Reeds")).Effect, victim, witch);
        witch.RemoveFromGameWorld();
        CityAt(9, 2).RemoveFromGameWorld();
        Assert.True(Rules.CheckPlayerDefeat(Rival, null));
        Begin(new UnitDiedEvent(victim, null, PossibleToRevive: false));
        Settle();
        Assert.Empty(World.Units);
    }

    [Fact]
    public void Listeners_that_fail_keep_nobody_on_the_map()
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).Unit("Swordsman", 5, 4, 1).Unit("Axeman", 5, 5, 2));
        // Has to come before the first event, as the listeners below throw with this very text.
        Host.Expect("I am deaf");
        Deafen<UnitAttackedEvent>();
        Deafen<UnitAttackEndedEvent>();
        Deafen<AddPlayerScoreEvent>();
        Deafen<UnitMoveEvent>();
        Deafen<AddPopulationToCityEvent>();
        var (soldier, enemy) = (UnitAt(5, 4), UnitAt(5, 5));
        soldier.OnStateChanged += _ => throw new InvalidOperationException("I am deaf");
        CityAt(2, 4).OnDataChanged += _ => throw new InvalidOperationException("I am deaf");
        // With one hit point the enemy falls to the first blow, so the soldier should move on to
        // 5,5. That move and the growth of the city both have to survive the listeners that throw.
        enemy.BaseData.SetHitPoints(1, notify: false);
        Begin(new AddPopulationToCityEvent(CityAt(2, 4), 1, null, null));
        Do(new UnitAttackPAEvent(soldier, enemy, Human, ReplaceDefeatedUnit: true));
        Assert.False(enemy.Exists());
        Assert.Equal((At(5, 5), 1), (soldier.ContainerLocation, CityAt(2, 4).TotalPopulation));

        void Deafen<T>() where T : IEvent => World.MapEventAggregator.Register<T>(_ => throw new InvalidOperationException("I am deaf"));
    }

    [Fact]
    public void Who_is_sent_two_ways_at_once_takes_the_first()
    {
        // The shallows at 5,3 and the two researches make a boarding possible, so that the two
        // orders differ in kind: one ends in a boat, the other on land.
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).Unit("Swordsman", 5, 4, 1).Terrain("TerrainShallows", 5, 3));
        Do(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchFishing")!));
        Do(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchSeafaring")!));
        var soldier = UnitAt(5, 4);
        // Both ways are worked out from 5,4 before either order is given; afterwards the soldier
        // may already have left that cell.
        Assert.True(HexPathfinding.TryFindPath(soldier, At(5, 3), World, 1, false, out var aboard));
        Assert.True(HexPathfinding.TryFindPath(soldier, At(5, 5), World, 1, false, out var ashore));
        Begin(new UnitCompoundMovePAEvent(soldier, aboard, Human, DirectMoveByPlayer: true, Rotate: true));
        Begin(new UnitCompoundMovePAEvent(soldier, ashore, Human, DirectMoveByPlayer: true, Rotate: true));
        Settle();
        // A transported unit has no cell as its container, so the filter leaves the ship alone. A
        // ship with the soldier in it means that the first order, to 5,3, was carried out and the
        // second was not.
        Assert.Same(soldier, Assert.IsType<ShipHexUnit>(Assert.Single(World.Units, unit => unit.ContainerLocation is ABaseCell)).TransportedUnit);
    }

    /// <summary>
    /// With 0.1 seconds a frame, the match is cut off after 0.1 or 0.7 seconds, once by a victory
    /// and once by nothing but the loss of its scene.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(7, true)]
    [InlineData(1, false)]
    [InlineData(7, false)]
    public void A_match_can_end_while_much_is_still_to_happen(int frames, bool isWon)
    {
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).City(6, 7, 0).Unit("Swordsman", 5, 4, 1).Unit("Axeman", 5, 5, 2).Unit("Swordsman", 6, 7, 1));
        // The swordsman is placed in the village and never walked there, so the siege is set by
        // hand to let the capture begin.
        CityAt(6, 7).SetSiegeTurn(0, notify: true);
        Begin(new UnitAttackPAEvent(UnitAt(5, 4), UnitAt(5, 5), Human, ReplaceDefeatedUnit: true));
        Begin(new CaptureCityByUnitPAEvent(UnitAt(6, 7)));
        Begin(new AddPopulationToCityEvent(CityAt(2, 4), 5, null, null));
        Host.Step(frames);
        if (isWon)
        {
            Begin(new ForceWinGameEvent(1));
            Settle();
            Assert.IsType<GameOverState>(Rules.GameState);
        }
        // The scene goes while orders may still be pending. The 20 frames give such leftovers time
        // to run, and no assert follows: the test passes if nothing fails on the way.
        EngineObject.Destroy(Rules.SceneObject);
        Host.Step(20);
    }

    [Theory]
    [InlineData("attacks", 2)]
    [InlineData("shoves", 7)]
    [InlineData("boards", 3)]
    [InlineData("takes a village", 3)]
    [InlineData("finds a cellar", 1)]
    [InlineData("rises", 1)]
    public void A_unit_that_is_gone_in_the_middle_of_what_it_does_leaves_a_sound_match(string deed, int frames)
    {
        // One map serves all deeds, each with its own corner: the enemy at 5,5, shallows at 5,3, a
        // village at 6,7 and a cellar at 7,2.
        Play(new PlainMap().City(2, 4, 1).City(9, 4, 2).City(6, 7, 0).Unit("Boarrider", 5, 4, 1).Unit("Axeman", 5, 5, 2).Unit("Swordsman", 6, 7, 1)
            .Unit("Swordsman", 7, 2, 1).Thing("PlaceCellar", 7, 2).Terrain("TerrainShallows", 5, 3));
        CityAt(6, 7).SetSiegeTurn(0, notify: true);
        Do(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchFishing")!));
        Do(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchSeafaring")!));
        var (unit, enemy) = (UnitAt(5, 4), UnitAt(5, 5));
        unit.BaseData.KillCount = 2;
        // "attacks" and "shoves" send the same event. They differ in the enemy's hit points, 10 or
        // 1, and in the frames that pass, 2 or 7.
        enemy.BaseData.SetHitPoints(deed == "shoves" ? 1 : 10, notify: false);
        switch (deed)
        {
            case "attacks" or "shoves":
                Begin(new UnitAttackPAEvent(unit, enemy, Human, ReplaceDefeatedUnit: true));
                break;
            case "boards":
                Assert.True(HexPathfinding.TryFindPath(unit, At(5, 3), World, 1, false, out var path));
                Begin(new UnitCompoundMovePAEvent(unit, path, Human, DirectMoveByPlayer: true, Rotate: true));
                break;
            case "takes a village":
                // The assignment inside the call makes the swordsman the unit that is removed
                // below; otherwise the idle Boarrider would vanish and the deed would go
                // undisturbed.
                Begin(new CaptureCityByUnitPAEvent(unit = UnitAt(6, 7)));
                break;
            case "finds a cellar":
                Begin(new InteractableMODiscoveredPAEvent(At(7, 2).GetMapEntityOnCell<IInteractableMO>()!, unit = UnitAt(7, 2)));
                break;
            case "rises":
                Begin(new UnitLevelUpPAEvent(unit));
                break;
        }
        Host.Step(frames);
        // The removal comes from outside, in the middle of the deed. Afterwards the rules may not
        // be left waiting for an action that cannot end, and ending the turn shows that the match
        // goes on.
        unit.RemoveFromGameWorld();
        Settle();
        Assert.IsNotType<WaitingForActionToEndState>(Rules.GameState);
        Assert.DoesNotContain(World.Units, other => !other.Exists() || other.BaseData.HitPoints < 1);
        EndTurn();
    }

    [Fact]
    public void A_besieger_without_boats_steps_aside_on_land()
    {
        // The rival's axeman stands in the human's city, next to water at 3,5. Seafaring is
        // unlocked for the human only, so the besieger cannot use it when the freed warrior needs
        // the cell, and has to end up on a land cell one step away.
        Play(new PlainMap().City(3, 4, 1).City(11, 4, 2).Unit("Axeman", 3, 4, 2).Terrain("TerrainShallows", 3, 5));
        Do(new UnlockFreeResearchPAEvent(Human, Assets.Load<ResearchPreset>("ResearchSeafaring")!));
        var besieger = UnitAt(3, 4);
        Assets.Load<ABaseIngameReward>("RewardFreedWarrior")!.ApplyReward(Human, CityAt(3, 4), null);
        Settle();
        Assert.Same(Human, UnitAt(3, 4).GetOwnerPlayer());
        Assert.Equal(1, At(3, 4).GetCellDistance(besieger.ContainerLocation.CastToBaseCell()!));
    }
}
