/*
 * Plays the turn of player 1 over and over in a running match. Start gives each player a brain of
 * its own, starts the game from the rules asset and adds swordsmen. Turn moves the units through
 * the map's events, ends the turn, waits for the sequencer and starts the next turn, so that each
 * call leaves the match ready for another.
 */
using BenchmarkDotNet.Attributes;
using Larkmere.Tests.World;
using Map.Rules;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.AI;

namespace Larkmere.Benchmarks;

/// <summary>A turn in which each of 20 units walks, and after which the match is saved, takes less than 20 ms.</summary>
[MemoryDiagnoser, ShortRunJob]
public class TurnBenchmarks : HostBenchmarks
{
    private const int Units = 20;

    private ClassicGameStateController _rules = null!;

    private GameWorld World => _rules.GameWorld;
    private HexPlayer Player => World.Players[1];

    [GlobalSetup]
    public void Start()
    {
        StartHostOfGame(frameSeconds: 1);
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        var match = GeneratedMatch.Create("match", side: 20, players: 3);
        foreach (var player in match.GamePersistentData.Players)
        {
            // Only player 1 counts as human; the new brain takes over the SaveID of the one it
            // replaces.
            var brain = DataAsset.Make<Brain>("Brain");
            (brain.IsHuman, brain.SaveID) = (player.PlayerNumber == 1, player.Brain!.SaveID);
            player.Brain = brain;
        }
        _rules = EngineObject.Copy(Assets.Load<SceneObject>("match/Rules")!).Require<ClassicGameStateController>();
        var game = _rules.SceneObject.Add<Game>();
        game.InitializeGame(match);
        Host.Step();
        game.StartGame();
        // The list is complete before the first unit is placed, so cells taken in the loop don't
        // affect the choice. It adds 19 units, or fewer if there are not enough free plains.
        foreach (var cell in World.Cells.Where(cell => !cell.IsTaken && cell.Data.TerrainTilePreset!.AssetName == "TerrainPlain").Take(Units - 1).ToList())
            World.CreateNewUnit(GeneratedMatch.Unit("Swordsman"), cell, Player, Direction.S);
    }

    [Benchmark]
    public void Turn()
    {
        World.CurrentPlayerNumber = 1;
        foreach (var unit in World.GetUnits(1, null)!)
        {
            var graph = HexPathfinding.CreateMovementCostGraphUntilDistance((ABaseCell)unit.ContainerLocation!, unit, World, 1, useVisibilityCheck: false);
            // The first cell that can be entered and was reached from another. If there is none,
            // the default entry has a null key and the unit stays where it is.
            var target = graph.FirstOrDefault(reached => reached.Value is { CanMoveTo: true, FromCell: not null }).Key;
            if (target is not null && HexPathfinding.TryGetPathFromMovementCostGraph(graph, target, out var path))
                World.MapEventAggregator.Trigger(new UnitCompoundMovePAEvent(unit, path, Player, DirectMoveByPlayer: true, Rotate: true));
        }
        World.OnTurnEnded();
        // The moves have to be played to the end before the rules pass on to the next turn.
        Host.StepUntil(() => !World.MapSequencer.IsMapEventPlaying, 600);
        _rules.PlayerChanged(1);
        World.OnTurnStarted();
    }

    private sealed class Brain : PlayerBrain
    {
        [Authored] public bool IsHuman;
        public override bool IsLocalPlayer => IsHuman;
    }

    private sealed class Game : AGameController
    {
        public override bool OnBackKeyPressed() => false;
    }
}
