/*
 * Does each deed that costs or earns something outside the matches, restarts the game from the
 * files as they are one frame later, and requires the same possessions. The deeds stand in a table
 * by name, and each name is one case of the test. Ledger writes all possessions into one text,
 * sorting cards and quests so that their order does not matter. A new kind of possession is only
 * guarded once Ledger lists it.
 */
using Engine.Ui;
using InventorySystem;
using Larkmere.Tests.Quests;
using Questboard;
using Shop;
using TalentSystem;
using TalentSystem.UI;
using Tavu.Currency;
using Tavu.View.Window;
using Xunit;

namespace Larkmere.Tests.Roads;

/// <summary>All that a player can pay and be paid for around the matches: whoever kills the game in the next moment has both or neither.</summary>
public class KilledGamesTests : QuestFixture
{
    private static readonly Dictionary<string, Action<KilledGamesTests>> _deeds = new()
    {
        ["a card's level"] = _ => Assert.True(Cards.TryUpgrade(Cards.GetEquipedUnits()[0])),
        ["a talent"] = test =>
        {
            // The button is looked up in the open view, so the screen gets two seconds to appear
            // first.
            VevIvaz.ScreenManager.ChangeScreen("TalentView");
            test.Host.StepSeconds(2);
            SceneManager.FindFirst<TalentsDisplayController>()!.Transform.FindChild("Buy")!.SceneObject.Require<Button>().Clicked.Invoke();
        },
        ["a quest"] = _ =>
        {
            var quest = Board.ActiveQuests[0];
            // Fills the quest by hand, so that it can be claimed without playing for it.
            quest.CurrentCount = quest.RequiredCount;
            quest.Claim(1, out var _);
        },
        ["a step of the season"] = _ => Season.SkipTier(),
        ["a gift of the season"] = _ => Assert.True(Season.TryClaimTierReward(1, PremiumRewardType.Free)),
        ["energy for gems"] = test => test.Buy("Energy", "WindowEnergy", null),
        ["a day of the calendar"] = _ => Assert.NotNull(AGame.Service<DailyRewardManager>().TryClaimCurrentReward(doubledReward: false)),
    };

    /// <summary>
    /// The test receives names and looks the deeds up again, because xunit can show a string for
    /// each case but not a delegate.
    /// </summary>
    public static TheoryData<string> Deeds => [.. _deeds.Keys];

    /// <summary>
    /// These ask for the service at each use. After the restart they must reach the new game's
    /// services; a kept reference would still show the old ones.
    /// </summary>
    private static InventoryManager Cards => AGame.Service<InventoryManager>();
    private static BattlePassManager Season => AGame.Service<BattlePassManager>();
    private static Wallet Wallet => AGame.Service<ICurrencyManager>().GlobalWallet;

    [Theory]
    [MemberData(nameof(Deeds))]
    public void Who_kills_the_game_after_a_purchase_or_a_gift_finds_all_as_it_was(string deed)
    {
        for (var level = 2; level < 9; level++)
            World("World01").WorldData.AddLevelData(level, turnCount: 10, won: true);
        foreach (var currency in new[] { "CurrencyGold", "CurrencyGems", "MaterialWarrior" })
            Wallet.SetCurrency(Assets.Load<CurrencyDefinitionInt>(currency)!, 5000, DirtyFlag.OnEndOfFrame);
        AGame.Service<PlayerManager>().AddExperience(500);
        Season.SkipTier();
        Wait(TimeSpan.FromHours(1));
        // Taken after all preparations, so that the difference to the next ledger comes from the
        // deed alone.
        var before = Ledger();

        _deeds[deed](this);
        // One frame is all the game gets to write its files, including what is left for the end of
        // the frame.
        Host.Step();
        var after = Ledger();
        // A deed that did nothing would pass the comparison after the restart without proving
        // anything.
        Assert.NotEqual(before, after);
        // The files are read while the old game still runs, so nothing that it might save on
        // closing can help.
        RestartFrom(ReadFiles());
        // The ledger lists the active quests, which are complete only when the board is ready.
        Assert.True(Host.StepUntil(() => Board.IsReady));
        Assert.Equal(after, Ledger());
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
        // The definition names the asset to open, while the window's name is part of the path to
        // its button, as with "WindowEnergy" and "Energy".
        VevIvaz.WindowManager.OpenWindowOnRoot(Assets.Load<WindowDefinition>(definition)!, context);
        Host.StepSeconds(1);
        Host.Click($"WindowLayer/{window}/Frame/Body/Buttons/Buy");
    }
}
