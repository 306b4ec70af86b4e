using Engine.Ui;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>Base of tests that play a whole match on a map of the player's own, with its interface, from his first turn on.</summary>
public abstract class OwnMatchFixture : StartedGameFixture
{
    protected OwnMatchFixture(bool secondHuman = false)
    {
        Await(() => VevIvaz.ScreenManager?.ActiveSceneController is PlayViewController { HasFocus: true });
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Await(() => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true });
        if (secondHuman)
            Host.Find("Player2/Type")!.Require<Dropdown>().Selected = 0;
        Host.Click("NewAIGame");
        Await(() => VevIvaz.ScreenManager.ActiveSceneController is LevelScreenController { HasFocus: true });
        Rules = SceneManager.FindFirst<AGameStateController>()!;
        AwaitTurn(1);
    }

    protected AGameStateController Rules { get; }

    protected void AwaitTurn(int number) => Await(() => Rules.World.TurnNumber == number && Rules.GameState is WaitingForInputState);
    protected void Await(Func<bool> test) => Assert.True(Host.StepUntil(test, 300));
}
