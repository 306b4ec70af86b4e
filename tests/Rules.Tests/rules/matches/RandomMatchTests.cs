/*
 * Plays generated matches of three players with random but repeatable choices and checks that they
 * keep going and survive saving. PlayRound runs the human's turn as a routine and ends it; the
 * rivals then get their random turns through PlayRival. Both go through Play, which sends one
 * action at a time and waits for the map to rest before it decides on the next. After each round
 * the units are checked, and the tests compare the saved text, and what is visible, before and
 * after a reload. The classes at the end supply the generator and the seed.
 */
using Map.Presentation;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>Three players do whatever the rules offer them, at random, for forty turns: nothing may fail, stand still or get lost in a save.</summary>
public abstract class RandomMatch(string generator, int seed) : RulesFixture(generator, side: 18, players: 3, seed)
{
    /// <summary>
    /// The seed also makes the map, so a failure can be repeated. Each draw shifts all later ones:
    /// one more call to _random anywhere changes the rest of the match.
    /// </summary>
    private readonly Random _random = new(seed);

    [Fact]
    public void A_match_at_random_goes_on_to_its_end_and_can_be_loaded()
    {
        Start();
        var captures = Watch<CityCapturedEvent>();
        for (var turn = 0; turn < 40 && !Rules.GameEnded; turn++)
            PlayRound();
        // A match without a single capture would prove little, so it counts as a failure.
        Assert.NotEmpty(captures);
        var saved = Save();
        World.Reload();
        Assert.Equal(saved, Save());
    }

    /// <summary>The files are written before a turn begins, so all that its beginning brings happens once more, and only once.</summary>
    [Fact]
    public void A_match_that_is_resumed_stands_where_it_was_left()
    {
        // Every fourth round the match is closed and opened again, at most eight times in 32
        // rounds, and play goes on in the reopened match. An error in loading can therefore also
        // show in later rounds.
        Start();
        for (var turn = 1; turn <= 32 && !Rules.GameEnded; turn++)
        {
            PlayRound();
            if (turn % 4 != 0 || Rules.GameEnded)
                continue;
            // Both pictures have to be taken before Restart, which ends the running match.
            var (left, seen) = (Save(), Look());
            Restart();
            OpenForTest(new SinglePlayerMapData("match"));
            Start();
            Assert.Equal(left, Save());
            // Look depends on what can be seen, so the observer is set to player 1 before the
            // second look. The saved text is compared first, straight after the start.
            World.SetObserver(1);
            Assert.Equal(seen, Look());
        }
        // The loop also stops when the game ends, so a short match could pass with few reloads or
        // none.
        Assert.True(World.TurnNumber > 16, "It was over too soon");
    }

    private void PlayRound()
    {
        // The human's city rewards are settled here beforehand, because TakeBonus leaves the local
        // player out.
        Game.CityReward = Assets.Load<ABaseIngameReward>("RewardLand");
        var isDone = false;
        Rules.StartRoutine(PlayHuman());
        // The routine sets isDone only after its last action has come to rest. If that takes more
        // than 3000 steps, the state in the message tells where the match hangs.
        Assert.True(Host.StepUntil(() => isDone, 3000), $"The map stands still in {Rules.GameState}");
        EndTurn();
        if (!Rules.GameEnded)
            Assert.All(World.Units.Cast<BaseHexUnit>(), IsSound);

        IEnumerator PlayHuman()
        {
            yield return Play(Human);
            isDone = true;
        }
    }

    private static void IsSound(BaseHexUnit unit)
    {
        // Runs after a finished round, when no unit may be half dead or belong to a defeated
        // player. A cell holds exactly one unit; passengers are not on a cell themselves, so a
        // manned ship counts as one.
        Assert.True(unit.Exists() && unit.BaseData.HitPoints > 0, $"{unit} is dead");
        Assert.False(((HexPlayer)unit.GetOwnerPlayer()!).Data.IsDefeated, $"{unit} outlives its player");
        if (unit.ContainerLocation is ABaseCell cell)
            Assert.Same(unit, Assert.Single(cell.Units!));
        if (unit is ShipHexUnit ship)
            Assert.NotNull(ship.TransportedUnit);
    }

    protected override IEnumerator PlayRival(HexPlayer player)
    {
        // The random actions come before the base turn. Player 0 gets the base turn alone.
        if (player.PlayerNumber > 0)
            yield return Play(player);
        yield return base.PlayRival(player);
    }

    /// <summary>What stands on the map before the player's eyes, line by line.</summary>
    private List<string> Look()
    {
        Host.Step(5);
        List<string> lines = [];
        foreach (var cell in World.Cells)
        {
            lines.Add($"{cell.OffsetCoord} {((HexCellGraphic)cell.Graphics!).State}");
            cell.MapEntityContainer?.ForEachMapEntity<IVisualMapEntity>(thing =>
            {
                if (!thing.TryGetVisibleModelTransform(out var model))
                    return;
                lines.Add($"{cell.OffsetCoord} {model.SceneObject.Name} at {model.Position.X:0.0} {model.Position.Y:0.0} {model.Position.Z:0.0}");
                // Shots do not always go along a line of cells.
                if (thing is ABaseUnit { PersistentData.Direction: var heading and not Direction.Undefined })
                    Assert.True(Vector3.Dot(model.Forward, Vector3.Transform(Vector3.UnitZ, heading.ToQuaternion())) > 0.85f, $"{lines[^1]} does not look to {heading}");
            });
        }
        return lines;
    }

    private string Save()
    {
        // The play time differs between two otherwise equal matches and would spoil the
        // comparison. It is reset in the running match itself, not in a copy.
        Match.WorldPlayTime = 0;
        return Text(Match);
    }

    /// <summary>One action after the other, each when the map has come to rest.</summary>
    private IEnumerator Play(HexPlayer player)
    {
        // Research, land, cities and units take their turns in this order. Prices are checked
        // right before each purchase, since the one before may have emptied the wallet. Each
        // affordable research has a chance of one in three, which leaves coins for the rest.
        foreach (var research in player.ResearchTree.ResearchItems)
            if (research is { IsAvailable: true, IsUnlocked: false } && _random.Next(3) == 0 && player.Wallet.HasEnoughCurrency(player.ResearchTree.GetResearchCost(research, player)))
                yield return Do(new UnlockResearchPAEvent(player, research.Preset!));
        foreach (var land in player.GetOwnedEntitiesOfType<OwnedLand>([]))
            foreach (var offer in player.ResearchTree.GetSortedValidCellTechnologies(World, land.BaseCell, player.PlayerNumber, ResearchScope.OnlyUnlocked).Take(1))
                if (offer.CanAffordPurchase)
                    yield return Do(new UseTechnologyOnCellPAEvent(offer.Technology.Preset!, land.BaseCell, null, player.PlayerNumber));
        foreach (var city in player.GetOwnedEntitiesOfType<HexCity>([]))
        {
            yield return TakeBonus(city, player);
            var recruits = city.GetUnitTechnologies<BaseUnitPreset>(ResearchScope.OnlyUnlocked, [])!.Where(offer => offer.CanAffordPurchase && city.CanSpawnUnit(offer)).ToList();
            if (recruits.Count > 0)
                yield return Do(new UseTechnologyOnCellPAEvent(OneOf(recruits).Technology.Preset!, city.BaseCell, city, player.PlayerNumber));
        }
        // The list is a copy, because units fall, appear or board while the loop waits. Each one
        // is therefore checked again for being alive and on a cell when its turn comes.
        foreach (var unit in World.GetUnits(player.PlayerNumber, null).OfType<BaseHexUnit>().ToList())
            if (unit.Exists() && unit.ContainerLocation is ABaseCell cell && Choose(unit, cell, player) is { } action)
                yield return Do(action);
    }

    private IEnumerator Do(IPlayerActionEvent action)
    {
        // The cast to dynamic picks Trigger by the action's actual type. Without it the event
        // would go out as a plain IPlayerActionEvent.
        Events.Trigger((dynamic)action);
        yield return Rest();
    }

    private IEnumerator Rest()
    {
        while (World.MapSequencer.IsMapEventPlaying)
            yield return null;
    }

    /// <summary>The human is asked as soon as a city has grown.</summary>
    private IEnumerator TakeBonus(HexCity city, HexPlayer player)
    {
        if (!city.LvlUpBonusAvailable || player.IsLocalPlayer)
            yield break;
        OneOf(city.CityPreset.GetLvlUpRewards(city.Level, city.RemainingUnitCap() > 0, city.BonusLand == 0)).ApplyReward(player, city, null);
        // Cleared by hand after the reward, so that the next round does not hand out the same
        // bonus again.
        city.LvlUpBonusAvailable = false;
        yield return Rest();
    }

    /// <summary>Cities and places attract everybody.</summary>
    private IPlayerActionEvent? Choose(BaseHexUnit unit, ABaseCell cell, HexPlayer player)
    {
        // The first deed that is possible wins: capture, discover, attack, then move. Null means
        // that the unit does nothing this turn.
        if (Rules.CanCaptureCity(unit))
            return new CaptureCityByUnitPAEvent(unit);
        if (Rules.CanDiscoverMapObject(unit))
            return new InteractableMODiscoveredPAEvent(cell.GetMapEntityOnCell<IInteractableMO>()!, unit);
        var targets = World.Units.Where(other => unit.CanAttackUnit(other, onlyIfEnemy: true)).ToList();
        if (targets.Count > 0)
            return new UnitAttackPAEvent(unit, OneOf(targets), player, ReplaceDefeatedUnit: true);
        // Whoever stands on a place or in a besieged city stays there, so that he can discover or
        // capture it in a later turn.
        if (cell.ContainsMapEntity<IInteractableMO>() || cell.GetMapEntityOnCell<BaseCity>() is { SiegeTurn: >= 0 })
            return null;
        var ways = HexPathfinding.FindAllPathsUntilDistance(cell, unit, World, 1, useVisibilityCheck: true, onlyMovableTo: true, new Dictionary<ABaseCell, CellPathWithTransformation>());
        // A neighbouring cell with a place or somebody else's city is preferred; only without one
        // is the step drawn from all ways.
        var wanted = ways.Where(way => way.Key.ContainsMapEntity<IInteractableMO>() || way.Key.GetMapEntityOnCell<BaseCity>() is { } city && city.GetOwnerPlayer() != player).ToList();
        return ways.Count == 0 ? null : new UnitCompoundMovePAEvent(unit, OneOf(wanted.Count > 0 ? wanted : [.. ways]).Value, player, DirectMoveByPlayer: true, Rotate: true);
    }

    /// <summary>
    /// An empty list throws, as Next(0) gives 0 and there is no options[0].
    /// </summary>
    private T OneOf<T>(List<T> options) => options[_random.Next(options.Count)];
}

/// <summary>
/// The seeds are part of the tests: another one gives another map and other moves, and must still
/// bring a capture and more than 16 turns.
/// </summary>
public class RandomMatchOnIslesTests() : RandomMatch("GeneratorClassic", seed: 24);
public class RandomMatchInTheValeTests() : RandomMatch("GeneratorVale", seed: 27);
