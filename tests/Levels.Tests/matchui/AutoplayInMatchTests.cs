/*
 * Plays a whole match through the autoplay buttons and checks when another brain acts for the
 * player, at what speed, and what it costs. Two values must be kept apart: AutoplayMode is what
 * the player has asked for, while IsAutoplayActive tells whether a turn is being played for him
 * now. They may differ, since a turn already begun is finished after the mode is switched off.
 * Tests therefore wait for the active flag or for a turn number before they click again or look at
 * the buttons.
 */
using Analytics;
using Analytics.AnalyticsEvent;
using Engine.Ui;
using Tavu.TurnBasedGame.AI;
using UI.LevelUI;
using Xunit;

namespace Larkmere.Tests.MatchUi;

/// <summary>The player hands over his turns by the buttons of a whole match, as he would with the mouse.</summary>
public class AutoplayInMatchTests : OwnMatchFixture
{
    /// <summary>
    /// Go plays on until stopped, One plays a single turn, and Brain opens the choice of who plays.
    /// The paths are constants because InlineData accepts nothing else.
    /// </summary>
    private const string Go = "Autoplay/Buttons/Go", One = "Autoplay/Buttons/One", Brain = "Autoplay/Buttons/Brain";

    private readonly AStrategyAutoplayManager _autoplay;

    public AutoplayInMatchTests() => _autoplay = AGame.Service<AStrategyAutoplayManager>();

    /// <summary>
    /// The sequencer carries the autoplay speed in its time scale, which is 1 again once autoplay
    /// has ended.
    /// </summary>
    private static float Speed => AGame.Service<IMapSequencer>().TimeScale;
    private IGameWorld World => Rules.World;

    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    [InlineData(8)]
    public void Somebody_plays_on_until_he_is_told_to_stop_and_then_ends_the_turn_that_he_has_begun(float speed)
    {
        ((StrategyAutoplayManager)_autoplay).UpdateRemoteData(new AutoplayRemoteConfig { PremiumAutoplayGameSpeed = speed }, RemoteUpdateResolveResult.Success);
        Click(Go);
        // Waiting for the active flag as well as turn 4 makes the next click fall inside a turn
        // that is being played for the player.
        Await(() => World.TurnNumber == 4 && _autoplay.IsAutoplayActive);
        Assert.Equal((speed, false), (Speed, Host.Find(One)!.Active));

        Click(Go);
        // The mode is off at once, but the begun turn is still played to its end, which brings
        // turn 5. The five seconds afterwards show that no further turn follows.
        Assert.Equal((AStrategyAutoplayManager.AutoplayModeType.TurnedOff, true), (_autoplay.AutoplayMode, _autoplay.IsAutoplayActive));
        AwaitTurn(5);
        Assert.Equal((1, false), (Speed, _autoplay.IsAutoplayActive));
        Host.StepSeconds(5);
        Assert.Equal(5, World.TurnNumber);
    }

    [Fact]
    public void Switched_off_and_on_again_in_the_middle_of_a_turn_he_plays_on()
    {
        Click(Go);
        Await(() => _autoplay.IsAutoplayActive);
        Click(Go);
        Assert.Equal((false, true), (Host.Find(Go)!.Active, Host.Find(One)!.Active));
        // Go is hidden after the stop, so autoplay is resumed through the service while the same
        // turn is still running.
        _autoplay.SetAutoplayMode(AStrategyAutoplayManager.AutoplayModeType.Continuous);
        Await(() => World.TurnNumber == 3 && _autoplay.IsAutoplayActive);
        Assert.Equal(1.5f, Speed);
    }

    [Fact]
    public void One_turn_is_one_turn_each_time()
    {
        Click(One);
        Await(() => _autoplay.IsAutoplayActive);
        // During a single turn Go disappears, and One and Brain refuse clicks, so the order cannot
        // be changed halfway.
        Assert.Equal((false, false, false), (Host.Find(Go)!.Active, Host.Find(One)!.Require<Button>().Interactable, Host.Find(Brain)!.Require<Button>().Interactable));
        AwaitTurn(2);
        Host.StepSeconds(5);
        Assert.Equal((2, false), (World.TurnNumber, _autoplay.IsAutoplayActive));
        // The second click shows that the single turn leaves nothing behind that would block the
        // next one.
        Click(One);
        AwaitTurn(3);
    }

    [Theory]
    [InlineData(Go)]
    [InlineData(One)]
    public void A_second_click_takes_back_what_has_not_begun(string button)
    {
        // An empty event of three seconds keeps the sequencer busy, so autoplay cannot begin
        // between the two clicks. Without it the second click might meet a turn already begun,
        // which is another case.
        AGame.Service<IMapSequencer>().AppendMapEvent(() => { }, delay: 3);
        Host.Step(2);
        Click(button);
        Click(button);
        Host.StepSeconds(20);
        Assert.Equal(1, World.TurnNumber);
    }

    [Fact]
    public void Nobody_gets_hints_while_another_plays_for_him()
    {
        var hint = SceneManager.FindFirst<MapUIController>()!.HintButtonMapUI.SceneObject;
        // The hint has to be seen first; otherwise its absence later would prove nothing.
        Await(() => hint.Active);
        Click(One);
        Await(() => _autoplay.IsAutoplayActive);
        Host.Step(2);
        Assert.False(hint.Active);
    }

    [Fact]
    public void No_next_unit_is_selected_while_another_plays_for_him()
    {
        var selected = 0;
        // Selections count only while the state is AITurnState, so the player's own click on Next
        // adds nothing.
        Rules.MapEventAggregator!.Register<SelectNextActorEvent>(_ => selected += Rules.GameState is AITurnState ? 1 : 0);
        Click("MainUI/Turn/Next");
        Host.StepSeconds(1);
        Click(Go);
        Await(() => World.TurnNumber == 6);
        Assert.Equal(0, selected);
    }

    [Fact]
    public void Whoever_is_chosen_plays_and_is_seen_on_the_button()
    {
        Assert.Equal("BrainSteward", _autoplay.SelectedBrain!.AssetName);
        Click(Brain);
        Host.StepSeconds(1);
        Host.Click("AutoplayWindow/Frame/Body/PremiumBrainRow/Choose");
        Host.StepSeconds(1);
        Assert.Equal(("BrainMarshal", "IconBrainMarshal"), (_autoplay.SelectedBrain!.AssetName, Host.Find(Brain + "/Icon")!.Require<Image>().Sprite!.Name));

        Click(Go);
        Await(() => _autoplay.IsAutoplayActive);
        // The brain cannot be changed while it plays. The same call succeeds in the pause after
        // the turn, and the next active turn already uses the steward.
        Assert.Throws<InvalidOperationException>(() => _autoplay.SelectBrain(_autoplay.BasicPlayerBrain!));
        Await(() => !_autoplay.IsAutoplayActive);
        Assert.True(_autoplay.SelectBrain(_autoplay.BasicPlayerBrain!));
        Await(() => _autoplay.IsAutoplayActive);
        Assert.True(((AIntelligenceController)AGame.Service<AGameController>().IntelligenceController!).TryGetBrainForPlayer(1, out var player));
        Assert.Equal("steward", ((HumanWithAutoplayBrain)player).SlavePlayerBrain!.AnalyticsId);
    }

    [Fact]
    public void A_match_is_opened_to_others_for_gems_or_with_one_of_the_free_uses()
    {
        var (gems, match) = (Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!, (SinglePlayerMapData)World.MapData);
        var wallet = AGame.Service<ICurrencyManager>().GlobalWallet;
        List<EventPurchaseCompleted> purchases = [];
        VevIvaz.EventAggregator.Register<EventPurchaseCompleted>(purchases.Add);

        // The price is 20 gems, so 19 fall one short: the offer window opens, and neither a
        // purchase event nor a mark on the match follows.
        wallet.SetCurrency(gems, 19, DirtyFlag.Manual);
        Assert.False(_autoplay.TryPurchasePremiumAI(_autoplay.PremiumPlayerBrains![0]));
        Assert.IsType<SingleOffer.SingleOfferWindowController>(VevIvaz.WindowManager.WindowDetailInFocus!.WindowController);
        Assert.Equal((0, false), (purchases.Count, match.AutoplayPurchased));

        // Three free uses are there, so the fourth try fails. They open the match for the basic
        // brain and leave the premium mark unset.
        Assert.Equal([true, true, true, false], Enumerable.Range(0, 4).Select(_ => _autoplay.TryUnlockBasicAIForFree()));
        Assert.Equal((true, false, 0), (match.AutoplayPurchased, match.AutoplayPremiumPurchased, _autoplay.RemainingFreeAutoplayCount));

        wallet.SetCurrency(gems, 30, DirtyFlag.Manual);
        Assert.True(_autoplay.TryPurchasePremiumAI(_autoplay.PremiumPlayerBrains![0]));
        Assert.True(match.AutoplayPremiumPurchased);
        Assert.Equal(("marshal", PurchaseType.Autoplay, 20), (purchases.Single().PurchaseName, purchases[0].Type, purchases[0].CurrencySpent!.Value));
        // 30 gems less the price of 20 leave exactly 10, which the two bounds prove.
        Assert.True(wallet.HasEnoughCurrency(gems, 10) && !wallet.HasEnoughCurrency(gems, 11));
    }

    /// <summary>
    /// The extra step lets the game act on the click before the test reads any state.
    /// </summary>
    private void Click(string path)
    {
        Host.Click(path);
        Host.Step();
    }
}
