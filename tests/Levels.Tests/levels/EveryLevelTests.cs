/*
 * Goes through the levels of each world in one sitting: start, end the first turn, wait for the
 * second, return to the menu and drop the saved match. Since the same game runs on, whatever one
 * level leaves behind meets the next.
 */
using Map.Rules;
using Tavu.View.Screen;
using Xunit;

namespace Larkmere.Tests.Levels;

/// <summary>Against the rivals of the game, as players meet them.</summary>
public class EveryLevelTests : LevelFixture
{
    protected override float FrameSeconds => 0.2f;

    /// <summary>
    /// Looked up anew at each use, as each level brings its own controller; null while none is in
    /// the scene.
    /// </summary>
    private static ClassicGameStateController? Match => SceneManager.FindFirst<ClassicGameStateController>();

    [Theory]
    [MemberData(nameof(LevelMapTests.AllWorlds), MemberType = typeof(LevelMapTests))]
    public void All_levels_can_be_begun_played_and_given_up(string id)
    {
        ShowMenu();
        var world = World(id);
        for (var level = 0; level < world.Levels.Length; level++)
        {
            AGame.Service<AdaptiveDifficultyManager>().TryToRecalculateOnWorldLevelOpening(id, world.WorldModeDiff);
            Levels.StartClassicMap(world, level);
            AwaitTurn(1, level);
            Assert.NotEmpty(Match!.GameWorld.Players[1].GetOwnedEntitiesOfType<ABaseUnit>()!);
            Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
            AwaitTurn(2, level);

            ShowMenu();
            // Going to the menu keeps the match as a save; it takes DeleteSavedLevel to give it up
            // before the next level starts.
            Assert.True(Levels.HasSavedMap);
            Levels.DeleteSavedLevel(null);
            Assert.False(Levels.HasSavedMap);
        }
    }

    /// <summary>
    /// The turn number alone may change too early, so the wait also asks for input state, an idle
    /// sequencer and no pending screen.
    /// </summary>
    private void AwaitTurn(int turn, int level) => Assert.True(Host.StepUntil(() => Match is { GameState: WaitingForInputState } match
        && match.World.TurnNumber == turn && !match.World.MapSequencer.IsMapEventPlaying && VevIvaz.ScreenManager.NextScreenName == null, 900), $"Turn {turn} of level {level + 1} never comes");

    private void ShowMenu()
    {
        AGame.Service<ScreenManager>().ChangeScreen("PlayView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.NextScreenName == null));
        Host.Step(2);
    }
}
