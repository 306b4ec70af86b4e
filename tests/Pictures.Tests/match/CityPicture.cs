/*
 * Plays two events of a match on a small plain map and takes pictures while they run: a city gains
 * population, then a village is captured by the same player. The game is put together by hand from
 * rig, sun and rules, and the match must be initialised before cells, cities and services are
 * used. Watch takes the pictures of both events.
 */
using Larkmere.Tests.Rules;
using Map.Rules;
using Tavu.Core.Versions;
using Tavu.TurnBasedGame.Map.Controls;

namespace Larkmere.Tests.Pictures;

/// <summary>A city grows, and a village beside it becomes one.</summary>
public class CityPicture : PictureFixture
{
    [ScreenFact]
    public void A_city_rises_and_a_village_makes_room() => Play("", 960, 540, host =>
    {
        // No screen is set up here, so this message is expected and must not fail the test.
        host.Expect("does not have ScreenController");
        new SceneObject("Root").Add<VevIvaz>().GameVersion = Assets.Load<GameVersion>("Version")!;
        EngineObject.Copy(Assets.Load<SceneObject>("map/CameraRig")!);
        new SceneObject("Sun").Add<Engine.Rendering.Sun>();
        var match = new PlainMap().City(4, 4, 1).City(7, 4, 0).City(12, 8, 2).Make("match", coins: 0);
        var game = EngineObject.Copy(Assets.Load<SceneObject>("match/Rules")!);
        var world = game.Require<ClassicGameStateController>().GameWorld;
        game.Add<PlayedMatchController>().InitializeGame(match);
        host.Step();
        // All cells are uncovered for player 1 before he becomes the observer, so that no part of
        // the scene is hidden.
        foreach (var cell in world.Cells)
            cell.SetRevealedForPlayer(1, true);
        world.SetObserver(1);
        host.StepSeconds(2);
        world.TryGetAnyPlayerCity(1, out BaseCity? city);
        world.TryGetAnyPlayerCity(0, out BaseCity? village);
        // Looks at the point halfway between both places, so that one view serves for both events.
        AGame.Service<CameraController>().LookAtPosition = (city!.GetPosition() + village!.GetPosition()) / 2;
        AGame.Service<CameraController>().CameraScale = 8;

        world.MapEventAggregator.Trigger(new AddPopulationToCityEvent(city, 2, village, null));
        Watch("grows", 0.2f, 0.45f, 0.3f, 0.2f, 0.15f);
        game.Require<ClassicGameStateController>().CityCapture.CreateCaptureCityAction(village, world.Players[1], null);
        Watch("falls", 0.35f, 0.2f, 0.2f, 0.3f);

        void Watch(string name, params float[] waits)
        {
            for (var i = 0; i < waits.Length; i++)
            {
                // Each wait counts from the picture before, so the growth is caught at 0.2, 0.65,
                // 0.95, 1.15 and 1.3 seconds.
                host.StepSeconds(waits[i]);
                Save(host, $"city-{name}-{i + 1}");
            }
            // The last picture waits for the sequence to finish, but is taken even if the limit is
            // reached first.
            host.StepUntil(() => !world.MapSequencer.IsMapEventPlaying, 10);
            host.StepSeconds(0.5f);
            Save(host, $"city-{name}-end");
        }
    });
}
