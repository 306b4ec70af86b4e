/*
 * Checks which offer greets the player, and when none may. Configure delivers remote values and
 * restarts, since they count from the next start; the tests then open the popup window directly or
 * run the queue tasks that would open it. What was drawn is read from the save data and from the
 * open window. The draw is random, so tests repeat it and judge what they have seen as a whole.
 */
using Larkmere.Tests.Modules;
using Shop;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>The offer that greets the player.</summary>
public class OfferPopupTests : MarketFixture
{
    private static SpecialOffersPopupManager Popups => AGame.Service<SpecialOffersPopupManager>();

    [Fact]
    public void It_never_brings_the_same_kind_twice_in_a_row()
    {
        var last = SaveData.ApplicationData.LastShowedSpecialOfferPopup;
        for (var i = 0; i < 12; i++)
        {
            Open("WindowOfferPopup");
            var kind = SaveData.ApplicationData.LastShowedSpecialOfferPopup;
            // Diamonds may follow themselves; for the other kinds a repeat is an error.
            Assert.True(kind != last || kind == SpecialPopupOfferType.Diamonds, $"{kind} after {last}");
            last = kind;
            VevIvaz.WindowManager.CloseAllWindowsImmediately();
        }
    }

    [Theory]
    [InlineData(59, 0, 0, null)]
    [InlineData(60, 0, 0, "60")]
    [InlineData(60, 1, 0, null)]
    [InlineData(200, 0, 0, "180")]
    [InlineData(200, 0, 1, "60")]
    [InlineData(400, 1, 1, "400")]
    public void Of_the_chests_it_shows_the_best_that_only_gems_open(int gems, int rareKeys, int legendaryKeys, string? price)
    {
        // Blocking three kinds leaves fewer rivals to the chest in the draw, so that twelve rounds
        // are enough to meet it.
        Configure("""{ "enabled": true, "allow_popup_offer": { "$type": "CompletedLevelsCondition" }, "blocked_types": [0, 4, 5] }""");
        // The cases show three prices: a rare key rules out the chest for 60, a legendary key the
        // one for 180, and neither the one for 400. With 200 gems and no key, 60 and 180 can be
        // paid and 180 wins; with a legendary key 60 is left. With 59 gems nothing can be paid.
        foreach (var (currency, amount) in new[] { ("CurrencyGems", gems), ("KeyRare", rareKeys), ("KeyLegendary", legendaryKeys) })
            AGame.Service<ICurrencyManager>().GlobalWallet.SetCurrency(Assets.Load<CurrencyDefinitionInt>(currency)!, amount, DirtyFlag.Manual);
        var seen = new HashSet<string?>();
        for (var i = 0; i < 12; i++)
        {
            // Diamonds is the kind that may repeat, so this memory keeps no chest out of the draw.
            // Without it, a chest shown in one round could not come in the next.
            SaveData.ApplicationData.LastShowedSpecialOfferPopup = SpecialPopupOfferType.Diamonds;
            Open("WindowOfferPopup");
            var isChest = SaveData.ApplicationData.LastShowedSpecialOfferPopup == SpecialPopupOfferType.KeyChest;
            seen.Add(isChest ? Host.Find("WindowLayer/OfferPopup/Frame/Body/Buttons/Chest/Price/Number")!.Require<Engine.Ui.Text>().Value : null);
            VevIvaz.WindowManager.CloseAllWindowsImmediately();
            Host.Step();
        }
        // Now and then no chest is drawn, and gems come in its place.
        seen.Remove(null);
        // The set must hold exactly the expected price: a second price fails, and so does a chest
        // where none was due.
        Assert.Equal(price == null ? [] : [price], seen);
    }

    [Theory]
    [InlineData("""{ "enabled": true, "allow_popup_offer": { "$type": "CompletedLevelsCondition" }, "blocked_types": [3] }""", true, true)]
    [InlineData("""{ "enabled": true, "allow_popup_offer": { "$type": "CompletedLevelsCondition", "activationVal": 1 }, "blocked_types": [3] }""", false, true)]
    [InlineData("""{ "enabled": false, "allow_popup_offer": { "$type": "CompletedLevelsCondition" }, "blocked_types": [3] }""", false, false)]
    [InlineData("""{ "enabled": true, "blocked_types": [3] }""", false, false)]
    public void It_comes_only_when_all_is_said_about_it(string config, bool isAllowed, bool isBlocked)
    {
        Configure(config);
        // No level has been won here, so a condition with activationVal 1 is not met, yet the
        // block on kind 3 still holds. If the offer is disabled or has no condition, the list of
        // blocked kinds does not count either.
        Assert.Equal((isAllowed, isBlocked), (Popups.IsAllowedToOpenOffer(), Popups.IsGivenTypeBlocked(3)));
    }

    [Theory]
    [InlineData(0, "Popup - - Popup - - Popup")]
    [InlineData(6, "Special - - Popup - - Special")]
    public void One_offer_in_three_days_greets_the_player(int levels, string expected)
    {
        Configure("""{ "enabled": true, "allow_popup_offer": { "$type": "CompletedLevelsCondition" }, "blocked_types": [] }""");
        for (var level = 0; level < levels; level++)
            World("World01").WorldData.AddLevelData(level, 10, won: true);
        var greetings = new List<string>();
        for (var day = 0; day < 7; day++)
        {
            ComeBack(Start.AddDays(day));
            // The special offer is asked first, so a Popup on day 3 of the second case means that
            // it had nothing to open that day. The pair runs twice to show that a second round
            // adds no window.
            AQueueableTask[] tasks = [new SpecialOfferPopup(), new SpecialOffersPopup(), new SpecialOfferPopup(), new SpecialOffersPopup()];
            foreach (var task in tasks)
            {
                task.Execute();
                Host.StepSeconds(1);
            }
            // SingleOrDefault throws if two windows are open, so this also proves that one day
            // brings one greeting at most. ComeBack has closed the window of the day before.
            greetings.Add(VevIvaz.WindowManager.OpenedWindows.SingleOrDefault()?.WindowDefinition!.ID switch
            {
                "WindowSpecialOffer" => "Special", "WindowOfferPopup" => "Popup", _ => "-",
            });
        }
        Assert.Equal(expected, string.Join(" ", greetings));
    }

    [Fact]
    public void Who_comes_home_from_a_match_sees_what_he_has_won_before_any_offer()
    {
        // Levels 0 to 5 go to World01; 6 to 10 become levels 0 to 4 of World02, as 6 % 6 = 0 and
        // 10 % 6 = 4.
        for (var level = 0; level < 11; level++)
            World(level < 6 ? "World01" : "World02").WorldData.AddLevelData(level % 6, 10, won: true);
        // While this flag is set, both offer tasks run without opening a window.
        LevelManager.IsHomecoming = true;
        new SpecialOfferPopup().Execute();
        new SpecialOffersPopup().Execute();
        Assert.Empty(VevIvaz.WindowManager.OpenedWindows);

        // The task of highest priority in the queue has to run first; after it the same offer task
        // that did nothing before opens its window.
        Assets.Load<TaskQueue>("PlayPopups")!.Tasks.MaxBy(task => task.Priority)!.Execute();
        Assert.True(Popups.IsAllowedToOpenOffer());
        new SpecialOfferPopup().Execute();
        Assert.Single(VevIvaz.WindowManager.OpenedWindows);
    }

    /// <summary>Values from outside count from the next start on.</summary>
    private void Configure(string config)
    {
        RemoteFile.Deliver($$"""{ "special_popup": {{config}} }""");
        Restart();
    }
}
