/*
 * Checks that payment and goods are saved together, by restarting the game from the files as they
 * stood at a given moment. Purchases and gifts are compared through Ledger, a text of currencies,
 * cards, talents, quests, season and calendar. The way into a match and the way out of it are
 * watched with WatchFiles, and the game is restarted from every state that it collected. A saved
 * map decides which side must hold: with it the match goes on, without it the energy is back or
 * the reward is paid.
 */
using Engine.Ui;
using InventorySystem;
using Larkmere.Tests.Quests;
using Questboard;
using Shop;
using TalentSystem;
using TalentSystem.UI;
using Xunit;

namespace Larkmere.Tests.Roads;

/// <summary>All that a player can pay and be paid for around the matches: whoever kills the game in the next moment has both or neither.</summary>
public class KilledGamesTests : QuestFixture
{
    /// <summary>
    /// Each entry carries out one deed on a prepared game. Only the names go to the theory as data,
    /// and the test looks the action up again, so a new entry becomes a test case by itself.
    /// </summary>
    private static readonly Dictionary<string, Action<KilledGamesTests>> _deeds = new()
    {
        ["a card's level"] = _ => Assert.True(Cards.TryUpgrade(Cards.GetEquipedUnits()[0])),
        ["a talent"] = test =>
        {
            VevIvaz.ScreenManager.ChangeScreen("TalentView");
            test.Host.StepSeconds(2);
            SceneManager.FindFirst<TalentsDisplayController>()!.Transform.FindChild("Buy")!.SceneObject.Require<Button>().Clicked.Invoke();
        },
        ["a quest"] = _ =>
        {
            // The quest is filled up by hand, because only its payment matters here.
            var quest = Board.ActiveQuests[0];
            quest.CurrentCount = quest.RequiredCount;
            quest.Claim(1, out var _);
        },
        ["a step of the season"] = _ => Season.SkipTier(),
        ["a gift of the season"] = _ => Assert.True(Season.TryClaimTierReward(1, PremiumRewardType.Free)),
        ["energy for gems"] = test => test.Buy("Energy", "WindowEnergy", null),
        ["a day of the calendar"] = _ => Assert.NotNull(AGame.Service<DailyRewardManager>().TryClaimCurrentReward(doubledReward: false)),
    };

    public static TheoryData<string> Deeds => [.. _deeds.Keys];

    private static InventoryManager Cards => AGame.Service<InventoryManager>();
    private static BattlePassManager Season => AGame.Service<BattlePassManager>();
    private static Wallet Wallet => AGame.Service<ICurrencyManager>().GlobalWallet;

    [Theory]
    [MemberData(nameof(Deeds))]
    public void Who_kills_the_game_after_a_purchase_or_a_gift_finds_all_as_it_was(string deed)
    {
        // Levels, currencies and experience are prepared before the first ledger, so that each
        // deed can be paid for and its effect stands alone in the comparison.
        for (var level = 2; level < 9; level++)
            World("World01").WorldData.AddLevelData(level, turnCount: 10, won: true);
        foreach (var currency in new[] { "CurrencyGold", "CurrencyGems", "MaterialWarrior" })
            Wallet.SetCurrency(Assets.Load<CurrencyDefinitionInt>(currency)!, 5000, DirtyFlag.OnEndOfFrame);
        AGame.Service<PlayerManager>().AddExperience(500);
        Season.SkipTier();
        Wait(TimeSpan.FromHours(1));
        var before = Ledger();

        _deeds[deed](this);
        // A single step is all the time the game gets to write its files.
        Host.Step();
        var after = Ledger();
        // Without this, a deed that did nothing would pass the comparison after the restart.
        Assert.NotEqual(before, after);
        RestartFrom(ReadFiles());
        // The ledger reads the active quests, so the board must be ready first.
        Assert.True(Host.StepUntil(() => Board.IsReady));
        Assert.Equal(after, Ledger());
    }

    /// <summary>Nobody pays for a match that is not there, from the button to the first turn.</summary>
    [Fact]
    public void Who_kills_the_game_on_the_way_into_a_match_has_the_match_or_his_energy()
    {
        VevIvaz.ScreenManager.ChangeScreen("PlayView");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }));
        Host.StepSeconds(3);
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        LetTestsPlay(World("World01"), 2);
        var energy = Owned("CurrencyEnergy");
        Host.Click("Canvas/Chapters/Row/Moving/Start/Play");
        var moments = WatchFiles(() => SceneManager.FindFirst<AGameStateController>() is { GameState: WaitingForInputState });
        Assert.Equal(energy - 5, Owned("CurrencyEnergy"));
        // Each state is tried in turn: either the map was saved and 5 energy are gone, or there is
        // no map and the energy is whole. The states with a map are counted.
        var matches = moments.Count(files =>
        {
            RestartFrom(files);
            Host.Step();
            Assert.Equal(Levels.HasSavedMap ? energy - 5 : energy, Owned("CurrencyEnergy"));
            return Levels.HasSavedMap;
        });
        // At least one state must have the match and at least two must not, or the watching would
        // have missed one side of the change. With 10 states, 1 to 8 may have it.
        Assert.InRange(matches, 1, moments.Count - 2);
    }

    [Fact]
    public void Who_kills_the_game_on_the_way_into_a_daily_task_has_not_begun_it()
    {
        var task = AGame.Service<DailyTasksManager>().GetTaskGroupSettings(TimedTaskGroup.ShortTask)!.CurrentTask!;
        var energy = Owned("CurrencyEnergy");
        var price = ((CurrencyPrice)task.CurrentStartPrice!).Price;
        Wallet.SpendCurrency(price, DirtyFlag.OnEndOfFrame);
        // The payment is noted before the task starts. After the restart there is no match to show
        // for it, so the energy is expected back and the start uncounted.
        Levels.NotePaidStart(price, task);
        Levels.StartDailyTask(task);
        Host.Step();
        Assert.Equal((energy - price.Value, 1), (Owned("CurrencyEnergy"), task.CurrentStartCount));
        RestartFrom(ReadFiles());
        Host.Step();
        // The task is loaded again by its name, not read from the object held since before the
        // restart.
        Assert.Equal((energy, 0), (Owned("CurrencyEnergy"), Assets.Load<DailyTaskDefinition>(task.AssetName)!.CurrentStartCount));
    }

    [Fact]
    public void Who_kills_the_game_at_the_result_of_a_match_is_paid_and_has_played_it()
    {
        StartLevel("World01", 2);
        EndTurn();
        var (gold, played) = (Owned("CurrencyGold"), Matches());
        Match.MapEventAggregator!.Trigger(new ForceWinGameEvent(1));
        var moments = WatchFiles(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null });
        VevIvaz.WindowManager.CloseAllWindowsImmediately();
        Host.Step();
        // The state after the result has been closed is added by hand, since the watching ended
        // before that.
        moments.Add(ReadFiles());
        foreach (var files in moments)
        {
            RestartFrom(files);
            Assert.True(Host.StepUntil(() => Board.IsReady));
            // Both halves must agree: with a saved map the gold is unchanged and no match is
            // counted, without one the gold has changed and exactly one match more is counted.
            Assert.Equal((Levels.HasSavedMap, Levels.HasSavedMap ? 0 : 1), (Owned("CurrencyGold") == gold, Matches() - played));
        }

        static int Matches() => Find("DeedMatchPlayed").CurrentCount;
    }

    /// <summary>All that the player would miss.</summary>
    private static string Ledger() => string.Join('\n', [
        .. GlobalData.Get<CurrencyDefinitions>().Definitions.OfType<CurrencyDefinitionInt>().Select(currency => $"{currency.AssetName} {Wallet.GetCurrencyPocket<int>(currency)?.Value}"),
        .. Cards.GetItems(null, includeEquipped: true).Select(card => $"{card}").Order(),
        .. AGame.Service<TalentManager>().AllTalents.Select(talent => $"{talent.AssetName} {talent.CurrentLevel}"),
        .. Board.ActiveQuests.Select(quest => $"{quest.Definition.ID} {quest.CurrentCount}").Order(),
        $"season {Season.CurrentTier} {Season.CountUnclaimedRewards()}", $"calendar {AGame.Service<DailyRewardManager>().CurrentDailyRewardIndex}"]);

    private void Buy(string window, string definition, object? context)
    {
        // The definition opens the window, while the click finds it by its name in the scene, so
        // both names are needed.
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>(definition)!, context);
        Host.StepSeconds(1);
        Host.Click($"WindowLayer/{window}/Frame/Body/Buttons/Buy");
    }
}
