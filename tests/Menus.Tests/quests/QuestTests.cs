/*
 * Checks the quest board: which quests it gives and when, how events count, how claims are paid,
 * and how the window and the notes follow. The tests raise events or set counts directly, move
 * time with Wait in the running game or with Return across a restart, and then read the board, the
 * purse and the notes. A quest object belongs to the run in which it was found, so it has to be
 * looked up again after a Return. Expected complaints are announced before the call that logs
 * them.
 */
using Engine.Ui;
using Questboard;
using Questboard.Definitions.Quests;
using Questboard.Events;
using Questboard.QuestboardWindow;
using Tavu.Rewards;
using Tavu.View;
using Xunit;

namespace Larkmere.Tests.Quests;

public class QuestTests : QuestFixture
{
    [Fact]
    public void A_new_player_has_three_quests_of_the_day_and_none_of_them_is_marked()
    {
        Assert.Equal(["QuestMatchPlayedDaily", "QuestUnitTrainedDaily", "QuestUnitUpgradeDaily"], Quests(QuestTimeType.Daily));
        Assert.Equal((6, 6, 3, 15), (Quests(QuestTimeType.Weekly).Length, Quests(QuestTimeType.Monthly).Length, Board.StandaloneCompleteActiveQuests.Count, Board.ActiveAchievements.Count));
        Assert.DoesNotContain(Board.ActiveQuests, quest => quest.State.IsNew);
        Assert.Equal(0, Notes("NotesGoals"));
    }

    [Fact]
    public void Quests_that_are_given_up_one_after_another_leave_the_list_whole()
    {
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowQuests"));
        Host.StepSeconds(1);
        var rows = Host.Find("WindowLayer/Quests/Frame/Body/QuestsSide/List/All/Entries")!.Require<RowList>();
        Find("QuestMatchPlayedDaily").Cancel(QuestCancelSourceType.User);
        Host.StepSeconds(0.2f);
        // The first row is still on its way out after 0.2 seconds, so the second quest is given up
        // while the list is moving.
        Assert.Equal(3, rows.Rows.Count());
        Find("QuestUnitTrainedDaily").Cancel(QuestCancelSourceType.User);
        Host.StepSeconds(1);
        var row = Assert.Single(rows.Rows);
        // The row that stays must show the right quest and be at full size, whatever happened to
        // the rows beside it.
        Assert.Equal(("QuestUnitUpgradeDaily", Vector3.One), (row.Require<QuestboardEntryDisplay>().LinkedQuest!.Definition.ID, row.Transform.LocalScale));
    }

    [Fact]
    public void The_window_opens_where_the_quest_is_that_was_asked_for()
    {
        // One quest each of the week, the month, the achievements and the day, so the window has
        // to open on a different list each time.
        foreach (var id in new[] { "QuestEnemyKilledWeekly", "QuestUnitUpgradeMonthly", "DeedUnitUpgrade", "QuestUnitUpgradeDaily" })
        {
            VevIvaz.WindowManager.OpenWindowOnRoot(Board.QuestsWindow!, Find(id));
            Host.StepSeconds(1);
            var rows = new List<QuestboardEntryDisplay>();
            SceneManager.FindAll(rows);
            // Rows that are not shown are left out, so the quest must be in the list that is open.
            Assert.Contains(Find(id), rows.Where(row => row.IsActiveAndEnabled).Select(row => row.LinkedQuest));
            VevIvaz.WindowManager.CloseAllWindowsImmediately();
        }
    }

    [Fact]
    public void Who_takes_a_reward_twice_is_not_led_away_by_the_next_quest()
    {
        // Leaves two quests of the day, so it is known which one moves up into the first row.
        Find("QuestUnitTrainedDaily").Cancel(QuestCancelSourceType.User);
        Find("QuestMatchPlayedDaily").State.CurrentCount = 2;
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>("WindowQuests"));
        Host.StepSeconds(1);
        var row = Host.Find("WindowLayer/Quests/Frame/Body/QuestsSide/List/All/Entries")!.Require<RowList>().Rows.First();
        // Both buttons lie there, one after the other.
        var take = (RectTransform)row.Transform.FindChild("Take")!;
        // The point lies 20 units inside the right end of the button. It is worked out once, since
        // the second tap must hit the same place.
        var place = take.GetAbove<Canvas>()!.RootCanvas.Camera!.WorldToScreen(take.ToWorld(new(take.Rect.Max.X - 20, take.Rect.Center.Y, 0)));
        Host.Tap(new(place.X, place.Y));
        Host.StepSeconds(0.45f);
        Host.Tap(new(place.X, place.Y));
        Host.StepSeconds(1);
        Assert.Equal("QuestUnitUpgradeDaily", row.Require<QuestboardEntryDisplay>().LinkedQuest!.Definition.ID);
        // A second window here would mean that the second tap had reached the button of the quest
        // that moved up.
        Assert.Single(VevIvaz.WindowManager.OpenedWindows);
    }

    [Fact]
    public void What_was_counted_is_there_after_a_restart_and_is_paid_once()
    {
        Raise(new EventQuestboardUnitUpgrade(), 2);
        Return(TimeSpan.FromMinutes(1));
        Assert.Equal((2, 2), (Find("QuestUnitUpgradeDaily").CurrentCount, Find("DeedUnitUpgrade").CurrentCount));
        Raise(new EventQuestboardUnitUpgrade(), 5);
        var quest = Find("QuestUnitUpgradeDaily");
        // The quest of the day stops at its goal of 3, while that of the month goes on to 2 + 5 =
        // 7. The one note is for the quest that can now be claimed.
        Assert.Equal((3, 7, 1), (quest.CurrentCount, Find("QuestUnitUpgradeMonthly").CurrentCount, Notes("NotesQuestsDaily")));

        Return(TimeSpan.FromMinutes(1));
        quest = Find("QuestUnitUpgradeDaily");
        var gold = Owned("CurrencyGold");
        quest.Claim(2, out var updates);
        // The second claim is refused with a logged complaint: it pays nothing and returns an
        // empty list of updates.
        Host.Expect("not claimable");
        quest.Claim(2, out var none);
        Assert.Equal((gold + 240, 1, 0), (Owned("CurrencyGold"), updates.Count, none.Count));
        // The paid quest counts towards the goal for finished quests, and its note is gone.
        Assert.Equal((1, 0), (Find("QuestCompleteQuestsDaily").CurrentCount, Notes("NotesQuestsDaily")));
        Return(TimeSpan.FromMinutes(1));
        // After another restart the paid quest does not return, and the gold is neither lost nor
        // paid again.
        Assert.DoesNotContain("QuestUnitUpgradeDaily", Quests(QuestTimeType.Daily));
        Assert.Equal(gold + 240, Owned("CurrencyGold"));
    }

    [Fact]
    public void What_cannot_be_paid_can_be_claimed_later()
    {
        var (quest, deed) = (Find("QuestUnitUpgradeDaily"), Find("DeedWatchAd"));
        Raise(new EventQuestboardUnitUpgrade(), 3);
        // Five songs bring the achievement to its first goal.
        for (var i = 0; i < 5; i++)
            Bard.OnRewardedVideoResultSignal.Dispatch("tavern", true);
        var claimer = AGame.Service<IGlobalCurrencyClaimer>();
        // Without this service nothing can be paid. A claim must then leave the quest on the board
        // and both goals claimable.
        AGame.UnregisterService(claimer);
        Host.Expect("cannot be paid now");
        quest.Claim(1, out _);
        deed.Claim(1, out _);
        Assert.True(quest.IsClaimable && deed.IsClaimable && Board.ActiveQuests.Contains(quest));

        AGame.RegisterService(claimer);
        quest.Claim(1, out _);
        deed.Claim(1, out _);
        // The achievement starts again at 0 with a goal of 15, while the quest leaves the board
        // for good.
        Assert.Equal((0, 15, false), (deed.CurrentCount, deed.RequiredCount, Board.ActiveQuests.Contains(quest)));
    }

    [Fact]
    public void An_achievement_asks_for_more_and_pays_more_at_each_level()
    {
        var gold = Owned("CurrencyGold");
        // One that was complete when the game started goes on counting, too.
        Raise(new EventQuestboardTalentBought(), 6);
        // The return makes the achievement complete from the start of the new run, which is the
        // case to be tested.
        Return(TimeSpan.FromMinutes(1));
        var deed = Find("DeedBuyTalent");
        // Six were bought, but the count stops at the goal of 5.
        Assert.Equal(5, deed.CurrentCount);
        deed.Claim(1, out _);
        Raise(new EventQuestboardTalentBought(), 10);
        Assert.Equal((10, 10), (deed.CurrentCount, deed.RequiredCount));
        deed.Claim(1, out _);
        // The goals go 5, 10, 15, and the first two pay 200 and 300 gold.
        Assert.Equal((gold + 200 + 300, 15), (Owned("CurrencyGold"), deed.RequiredCount));
    }

    [Fact]
    public void Rewards_grow_with_finished_worlds()
    {
        var config = Board.ConfigTable!.config!;
        config.worldProgressRewardMultiplicators = [1, 1.5f];
        // Wins the rest of World01, so that one world is finished and the second factor applies:
        // 120 gold times 1.5 gives 180.
        for (var level = 2; level < 10; level++)
            World("World01").WorldData.AddLevelData(level, turnCount: 10, won: true);
        Raise(new EventQuestboardUnitUpgrade(), 3);
        var gold = Owned("CurrencyGold");
        Find("QuestUnitUpgradeDaily").Claim(0, out _);
        Assert.Equal(gold + 180, Owned("CurrencyGold"));
    }

    [Fact]
    public void Quests_are_topped_up_every_twelve_hours_and_never_ask_for_the_same_twice()
    {
        Wait(TimeSpan.FromHours(11.9));
        Assert.Equal(3, Quests(QuestTimeType.Daily).Length);
        // Together 12.1 hours, just past the time at which two quests join the first three.
        Wait(TimeSpan.FromHours(0.2));
        Check();
        Assert.Equal(2, Notes("NotesQuestsDaily"));

        // However long the player was away, they are topped up once.
        Find("QuestMatchPlayedDaily").Cancel(QuestCancelSourceType.User);
        // Six spans of twelve hours go by, but the board is only filled up to five again.
        Return(TimeSpan.FromDays(3));
        Check();
        Wait(TimeSpan.FromHours(1));
        Assert.Equal(5, Quests(QuestTimeType.Daily).Length);

        void Check()
        {
            // The types of the definitions are compared, so two quests with different IDs that ask
            // for the same thing would fail.
            var kinds = Board.ActiveQuests.Where(quest => quest.Definition.QuestTimeType == QuestTimeType.Daily).Select(quest => quest.Definition.GetType()).ToList();
            Assert.Equal((5, 5), (kinds.Count, kinds.Distinct().Count()));
            // The player has neither winter nor daily tasks yet.
            Assert.DoesNotContain(typeof(QuestHardMatchWinDefinition), kinds);
            Assert.DoesNotContain(typeof(QuestEventPlayedDefinition), kinds);
        }
    }

    [Fact]
    public void Quests_that_come_after_the_window_was_closed_are_marked()
    {
        // The window is opened and closed first, because having looked at it once must not keep
        // later quests from being marked.
        VevIvaz.WindowManager.OpenWindowOnRoot(Board.QuestsWindow!);
        Host.StepSeconds(1);
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Wait(TimeSpan.FromHours(12.1));
        Assert.Equal(2, Notes("NotesQuestsDaily"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void All_quests_of_the_week_change_at_once_and_their_goal_begins_anew(bool isClosed)
    {
        var old = Find("QuestEnemyKilledWeekly");
        // The count is set directly, so that the quest can be claimed and the goal of the week has
        // something to lose.
        Board.ActiveQuests.First(quest => quest.Definition.ID == "QuestCityCapturedWeekly").State.CurrentCount = 12;
        Find("QuestCityCapturedWeekly").Claim(1, out _);
        Assert.Equal(1, Find("QuestCompleteQuestsWeekly").CurrentCount);
        var changes = 0;
        Board.SignalOnQuestboardChanged.AddListener(() => changes++);
        if (isClosed)
            Return(TimeSpan.FromDays(7.1));
        else
            Wait(TimeSpan.FromDays(7.1));
        var quests = Board.ActiveQuests.Where(quest => quest.Definition.QuestTimeType == QuestTimeType.Weekly).ToList();
        // All six are new, and the goal of the week is back at 0 from 1.
        Assert.Equal((6, 6, 0), (quests.Count, quests.Count(quest => quest.State.IsNew), Find("QuestCompleteQuestsWeekly").CurrentCount));
        Assert.DoesNotContain(old, quests);
        quests.ForEach(quest => quest.State.IsNew = false);
        Wait(TimeSpan.FromHours(1));
        Assert.DoesNotContain(quests, quest => quest.State.IsNew);
        // An hour later the same quest objects must be there in the same order, so the change
        // happens once and not at each check.
        Assert.Equal(quests, Board.ActiveQuests.Where(quest => quest.Definition.QuestTimeType == QuestTimeType.Weekly));
        // Whatever was asked for before, the same is counted once now.
        foreach (var quest in quests.Where(quest => quest.Definition is QuestUnitUpgradeDefinition))
        {
            // A quest of last week that still listened could count the same event again, so the
            // result must be exactly 1.
            Raise(new EventQuestboardUnitUpgrade(), 1);
            Assert.Equal(1, quest.CurrentCount);
        }
    }

    [Fact]
    public void Leaving_the_game_begins_no_time_anew()
    {
        // 8 hours in the game and 3.9 away make 11.9, just short of twelve. If leaving began the
        // time anew, the last 0.2 hours would bring no quests.
        Wait(TimeSpan.FromHours(8));
        Return(TimeSpan.FromHours(3.9));
        Assert.Equal(3, Quests(QuestTimeType.Daily).Length);
        Wait(TimeSpan.FromHours(0.2));
        Assert.Equal(5, Quests(QuestTimeType.Daily).Length);
    }

    [Fact]
    public void A_goal_that_has_left_the_game_is_forgotten_and_the_rest_stays()
    {
        Raise(new EventQuestboardUnitUpgrade(), 1);
        // Renaming the loaded definitions makes the next run meet saved IDs that it does not know.
        Find("QuestMatchPlayedDaily").Definition.ID = "QuestOfOldTimes";
        Find("DeedMatchPlayed").Definition.ID = "DeedOfOldTimes";
        Board.ActiveQuests[0].State.IsNew = true;
        Host.Step(2);
        Return(TimeSpan.FromMinutes(1), expectedError: "not found");
        Assert.Equal(["QuestUnitTrainedDaily", "QuestUnitUpgradeDaily"], Quests(QuestTimeType.Daily));
        // The quest that is still known keeps its count of 1. The renamed achievement is back
        // under its own name with a count of 0, so there are 15 again.
        Assert.Equal((1, 0, 15), (Find("QuestUnitUpgradeDaily").CurrentCount, Find("DeedMatchPlayed").CurrentCount, Board.ActiveAchievements.Count));
    }

    private static int Notes(string holder) => Assets.Load<Tavu.Services.GlobalNotificationHolder>(holder)!.TotalNotificationsCount;
}
