/*
 * Clicks its way from the start scene into a new match, selects a cell and checks that the back
 * key returns to waiting for input.
 */
using Map.Rules;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>The scene of a match, opened as a player does.</summary>
public class MatchSceneTests() : HostFixture("Start", GameContent.Folder)
{
    [Fact]
    public void A_new_game_opens_the_match_and_the_back_key_takes_a_selection_back()
    {
        // Comparing with true also covers the first frames, when there is no screen yet and the
        // chain gives null.
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager?.ActiveSceneController?.HasFocus == true));
        Host.StepSeconds(0.5f);
        Host.Click("NewGame");
        // The service is tried, not demanded, because it may not exist yet while the match is
        // loading.
        Assert.True(Host.StepUntil(() => AGame.TryGetService(out AGameController? game) && game.GameStateController is ClassicGameStateController { GameStarted: true }, 60));
        var game = AGame.Service<AGameController>();
        var rules = (ClassicGameStateController)game.GameStateController;
        Host.StepSeconds(3);

        rules.GameWorld.SetObserver(1);
        rules.SelectCell(rules.GameWorld.Cells.First(cell => cell.IsRevealed));
        Host.Press(Key.Back);
        Host.Step(2);
        Assert.IsType<WaitingForInputState>(rules.GameState);
    }
}
