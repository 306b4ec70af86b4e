/*
 * Pays the player for a finished match and shows the result. Pay works out the rewards and claims
 * them; Show, which reads what Pay stored, sets the counters to zero, fills the ranking and fits
 * the frame. Once the window is open the counters run up and the paid gold flies in. If the video
 * is then watched, the same rewards are claimed a second time and the texts for the doubling
 * appear.
 */
using Engine.Ui;
using Shop;
using Tavu.View;
using UI.Menu;

namespace UI.LevelUI;

/// <summary>What a match has brought: gold, experience, and how all players stood.</summary>
public sealed class AfterLevelWindowController : AResultWindowController
{
    /// <summary>Off after a surrender and on own maps, which pay nothing.</summary>
    [Authored] public SceneObject RewardsParent = null!;
    /// <summary>These two count up.</summary>
    [Authored] private ValueTween _gold = null!;
    [Authored] private ValueTween _experience = null!;
    /// <summary>Who hears a song of the bard gets all of it a second time.</summary>
    [Authored] private VideoButton DoubleDirectAfterMatchRewsBtn = null!;
    [Authored] private SceneObject DoubleDirectRewsBtnParent = null!;
    /// <summary>Lets the button pop up after the rewards.</summary>
    [Authored] private RewardSummaryRevealer DoubleDirectRewsBtnRevealer = null!;
    [Authored] private AdPlacementsConfigTable? AdPlacementsConfigTable;
    [Authored] private SceneObject SucessfulRewardDoubleText = null!;
    [Authored] private Text MetaCurrencyDoubleRewardDisp = null!;
    [Authored] private Text ExperiencePointsDoubleRewardDisp = null!;
    [Authored] public ScoreView ScoreView = null!;
    [Authored] private DefeatWords _defeat = null!;
    /// <summary>As large as the rewards and a full ranking need it.</summary>
    [Authored] private RectTransform _frame = null!;
    [Authored] private float _widthWithoutRewards = 760;
    [Authored, Term] public string CombatCategoryTitle = "";
    [Authored, Term] public string EconomyCategoryTitle = "";
    [Authored, Term] public string ExplorationCategoryTitle = "";

    /// <summary>A full ranking has so many, each of this height.</summary>
    private const int FullRows = 4, RowHeight = 60;

    /// <summary>
    /// The authored size, taken at the first fit. Later fits subtract from this and not from a
    /// frame that has already shrunk.
    /// </summary>
    private Vector2? _fullSize;
    private AfterLevelRewards _rewards;
    /// <summary>
    /// Set by each claim and emptied by ShowPaidGold, so one payment flies in only once.
    /// </summary>
    private IUpdateCurrencyDisplayValue? _paidGold;

    protected override string AdPlacement => "AfterLevel";

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        // Pairs with the AddListener in Show. Otherwise a window shown again would keep the old
        // handler beside the new one.
        DoubleDirectAfterMatchRewsBtn.SignalVideoWatched.RemoveListener(HandleDirectRewardsDoubling);
    }

    public override void OnWindowOpened()
    {
        base.OnWindowOpened();
        // Show has set this from IsPaid, so an unpaid match neither counts up nor lets gold fly.
        if (!RewardsParent.ActiveSelf)
            return;
        _gold.TweenValue(_rewards.Gold.Value, reenableHiddenObject: false, levelup: true);
        _experience.TweenValue(_rewards.Experience, reenableHiddenObject: false, levelup: true);
        ShowPaidGold();
    }

    protected override void Pay(EndGameContext endGame)
    {
        _rewards = AfterLevelRewards.Of(endGame);
        // The amounts are worked out even for an unpaid match, but only a paid one claims them and
        // notes them on the match.
        if (IsPaid(endGame))
            endGame.DirectIntCurrRewards = Claim();
        if (endGame.WorldLevelIndex != EndGameContext.NoWorldLevel)
            BringChest(endGame);
    }

    protected override void Show(EndGameContext endGame)
    {
        RewardsParent.SetActive(IsPaid(endGame));
        // Puts both counters at zero before the window is seen, so that OnWindowOpened has
        // something to count up from.
        foreach (var counter in new[] { _gold, _experience })
        {
            counter.TweenValue(0, reenableHiddenObject: false, levelup: false);
            counter.SetValue();
        }
        ShowDoubled(false);
        DoubleDirectAfterMatchRewsBtn.SignalVideoWatched.AddListener(HandleDirectRewardsDoubling);
        if (endGame is { LocalPlayer: { } player, AllPlayers: { } players })
            ScoreView.Fill(player, players, ExplorationCategoryTitle, EconomyCategoryTitle, CombatCategoryTitle, endGame.LocalPlayerResult);
        // Rows are the players numbered above 0 plus the tips that the defeat words show. Without
        // a player list a full ranking is assumed.
        FitFrame(IsPaid(endGame), rows: (endGame.AllPlayers?.Count(one => one.PlayerNumber > 0) ?? FullRows) + _defeat.Show(endGame));
    }

    /// <summary>Without the rewards the ranking alone says how large the window is.</summary>
    private void FitFrame(bool hasRewards, int rows)
    {
        var full = _fullSize ??= _frame.SizeDelta;
        // Two players and one tip make 3 rows, so the frame loses one row, 60 in height. More than
        // four rows do not make it larger, because the difference stops at 0.
        _frame.SizeDelta = hasRewards ? full : new Vector2(_widthWithoutRewards, full.Y - Math.Max(0, FullRows - rows) * RowHeight);
    }

    /// <summary>
    /// A plain defeat still counts as paid; its smaller share is already in the rewards.
    /// </summary>
    private static bool IsPaid(EndGameContext endGame) => endGame is { LocalPlayerResult: not WorldLevelResultType.Surrender, IsOwnMap: false };

    /// <summary>
    /// Claims the full amounts at each call, so whoever calls it must make sure that it is due. It
    /// also replaces _paidGold.
    /// </summary>
    private List<CurrencyAmountInt> Claim() =>
        AGame.Service<PlayerManager>().ClaimShownAfterMatchRewardsSilent(_rewards.Experience, _rewards.Gold, out _paidGold);

    private void HandleDirectRewardsDoubling()
    {
        // The mark lies on the match and not on the window, so a repeated signal finds it set and
        // pays nothing more. It is set before the claim.
        if (EndGame is not { DoubledForAd: false } endGame)
            return;
        endGame.DoubledForAd = true;
        Claim();
        ShowDoubled(true);
        ShowPaidGold();
    }

    private void ShowDoubled(bool isDoubled)
    {
        // Without a config table the comparison with true fails, so the button is still offered.
        var isOffered = !isDoubled && AdPlacementsConfigTable?.ShouldVideoPlacementBeDisabled(DoubleDirectAfterMatchRewsBtn.LocationID) != true;
        DoubleDirectRewsBtnParent.SetActive(isOffered);
        DoubleDirectRewsBtnRevealer.IsEnabled = isOffered;
        SucessfulRewardDoubleText.SetActive(isDoubled);
        // The texts name the single amount, since that is what the second claim adds: 400 gold
        // reads as 400 more, not 800.
        foreach (var (text, more) in new[] { (MetaCurrencyDoubleRewardDisp, _rewards.Gold.Value), (ExperiencePointsDoubleRewardDisp, _rewards.Experience) })
        {
            text.Value = $"+{more.InLanguage()}";
            text.Transform.Parent!.SceneObject.SetActive(isDoubled);
        }
    }

    private void ShowPaidGold()
    {
        if (_paidGold != null && AGame.TryGetService(out ViewExtensions? view))
            view.PerformRewardFlyIn([_paidGold], from: _gold.Transform);
        // Emptied even when there was no view to let it fly, so old gold cannot appear later.
        _paidGold = null;
    }
}
