/*
 * Plays a level through the game's windows and events, leaves it and resumes it, and compares
 * balances, counters and units with those before. The constructor fixes gold at 5000 and gems at
 * 1000, starts a level and ends one turn, and the tests build on these numbers. Most of them act,
 * call Repeat and assert: Repeat leaves the match by way of the menu or by a restart from the
 * files, and Resume waits until the human may play again. Prices and gifts of the running turn are
 * reached through TurnLedger.Current, which belongs to the match being played.
 */
using Larkmere.Tests.Quests;
using Map.Presentation;
using Newtonsoft.Json;
using Questboard;
using Questboard.Events;
using UI.LevelUI;
using UI.Menu;
using Xunit;

namespace Larkmere.Tests.Roads;

/// <summary>Whoever leaves a match goes on at the start of his turn: nothing is paid, won or counted twice, and nothing that was paid is gone.</summary>
public class RepeatedTurnTests : QuestFixture
{
    private const string Answers = "/Frame/Body/Right/Answers/";

    public RepeatedTurnTests()
    {
        AGame.Service<ICurrencyManager>().SetCurrency(Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!, 5000, DirtyFlag.OnEndOfFrame);
        AGame.Service<ICurrencyManager>().SetCurrency(Assets.Load<CurrencyDefinitionInt>("CurrencyGems")!, 1000, DirtyFlag.OnEndOfFrame);
        StartLevel("World01", 2);
        EndTurn();
    }

    private static BattlePassManager Season => AGame.Service<BattlePassManager>();
    /// <summary>
    /// Looked up at each access, so after a resume it gives the unit of the match that is then
    /// running. A transporter doesn't count, and First throws if the player has no other unit.
    /// </summary>
    private static ABaseUnit Unit => Match.GameWorld.Players[1].GetOwnedEntitiesOfType<ABaseUnit>()!.First(unit => unit is BaseHexUnit and not ITransporterUnit);
    private static int Coins => Match.GameWorld.Players[1].Wallet.GetCurrencyPocket<int>(Match.GameWorld.MapData.MainCurrency)!.Value;
    /// <summary>
    /// A snapshot as a tuple of values, so two of them can be compared as a whole before and after
    /// a repeat.
    /// </summary>
    private static (int Quest, int Deed, int Tier, int Kills) Counted => (Find("QuestEnemyKilledWeekly").CurrentCount, Find("DeedKilledEnemies").CurrentCount, Season.CurrentTier, Season.CurrentKilledEnemies);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_is_done_in_a_turn_counts_once_however_often_it_is_played(bool isKilled)
    {
        // These 23 kills belong to a turn that is ended, so they are part of what each repeat must
        // come back to.
        Beat(23);
        EndTurn();
        var before = Counted;
        // Three rounds, because a single kill too many or too few would add up. The expected 2
        // kills are fewer than the 3 just made, so the tier count has begun anew among them and
        // the repeat has to take back a tier as well.
        for (var time = 0; time < 3; time++)
        {
            Beat(3);
            Assert.Equal((before.Quest + 3, before.Deed + 3, 2, 2), Counted);
            Repeat(isKilled);
            Assert.Equal(before, Counted);
        }
        // Now the turn is ended before the repeat, so the same three kills stay: the quest keeps
        // its +3 and the season its 2.
        Beat(3);
        EndTurn();
        Repeat(isKilled);
        Assert.Equal((before.Quest + 3, 2), (Counted.Quest, Counted.Kills));
    }

    [Fact]
    public void What_was_claimed_stays_and_the_rest_can_be_reached_again()
    {
        var (claimed, open) = (Find("DeedKilledEnemies"), Find("QuestEnemyKilledWeekly"));
        // The larger of the two goals, so that one batch of kills makes both claimable.
        Beat(Math.Max(claimed.RequiredCount, open.RequiredCount));
        Assert.True(claimed.IsClaimable && open.IsClaimable);
        claimed.Claim(1, out _);
        Assert.True(Season.TryClaimTierReward(2, PremiumRewardType.Free));
        Repeat();
        // The claimed deed stays at level 2 and the season at tier 2, while the quest that was
        // claimable but not claimed falls back to 0. That is why the full count has to be beaten
        // again below.
        Assert.Equal((2, 0, 2), (((IncrementalQuest)claimed).State.CurrentLevel, open.CurrentCount, Season.CurrentTier));
        Beat(open.RequiredCount);
        Assert.True(open.IsClaimable);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Units_are_as_they_were_with_all_that_lies_on_them(bool isKilled)
    {
        foreach (var ability in GlobalData.Get<HexUnitAbilityDefinitions>().Definitions.OfType<EffectHexUnitAbilityPreset>())
        {
            ((BaseHexUnit)Unit).ApplyStatusEffect(ability.Effect!.GetCopy());
            // Two kinds of effect carry a second one for a unit inside them. It is taken out and
            // laid on the same unit, as giver and receiver at once; every other kind yields null.
            var laid = ability.Effect switch { CombatAddStatusEffect blow => blow.Effect, AddStatusEffectToUnit help => help.Effect, _ => null };
            AddStatusEffectToUnit.Lay(laid, Unit, Unit);
        }
        for (var turn = 0; turn < 3; turn++)
        {
            // The turn ends first, since a resume goes back to the start of a turn and only that
            // state can be compared. Several turns let the effects be seen at different points of
            // their expiry.
            EndTurn();
            var before = Describe();
            Repeat(isKilled);
            Assert.Equal(before, Describe());
        }

        static string Describe()
        {
            var data = ((BaseHexUnit)Unit).HexData;
            // Type and expiry of each effect as text, sorted, so that a different order in the
            // container after loading doesn't count as a difference.
            var effects = data.HexUnitPersistentData.GetEffectContainer.GetEffects().Select(effect => effect.GetType().Name + JsonConvert.SerializeObject(effect.ExpirationMods)).Order();
            return $"{data.HitPoints}/{data.MaxHitPoints} {data.AttackFactor} {data.DefenceFactor} {data.MovementPoints} {data.ActionPoints} {string.Join("\n", effects)}";
        }
    }

    [Fact]
    public void The_price_of_a_revival_comes_back_with_the_turn_in_which_it_is_gone()
    {
        // Hit points and death event are set by hand, as no fight takes place; together they bring
        // up the offer to revive.
        Unit.BaseData.SetHitPoints(0, notify: true);
        Match.MapEventAggregator!.Trigger(new UnitDeathEvent(Unit));
        Await("Revive");
        Host.Click("Revive" + Answers + "Pay");
        Host.StepSeconds(1);
        Assert.Equal(995, Owned("CurrencyGems"));
        Repeat();
        Assert.Equal(1000, Owned("CurrencyGems"));
        // A second repeat shows that the price is given back once: the gems stay at 1000 and don't
        // rise to 1005.
        Repeat();
        Assert.Equal(1000, Owned("CurrencyGems"));
    }

    [Fact]
    public void A_premium_helper_stays_from_the_next_turn_on_and_costs_nothing_before()
    {
        Hire();
        Repeat();
        Assert.Equal(1000, Owned("CurrencyGems"));
        // Hired again, but this time the turn is ended before the repeat, so the 20 gems stay
        // spent and the helper stays bought.
        Hire();
        EndTurn();
        Repeat();
        Assert.Equal((980, true), (Owned("CurrencyGems"), ((SinglePlayerMapData)Match.World.MapData).AutoplayPremiumPurchased));

        void Hire()
        {
            var helpers = AGame.Service<AStrategyAutoplayManager>();
            Assert.True(helpers.TryPurchasePremiumAI(helpers.PremiumPlayerBrains![0]));
            Assert.Equal(980, Owned("CurrencyGems"));
        }
    }

    [Fact]
    public void More_turns_are_there_or_their_price_is()
    {
        // With the limit at the turn being played, ending it leads to the offer of more turns
        // instead of the next turn.
        Match.GameWorld.MapData.MaxTurnsLimit = 2;
        Match.MapEventAggregator!.Trigger(new EndTurnPAEvent(1));
        Await("BonusTurns");
        Host.Click("BonusTurns" + Answers + "Pay");
        // Each state of the files on the way to turn 3 is taken as a moment at which the game is
        // killed, and the match is resumed from it.
        foreach (var files in WatchFiles(() => Match is { World.TurnNumber: 3, GameState: WaitingForInputState }))
        {
            RestartFrom(files);
            Resume();
            // Back in turn 2 the price must be there again (1000); once in turn 3 it must be paid
            // (995). No state may have taken the gems without giving the turns.
            Assert.Equal(Match.World.TurnNumber == 2 ? 1000 : 995, Owned("CurrencyGems"));
        }
        Assert.Equal((995, 7), (Owned("CurrencyGems"), Match.GameWorld.MapData.MaxTurnsLimit));
    }

    [Fact]
    public void A_match_of_the_players_own_making_gives_back_only_its_own()
    {
        // Only the ledger gets the price, the gems stay at 1000. The 7 belong to the level, the 5
        // below to the player's own match, so continuing that one gives 1005 and, the second time,
        // no more.
        TurnLedger.Current.AddPrice(new CurrencyAmountInt("PremCurr", 7));
        PlayOwnMatch("NewAIGame");
        TurnLedger.Current.AddPrice(new CurrencyAmountInt("PremCurr", 5));
        for (var time = 0; time < 2; time++)
        {
            PlayOwnMatch("Continue");
            Assert.Equal(1005, Owned("CurrencyGems"));
        }
        // This price lies on a match that is then replaced, so it is not given back. The repeat of
        // the level returns its 7: 1005 + 7 = 1012.
        TurnLedger.Current.AddPrice(new CurrencyAmountInt("PremCurr", 5));
        PlayOwnMatch("NewAIGame", replacesWaiting: true);
        Repeat();
        Assert.Equal(1012, Owned("CurrencyGems"));
    }

    [Fact]
    public void A_trader_sells_each_of_his_goods_once()
    {
        // The ID is kept and not the object, because the place has to be found again in the match
        // after each resume.
        var trader = FindPlace<InteractableWOffersMO>(_ => true);
        Discover(trader);
        Await("PlaceTrader");
        Assert.Equal((true, true), (IsOffered("Deal"), IsOffered("SongDeal")));
        Host.Click("PlaceTrader/Frame/Body/Things/Deal/Buy");
        Host.StepSeconds(1);
        var (gold, gems) = (Owned("CurrencyGold"), Owned("CurrencyGems"));
        // Makes sure that the purchase has changed a balance; otherwise the comparison after the
        // repeat would prove nothing.
        Assert.NotEqual((5000, 1000), (gold, gems));
        Repeat();
        Assert.Equal((gold, gems), (Owned("CurrencyGold"), Owned("CurrencyGems")));
        Discover(trader);
        Await("PlaceTrader");
        Assert.Equal((false, true), (IsOffered("Deal"), IsOffered("SongDeal")));
        Host.Click("PlaceTrader/Frame/Body/Things/SongDeal/Listen");
        // The result that the second offer waits for is sent by hand, so nothing has to be played
        // to the end.
        Bard.OnRewardedVideoResultSignal.Dispatch("TraderDeal", true);
        Repeat();
        Discover(trader);
        Await("PlaceTrader");
        Assert.Equal((false, false), (IsOffered("Deal"), IsOffered("SongDeal")));

        bool IsOffered(string deal) => Host.Find("PlaceTrader/Frame/Body/Things/" + deal)!.Active;
    }

    [Fact]
    public void A_place_turns_its_wheel_once_and_what_it_brought_stays()
    {
        var shrine = FindPlace<InteractableWRewardMO>(place => place.InteractableWRewardPreset!.CanUseLuckyWheel);
        // Read before the wheel turns, as this is the sum to which the match goes back; what the
        // wheel brought is added to it below.
        var coins = Coins;
        Discover(shrine);
        Await("PlaceBonus");
        Host.Click("PlaceBonus" + Answers + "Pay");
        Host.StepSeconds(10);
        var (gold, gems) = (Owned("CurrencyGold"), Owned("CurrencyGems"));
        // Gifts are kept as asset names. Those that are coins count with their value and all
        // others with 0, so the expectation holds whatever the wheel brings.
        var help = TurnLedger.Current.Gifts.Select(Assets.Load<ABaseIngameReward>).Sum(reward => (reward as CurrencyIngameReward)?.BaseReward!.Value ?? 0);
        for (var time = 0; time < 2; time++)
        {
            Repeat();
            Host.StepSeconds(2);
            Assert.Equal((gold, gems, coins + help), (Owned("CurrencyGold"), Owned("CurrencyGems"), Coins));
        }
        // The place stands on the map again after the repeat, but its wheel has been used: it goes
        // away without opening a window.
        Discover(shrine);
        Host.StepSeconds(10);
        Assert.Null(OpenWindow);
        Assert.Null(Match.GameWorld.GetEntity(shrine));
    }

    private static int FindPlace<T>(Func<T, bool> isRight) where T : class, IInteractableMO =>
        Match.GameWorld.Cells.Select(cell => cell.GetMapEntityOnCell<T>()).First(place => place != null && isRight(place))!.EntityID;

    /// <summary>As if a unit had waited there.</summary>
    private static void Discover(int placeID)
    {
        var there = (IInteractableMO)Match.GameWorld.GetEntity(placeID)!;
        ((HexCell)there.ContainerLocation!).SetRevealedState(true, notify: true);
        Match.World.MapSequencer.AppendMapEvent(there is InteractableWOffersMO trader
            ? new InteractableWithOffersDiscoverAction(Match, trader, (BaseHexUnit)Unit)
            : new InteractableWRewardDiscoverAction(Match, (InteractableWRewardMO)there, (BaseHexUnit)Unit, null));
    }

    private void Await(string window)
    {
        Assert.True(Host.StepUntil(() => OpenWindow == "Window" + window, 60), $"{window} does not open");
        Host.StepSeconds(1);
    }

    private static void Beat(int enemies)
    {
        // The questboard gets the whole number in one event, the match one event for each kill.
        // The same unit is killer and killed, so no enemy is needed.
        Raise(new EventQuestboardEnemyKilled(), enemies);
        for (var i = 0; i < enemies; i++)
            Match.MapEventAggregator!.Trigger(new UnitAddKillEvent(Unit, Unit));
    }

    private void Repeat(bool isKilled = false)
    {
        // One frame passes first, so that work put off to the end of the frame is done before the
        // match is left or its files are read.
        Host.Step();
        if (isKilled)
        {
            RestartFrom(ReadFiles());
            Assert.True(Host.StepUntil(() => Board.IsReady));
        }
        else
        {
            VevIvaz.ScreenManager.ChangeScreen("PlayView");
            // Without a next screen the change is complete; only then may the match be resumed.
            Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager is { CurrentScreenID: "PlayView", NextScreenName: null }));
        }
        Resume();
    }

    private void PlayOwnMatch(string button, bool replacesWaiting = false)
    {
        VevIvaz.ScreenManager.ChangeScreen(ScreenIDs.CUSTOM_MAP_SCREEN);
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.ActiveSceneController is CustomMapMenuScreenController { HasFocus: true }, 60));
        Host.StepSeconds(1);
        Host.Click(button);
        // If another match is waiting, a window asks before it is replaced, and the new match
        // starts only after the answer.
        if (replacesWaiting)
        {
            Host.StepSeconds(1);
            Host.Click("Confirm/Frame/Body/Right");
        }
        Assert.True(Host.StepUntil(() => VevIvaz.ScreenManager.ActiveSceneController is LevelScreenController { HasFocus: true }, 60));
        AwaitHuman();
    }

    private void Resume()
    {
        // World and level are the same as in the constructor, so this fits only a match that was
        // started there.
        LetTestsPlay(World("World01"), 2);
        Levels.ResumeCurrentLevel();
        AwaitHuman();
    }
}
