/*
 * Plays the first turns of a match with two human players and checks that view, coins, name and
 * result follow the human concerned. The fixture stops at the first player's turn; EndTurn hands
 * the screen to the second, after which the same lookups must give his values.
 */
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>Two humans take turns before one screen.</summary>
public class SharedScreenTests() : OwnMatchFixture(secondHuman: true)
{
    /// <summary>
    /// The first distance has to be taken before EndTurn, because the helper measures for the
    /// current player. The turn number stays 1 until both have played.
    /// </summary>
    [Fact]
    public void Each_human_begins_with_his_own_capital_in_view()
    {
        var first = GetDistanceToCapital();
        EndTurn();
        Host.StepSeconds(1);
        Assert.Equal((1, true, true), (Rules.World.TurnNumber, first < 2, GetDistanceToCapital() < 2));
    }

    [Fact]
    public void Each_human_sees_his_own_coins()
    {
        var coins = (CurrencyDefinitionInt)Rules.World.MapData.MainCurrency!;
        Rules.World.GetPlayerByItsNumber(2)!.Wallet.SetCurrency(coins, 123, DirtyFlag.Manual);
        EndTurn();
        Host.StepSeconds(1);
        List<Text> texts = [];
        SceneManager.FindFirst<IngameTopUIController>()!.MainCurrencyController.SceneObject.GetAllBelow(texts);
        Assert.Contains("123", texts.Select(text => text.Value));
    }

    [Fact]
    public void Each_human_is_called_by_his_name()
    {
        EndTurn();
        var band = SceneManager.FindFirst<NewTurnPopupController>()!;
        Assert.Contains("Keeper 2's turn", band.GetBelowAll<Text>().Select(text => text.Value));
    }

    /// <summary>
    /// Whichever human wins, the screen shows the victory; the row with the winner's icon tells
    /// whose it is.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_result_is_that_of_the_human_who_has_won(int winner)
    {
        MapEvents.Raise(new ForceWinGameEvent(winner));
        Await(() => Host.Find("AfterLevel") is { Active: true });
        var result = Host.Find("AfterLevel")!.Transform;
        Assert.True(Host.Find("AfterLevel/Frame/Won")!.Active);
        Assert.Equal(winner == 1 ? "Keeper" : "Keeper 2", result.GetBelowAll<ScoreOtherPlayerView>().Single(row => row.IsWinnerIcon.ActiveSelf).PlayerName.Value);
    }

    /// <summary>
    /// Serves for the first player's turn only, since it waits until player 2 is to move.
    /// </summary>
    private void EndTurn()
    {
        Host.Click("MainUI/Turn/End");
        Await(() => Rules.World.CurrentPlayer?.PlayerNumber == 2 && Rules.GameState is WaitingForInputState);
    }

    /// <summary>
    /// Heights are set to zero on both points, so that just the distance across the map counts.
    /// </summary>
    private float GetDistanceToCapital()
    {
        var capital = Rules.World.CurrentPlayer!.GetFirstOwnedEntityOfType<BaseCity>()!.GetPosition();
        return Vector3.Distance(capital with { Y = 0 }, AGame.Service<CameraController>().LookAtPosition with { Y = 0 });
    }
}
