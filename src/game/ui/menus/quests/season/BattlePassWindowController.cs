/*
 * Shows the season as a scrolling list, where the indexes below MaxTier are the steps and index
 * MaxTier is the bank. The window is the list's own source: UpdateData finds the first gift to
 * take, refreshes the progress above the list and reloads it, and the list then asks back for
 * count, heights and cells. It listens to the manager only from OnShow to OnHide. A claim or a new
 * tier reloads in place, while showing the window or a change of season also jumps to the step
 * that matters.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.View;
using UI.Menu;

namespace Questboard;

/// <summary>The steps of the season with their gifts. It opens at the first gift that waits, else where the player stands.</summary>
public sealed class BattlePassWindowController : WindowControllerExtended, IListSource
{
    [Authored] private RecyclingList scroller = null!;
    [Authored] private BattlePassRewardItemDisplay RewardRow = null!;
    [Authored] private BattlePassBonusBankItemDisplay BankRow = null!;
    [Authored] private Text Title = null!;
    /// <summary>On a season that the player has not seen yet.</summary>
    [Authored] private SceneObject NewRibbon = null!;
    [Authored] private Text currentTierText = null!;
    [Authored] private Text NextTierText = null!;
    [Authored] private DeltaProgressBarController rewardProgressBar = null!;
    [Authored] private Text rewardProgressText = null!;
    [Authored] private Text Words = null!;
    [Authored] private Button SkipButton = null!;
    [Authored] private RewardAmounts SkipPrice = null!;
    /// <summary>Which point of the list the row is brought to, and which point of the row; 0 is the upper end.</summary>
    [Authored] private float jumpToScrollerOffset = 0.5f;
    [Authored] private float jumpToCellOffset = 0.5f;
    /// <summary>Seconds.</summary>
    [Authored] private float scrollToTweenTime = 1;

    /// <summary>
    /// Set by UpdateData before the list reloads, because the cells and the jump read it. Null
    /// hands the look of the first gift to the bank.
    /// </summary>
    private (int Tier, PremiumRewardType Type)? _firstGift;

    private static BattlePassManager Season => AGame.Service<BattlePassManager>();

    /// <summary>One for each step, and the bank.</summary>
    int IListSource.GetNumberOfCells(RecyclingList list) => Season.MaxTier + 1;

    /// <summary>
    /// Taken from the template, so a height is known without a cell for that row.
    /// </summary>
    float IListSource.GetCellViewSize(RecyclingList list, int index) => ((RectTransform)GetTemplate(index).Transform).Rect.Height;

    ListCell IListSource.GetCellView(RecyclingList list, int index, int cellIndex)
    {
        // The template decides the type of the cell, which the check below relies on. Index 0
        // becomes tier 1.
        var cell = list.TakeCell(GetTemplate(index));
        if (cell is BattlePassRewardItemDisplay step)
            step.SetData(Season, index + 1, _firstGift);
        else
            ((BattlePassBonusBankItemDisplay)cell).SetData(Season, isFirst: _firstGift == null);
        return cell;
    }

    /// <summary>Scrolls to where something waits, or to where the player stands.</summary>
    public void ReturnToCurrentTier(bool immediate) => scroller.JumpTo(Math.Min(_firstGift?.Tier ?? Season.CurrentTier, Season.MaxTier + 1) - 1, jumpToScrollerOffset, jumpToCellOffset,
        useSpacing: false, immediate ? 0 : scrollToTweenTime, Ease.InOutCubic);

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        // Has to come before the next line, which marks the season as seen and would keep the
        // ribbon hidden.
        NewRibbon.SetActive(!Season.HasSeenLatestSeason);
        Season.HasSeenLatestSeason = true;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        scroller.Source = this;
    }

    protected override void OnShow()
    {
        base.OnShow();
        Season.SeasonStateChanged.AddListener(OnNewSeasonStarted);
        Season.RewardClaimed.AddListener(OnRewardClaimed);
        Season.CurrentTierChanged.AddListener(OnCurrentTierChanged);
        UpdateData();
        // Needs the _firstGift that UpdateData has just found. With 30 steps a gift at tier 7
        // leads to index 6; with no gift, a CurrentTier of 31 or more leads to index 30, the bank.
        ReturnToCurrentTier(immediate: true);
    }

    protected override void OnHide()
    {
        base.OnHide();
        // The window may be hidden while the game shuts down, when the manager can be gone
        // already; then there is nothing to remove the listeners from.
        if (!AGame.HasInstance || !AGame.TryGetService(out BattlePassManager? season))
            return;
        season.SeasonStateChanged.RemoveListener(OnNewSeasonStarted);
        season.RewardClaimed.RemoveListener(OnRewardClaimed);
        season.CurrentTierChanged.RemoveListener(OnCurrentTierChanged);
    }

    private void OnNewSeasonStarted()
    {
        // The window is on the screen as the season changes, so the new one counts as seen at
        // once.
        Season.HasSeenLatestSeason = true;
        UpdateData();
        ReturnToCurrentTier(immediate: true);
    }

    private void OnRewardClaimed(PremiumRewardType type, int tier) => UpdateData();
    private void OnCurrentTierChanged(int tier) => UpdateData();

    private void UpdateData()
    {
        var season = Season;
        _firstGift = season.FindFirstUnclaimedReward();
        ShowWay(season);
        // Handing back the present position keeps the list where the player has scrolled it.
        scroller.Reload(scroller.NormalizedPosition);
    }

    private void ShowWay(BattlePassManager season)
    {
        var (kills, target) = (season.CurrentKilledEnemies, season.CurrentTargetKilledEnemies);
        // From the last step on, the kills count towards the bank; isOver means that it has had
        // all its fillings.
        var isBank = season.CurrentTier >= season.MaxTier;
        var isOver = season.CurrentBonusBankTier >= season.BonusBankTierCount;
        Title.Value = Fill("Season/Title", ("Number", season.CurrentSeasonIndex));
        currentTierText.Value = $"{Math.Min(season.CurrentTier, season.MaxTier)}";
        NextTierText.Value = isBank ? "+" : $"{season.CurrentTier + 1}";
        // Capped at a full bar: 45 of 60 gives 0.75, 70 of 60 gives 1.
        rewardProgressBar.StaticProgress = isOver ? 1 : Math.Min(1, (float)kills / target);
        rewardProgressText.Value = isOver ? "" : $"{kills}/{target}";
        Words.Value = Fill(isOver ? "Season/Over" : isBank ? "Season/ToBank" : "Season/ToStep", ("Kills", Math.Max(1, target - kills)), ("Amount", season.BonusBankTotalMatAmount));
        // Behind the last step there is no further one to buy.
        SkipButton.SceneObject.SetActive(!isBank);
        SkipPrice.Show(season.SkipTierPrice);
    }

    /// <summary>
    /// The one place that tells steps from bank; heights and cells both go through it, so they
    /// agree.
    /// </summary>
    private ListCell GetTemplate(int index) => index < Season.MaxTier ? RewardRow : BankRow;

    /// <summary>
    /// Each name may come only once in a call, as ToDictionary throws on a duplicate. The numbers
    /// are written in the manner of the language.
    /// </summary>
    internal static string Fill(string term, params (string Name, int Value)[] numbers) =>
        Localization.Fill(Localization.Translate(term), numbers.ToDictionary(number => number.Name, number => number.Value.InLanguage()));
}
