/*
 * Plays the wheel that opens before a match and the one in the window of a place, and compares
 * gold, gems, coins, tickets and researches with the prize on show. The tests note the balances
 * first, spin, read the prize from the scene through Won and then let the window close. Reading
 * must come before closing, because Won needs a wheel that is still there. Restarts from files
 * copied at chosen moments show what was saved by then.
 */
using Larkmere.Tests.Levels;
using Larkmere.Tests.MatchUi;
using Shop;
using Tavu.TurnBasedGame.Research;
using UI.LevelUI;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.ShopTests;

/// <summary>The wheel before a match and that of a place pay what they show, whatever the player does meanwhile.</summary>
public class WheelsInMatchTests : PlayedLevelFixture
{
    /// <summary>
    /// The time the tests allow for a spin. Where the prize is to be read they wait one second less
    /// and let the rest pass afterwards.
    /// </summary>
    private const float SpinSeconds = 6.5f;

    private static int Coins => Match.GameWorld.Players[1].Wallet.GetCurrencyPocket<int>(Match.GameWorld.MapData.MainCurrency)!.Value;
    private static int Researches => ((ATechPlayer)Match.GameWorld.Players[1]).ResearchTree.ResearchItems.Count(research => research.IsUnlocked);

    [Fact]
    public void The_wheel_turns_for_nothing_and_then_for_a_ticket()
    {
        // Both talents must be learned before the level starts: one brings the wheel, the other
        // the additional research counted at the end.
        Learn("AttrLuckyWheel");
        Learn("AttrStepAhead");
        StartLevel("World01", 0);
        Host.StepSeconds(1);
        // While the wheel is open, the top bar of the match does not exist yet.
        Assert.Equal(("WindowMatchWheel", null), (OpenWindow, SceneManager.FindFirst<IngameTopUIController>()));
        var (gold, gems, tickets, coins, researches) = (Owned("CurrencyGold"), Owned("CurrencyGems"), Owned("CurrencyTicket"), Coins, Researches);

        // Impatient players press twice, which is too early, and later once more.
        Host.Press(Key.Back);
        Host.Press(Key.Back);
        Host.StepSeconds(1);
        Host.Press(Key.Back);
        Host.StepSeconds(1);
        // The free spin has paid in gold by now, although the wheel was hurried by the key.
        Assert.Equal(gold + Won.CurrencyReward!.Value, Owned("CurrencyGold"));
        Host.StepSeconds(1);
        Host.Click("Ticket");
        Host.StepSeconds(SpinSeconds - 1);
        var won = Won;
        Host.StepSeconds(3);

        Assert.Null(OpenWindow);
        Assert.NotNull(SceneManager.FindFirst<IngameTopUIController>());
        Assert.Equal(tickets - 1, Owned("CurrencyTicket"));
        Assert.Equal(gems + (won.CurrencyReward?.Value ?? 0), Owned("CurrencyGems"));
        // A prize is either a currency or something for the match, so the kind that was not won
        // counts as 0 here and in the line for gems.
        Assert.Equal(coins + ((won.IngameReward as CurrencyIngameReward)?.BaseReward!.Value ?? 0), Coins);
        // One research comes from the talent in either case, and a second only if the wheel drew
        // one.
        Assert.Equal(researches + (won.RewardType == LuckyWheelRewardType.Research ? 2 : 1), Researches);
        EndTurn();
    }

    [Fact]
    public void Who_leaves_in_his_first_turn_keeps_what_he_has_won()
    {
        Learn("AttrLuckyWheel");
        Learn("AttrStepAhead");
        StartLevel("World01", 0);
        Host.StepSeconds(1);
        var (gold, coins, researches) = (Owned("CurrencyGold"), Coins, Researches);
        Host.Click("Spin");
        Host.StepSeconds(1);
        // A copy of the files one second into the spin, as if the game had been killed there. The
        // loop below expects the full prize from it, so the prize must be saved before the wheel
        // stops.
        var killed = ReadFiles();
        Host.StepSeconds(SpinSeconds);
        var won = Owned("CurrencyGold");
        Assert.NotEqual(gold, won);
        // These 25 coins are added after the first copy, so only the second set of files may bring
        // them. That gives the expected help of 0 and 25.
        TurnLedger.Current.AddGift("WheelCoins25");
        Host.Click("Leave");
        Host.StepSeconds(2);
        var left = ReadFiles();

        // The research comes after the wheel, also to those who have not seen that end.
        foreach (var (files, help) in new[] { (killed, 0), (left, 25) })
        {
            RestartFrom(files);
            Assert.Equal(won, Owned("CurrencyGold"));
            LetTestsPlay(World("World01"), 0);
            Levels.ResumeCurrentLevel();
            AwaitHuman();
            Host.StepSeconds(2);
            Assert.Equal((null, coins + help, researches + 1), (OpenWindow, Coins, Researches));
        }

        // A match of his own that he plays meanwhile is another one.
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true }, 60));
        Host.Click("NewAIGame");
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.ActiveSceneController is LevelScreenController { HasFocus: true }, 60));
        AwaitHuman();
        Host.StepSeconds(2);
        // The other match gets no research from the talent, so the count is the one from before
        // the wheel.
        Assert.Equal(researches, Researches);

        RestartAndResume("World01", 0);
        Host.StepSeconds(2);
        EndTurn();
        RestartAndResume("World01", 0);
        // After a finished turn and another resume it is still one research more and not two, so
        // it is not handed out again.
        Assert.Equal(researches + 1, Researches);
    }

    [Fact]
    public void Nobody_waits_for_a_wheel_that_cannot_be_shown()
    {
        Learn("AttrLuckyWheel");
        Learn("AttrStepAhead");
        // No window can be loaded from this path. The failure must be reported, and the match has
        // to show its top bar and let a turn end all the same.
        Assets.Load<WindowDefinition>("WindowMatchWheel")!.ResourcePath = "windows/None";
        Host.Expect("windows/None");
        StartLevel("World01", 0);
        Host.StepSeconds(1);
        Assert.NotNull(SceneManager.FindFirst<IngameTopUIController>());
        EndTurn();
    }

    [Theory]
    [InlineData("Pay")]
    [InlineData("Listen")]
    public void A_place_turns_its_wheel_once_and_the_next_one_may_have_none(string answer)
    {
        StartLevel("World01", 0);
        for (var time = 0; time < 3; time++)
        {
            Open("PlaceShrine");
            // Read anew in each round, since the prizes of the rounds before have already changed
            // the balances.
            var (gold, gems, coins) = (Owned("CurrencyGold"), Owned("CurrencyGems"), Coins);
            Host.Click("PlaceBonus/Frame/Body/Right/Answers/" + answer);
            if (answer == "Pay")
                Host.Press(Key.Back);
            // After paying, the wait ends while the prize can still be read. The song's round
            // reads no prize and waits until the wheel is done.
            Host.StepSeconds(answer == "Pay" ? SpinSeconds - 1 : SpinSeconds + 3);
            if (answer == "Pay")
            {
                var won = Won;
                Host.StepSeconds(3);
                // The spin costs 5 gems and a gem prize returns 3, so the balance falls by 2 or by
                // 5.
                Assert.Equal(gems - 5 + (won.CurrencyReward?.CurrencyDefinition!.AssetName == "CurrencyGems" ? 3 : 0), Owned("CurrencyGems"));
                Assert.Equal(gold + (won.CurrencyReward?.CurrencyDefinition!.AssetName == "CurrencyGold" ? 60 : 0), Owned("CurrencyGold"));
                Assert.Equal(coins + ((won.IngameReward as CurrencyIngameReward)?.BaseReward!.Value ?? 0), Coins);
            }
            Host.StepSeconds(5);
            Assert.Null(OpenWindow);
        }
        // This place opens the same window, but here it is refused, and it must close without a
        // spin.
        Open("PlaceForge");
        Host.Click("PlaceBonus/Frame/Refuse");
        Host.StepSeconds(1);
        Assert.Null(OpenWindow);
    }

    /// <summary>The one that lies highest.</summary>
    private static SingleLuckyWheelPoolMember Won => SceneManager.FindFirst<PrizeWheel>()!.GetBelowAll<LuckyWheelReward>().MaxBy(prize => prize.Transform.FindChild("Picture")!.Position.Y)!.Reward;

    private static void Learn(string talent)
    {
        var attribute = Assets.Load<BoolPlayerAttribute>(talent)!;
        attribute.DefaultValue = true;
        attribute.Recalculate();
    }

    private void Open(string place)
    {
        var preset = Assets.Load<InteractableWRewardMOPreset>(place)!;
        VevIvaz.WindowManager.OpenWindowOnRoot(preset.BonusAdRewardWindow, new IngameInteractibleObjAdContext(preset, preset.Effects![0]));
        Host.StepSeconds(1);
        // Stops here if the window did not open, before a click goes to a button that is not
        // there.
        Assert.Equal("WindowPlaceBonus", OpenWindow);
    }
}
