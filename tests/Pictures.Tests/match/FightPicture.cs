/*
 * Stages two attacks on one axeman and takes pictures of each: first a huntress strikes from two
 * cells away, then a swordsman kills. The match is generated and put together by hand, so
 * everything is uncovered and the units are set on free plain cells found by search. Attack
 * triggers the event, takes pictures while it plays and waits for its end, so the second attack
 * starts only after the first is over.
 */
using Larkmere.Tests.Rules;
using Larkmere.Tests.World;
using Map.Rules;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.Map.Controls;

namespace Larkmere.Tests.Pictures;

/// <summary>One fight on the map of a match, from the first step towards each other to the last one into the freed cell.</summary>
public class FightPicture : PictureFixture
{
    [ScreenFact]
    public void A_huntress_stings_and_a_swordsman_kills() => Play("", 960, 540, host =>
    {
        host.Expect("does not have ScreenController");
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        EngineObject.Copy(Assets.Load<SceneObject>("map/CameraRig")!);
        new SceneObject("Sun").Add<Engine.Rendering.Sun>();
        var match = GeneratedMatch.Create("match", "GeneratorVale", 12, 2);
        var game = EngineObject.Copy(Assets.Load<SceneObject>("match/Rules")!);
        var controller = game.Require<ClassicGameStateController>();
        game.Add<PlayedMatchController>().InitializeGame(match);
        var world = controller.GameWorld;
        host.Step();
        world.SetObserver(1);
        foreach (var cell in world.Cells)
        {
            cell.IsRevealed = true;
            // The match has players 0 to 2, and attackers and target belong to different ones, so
            // the cells are opened for all three.
            for (var player = 0; player < 3; player++)
                cell.SetRevealedForPlayer(player, true);
        }
        host.StepSeconds(2);
        // Looks for three free cells in a line to the north. The order of the checks matters: the
        // middle one is known to be a HexCell before it is cast to reach the third.
        var first = world.Cells.First(cell => IsFree(cell) && IsFree(cell.Neighbors!.N) && IsFree(((HexCell)cell.Neighbors.N!).Neighbors!.N));
        var middle = (HexCell)first.Neighbors!.N!;
        var (huntress, soldier) = (Put("Wilda", first, 1), Put("Swordsman", (HexCell)middle.Neighbors!.NE!, 1));
        var target = Put("Axeman", (HexCell)middle.Neighbors!.N!, 2);
        AGame.Service<CameraController>().LookAtPosition = middle.Transform.Position;
        AGame.Service<CameraController>().CameraScale = 8;

        Attack(huntress, "shot", 0.3f, 0.4f, 0.6f);
        // One hit point is left, so that the next blow kills and the swordsman can step into the
        // freed cell. This has to stand between the two attacks.
        target.BaseData.SetHitPoints(1, notify: false);
        Attack(soldier, "kill", 0.4f, 0.5f, 1f);

        void Attack(ABaseUnit attacker, string name, params float[] waits)
        {
            world.MapEventAggregator.Trigger(new UnitAttackPAEvent(attacker, target, world.Players[1], true));
            for (var i = 0; i < waits.Length; i++)
            {
                // The waits add up: the shot is caught after 0.3, 0.7 and 1.3 seconds, the kill
                // after 0.4, 0.9 and 1.9.
                host.StepSeconds(waits[i]);
                Save(host, $"fight-{name}-{i + 1}");
            }
            host.StepUntil(() => !world.MapSequencer.IsMapEventPlaying, 10);
            Save(host, $"fight-{name}-end");
        }

        ABaseUnit Put(string kind, HexCell cell, int player)
        {
            var unit = world.CreateNewUnit(GeneratedMatch.Unit(kind), cell, world.Players[player], Direction.S);
            // A unit made in the middle of a match has seen no turn begin, so both calls are made
            // by hand before it is used.
            unit.OnStartMyTurn(world);
            unit.OnStartTurn(world);
            return unit;
        }
    });

    /// <summary>
    /// A missing neighbour at the edge of the map is null and fails the pattern, so it counts as
    /// not free.
    /// </summary>
    private static bool IsFree(ABaseCell? cell) => cell is HexCell { IsTaken: false, Data.TerrainTilePreset.AssetName: "TerrainPlain" };
}
