/*
 * Follows one player through three days, with a restart for each night, and checks the purse after
 * every step. WinMatch goes from the play button to the closed result, and Sleep moves the clock,
 * restarts the game and comes home again. The amounts build on each other, so a changed price or
 * reward shifts all the sums after it.
 */
using Larkmere.Tests.Levels;
using Questboard;
using Questboard.Definitions.Quests;
using Shop;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Roads;

/// <summary>A player's first days as he lives them: through the buttons, with the game closed at night.</summary>
public class FirstDaysTests : PlayedLevelFixture
{
    /// <summary>
    /// Sleep moves this on before it restarts, and StartTime hands it to the game. From noon, 20
    /// hours lead to 8 the next morning and then to 4 the morning after, so each night crosses one
    /// midnight.
    /// </summary>
    private DateTime _now = new(2026, 3, 2, 12, 0, 0);

    protected override DateTime? StartTime => _now;

    private static ChestSlotController FirstSlot => AGame.Service<TimedChestsManager>().Controllers.Single(slot => slot.Position == 0);

    [Fact]
    public void Matches_chest_calendar_and_quests_lead_from_day_to_day_and_each_pays_once()
    {
        SaveData.PlayerProfileData.InitialLevelTutorialFinished = true;
        SaveData.ApplicationData.ToggleTutorialsDisabledState();
        ComeHome();
        Assert.Equal((25, 500, 60), Purse());
        WinMatch(level: 0);
        // A match costs 5 energy. The first victory pays 200 gold, the second 220 gold and 10
        // gems.
        Assert.Equal((20, 700, 60), Purse());
        WinMatch(level: 1);
        Assert.Equal((15, 920, 70), Purse());
        Assert.Equal(2, AGame.Service<TimedChestsManager>().ChestInSlotsCount);
        // Started before the night, so that the chest is ready to claim 20 hours later.
        AGame.Service<TimedChestsManager>().StartOpening(FirstSlot);

        Sleep();
        Assert.Equal("WindowCalendar", Windows);
        Host.Click("WindowLayer/Calendar/Frame/Body/Days/Day1/Today/Paper/Take");
        Host.StepSeconds(2);
        CloseAll();
        Assert.Equal((30, 1020, 70), Purse());
        Assert.True(FirstSlot.IsReadyToClaim);

        // The quests are there from the first visit on: each victory has counted.
        WinMatch(level: 2);
        Assert.Equal(3, AGame.Service<QuestboardManager>().ActiveAchievements.Single(deed => deed.Definition.ID == "DeedNormalMatchWin").CurrentCount);
        var quest = AGame.Service<QuestboardManager>().ActiveQuests.Single(quest => quest.Definition is QuestMatchPlayedDefinition { QuestTimeType: QuestTimeType.Daily });
        Assert.True(quest.IsClaimable);
        var gold = Owned("CurrencyGold");
        quest.Claim(1, out _);
        Assert.Equal(gold + 120, Owned("CurrencyGold"));

        Sleep();
        Assert.Equal("WindowCalendar", Windows);
    }

    private static (int Energy, int Gold, int Gems) Purse() => (Owned("CurrencyEnergy"), Owned("CurrencyGold"), Owned("CurrencyGems"));

    /// <summary>From the button to the isles again.</summary>
    private void WinMatch(int level)
    {
        LetTestsPlay(World("World01"), level);
        Host.Click("Canvas/Chapters/Row/Moving/Start/Play");
        AwaitHuman();
        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        // The result window alone is not enough: the play view must also be current with no other
        // screen pending.
        Assert.True(Host.StepUntil(() => Windows == "WindowAfterLevel" && VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }, 60));
        // Nothing opens over the result.
        Host.StepSeconds(3);
        Assert.Equal("WindowAfterLevel", Windows);
        CloseAll();
    }

    private void Sleep()
    {
        _now += TimeSpan.FromHours(20);
        Restart();
        // The restarted game is told that it has loaded before the player comes home; the calendar
        // is expected after that.
        VevIvaz.Tell(new OnGameLoadedEvent());
        ComeHome();
    }

    private void ComeHome()
    {
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }));
        // Gives windows that open by themselves, such as the calendar, time to appear.
        Host.StepSeconds(3);
    }

    private void CloseAll()
    {
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.StepSeconds(2);
    }
}
