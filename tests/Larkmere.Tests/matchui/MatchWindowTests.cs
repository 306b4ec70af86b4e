/*
 * Opens copies of the research and score windows over a small match and compares what they show
 * with the state of the players. Each test first lays out a plain map with two cities, then
 * changes research, money or points through the fixture. The windows get their data by
 * PrepareToOpenWindow, and their texts and states are read afterwards.
 */
using Engine.Ui;
using Larkmere.Tests.Rules;
using Map.Rules;
using Tavu.TurnBasedGame.Flow;
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using UI.Window;
using Xunit;

namespace Larkmere.Tests.MatchUi;

public class MatchWindowTests : RealmFixture
{
    [Fact]
    public void The_board_shows_what_is_known_what_can_be_paid_and_what_must_wait()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var board = EngineObject.Copy(Assets.Load<SceneObject>("windows/ResearchTree")!).Require<ResearchTreeWindowController>();
        board.PrepareToOpenWindow(new ResearchTreeWindowController.InputArgs(Human, null));
        Assert.Equal(("0/17", "AvailableAffordable", "Unavailable"), (board.ResearchCountText.Value, StateOf("ResearchHarvest"), StateOf("ResearchMilling")));

        var harvest = Assets.Load<ResearchPreset>("ResearchHarvest")!;
        Do(new UnlockResearchPAEvent(Human, harvest));
        // The board is not prepared again, so it has to follow the unlocking by itself. Harvest
        // counts as the first of 17, and Milling, which waited for it, can now be bought.
        Assert.Equal(("1/17", "Unlocked", "AvailableAffordable"), (board.ResearchCountText.Value, StateOf("ResearchHarvest"), StateOf("ResearchMilling")));

        // 15 is enough for Hunting but not for Milling, so one refresh shows both the affordable
        // and the unaffordable state.
        Human.Wallet.SetCurrency(Match.MainCurrency, 15, DirtyFlag.Manual);
        board.UpdateResearchItems();
        Assert.Equal(("AvailableAffordable", "AvailableNotAffordable"), (StateOf("ResearchHunting"), StateOf("ResearchMilling")));
        Assert.Throws<ArgumentException>(() => board.PrepareToOpenWindow("no player"));

        string StateOf(string research) => board.ResearchItems!.First(item => item.ResearchPreset!.AssetName == research).UIController.MultiStateBehaviour!.CurrentState;
    }

    [Fact]
    public void Points_are_summed_by_kind_and_players_stand_by_rank()
    {
        Play(new PlainMap().City(3, 3, 1).City(9, 5, 2));
        var scores = AGame.Service<ScoreManager>();
        Human.AddScore(scores.UnitTrained, 2);
        Rival.AddScore(scores.CityCaptured, 50);
        var window = EngineObject.Copy(Assets.Load<SceneObject>("windows/Score")!).Require<IngameScoreWindowController>();
        // Opened twice, because rows left over from the first time would spoil the counts below.
        for (var opening = 0; opening < 2; opening++)
            window.PrepareToOpenWindow(new IngameScoreWindowController.Params(Human, World.Players));

        var rows = window.GetBelowAll<ScoreEntryView>();
        Assert.Equal(16, rows.Count);
        // Rows 0, 4 and 9 carry the sums of their groups. Adding up all 16 rows would count the
        // points twice.
        Assert.Equal(Human.GetTotalScore(), new[] { 0, 4, 9 }.Sum(row => int.Parse(rows[row].TotalPointsText.Value)));
        Assert.Equal([Rival.PlayerName, Human.PlayerName], window.GetBelowAll<ScoreOtherPlayerView>().Select(row => row.PlayerName.Value));

        // Closed, only the three sum rows are active; opening the details brings out the other 13.
        Assert.Equal(3, rows.Count(row => row.SceneObject.Active));
        window.ScoreView.ToggleDetailsVisibility();
        Assert.Equal(16, rows.Count(row => row.SceneObject.Active));
    }
}
