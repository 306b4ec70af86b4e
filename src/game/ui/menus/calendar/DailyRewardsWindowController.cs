using Engine.Ui;
using Shop;
using Tavu.StateControls.Toggle;

namespace UI.Menu;

/// <summary>
/// The present week of the calendar. The leaf of a day is torn off, and its gift comes out; a chest is opened in a window of its own. Then there is
/// nothing more to do here today, and it closes.
/// </summary>
public sealed class DailyRewardsWindowController : WindowControllerExtended
{
    /// <summary>A week.</summary>
    [Authored] private List<DailyRewardsDayDisplay> dayDisplays = [];
    /// <summary>On while a gift waits.</summary>
    [Authored] private AToggleableBehaviour claimableToggle = null!;
    [Authored] private WindowDefinition ClaimWindow = null!;
    /// <summary>Leads to the gifts of all days.</summary>
    [Authored] private Button _monthButton = null!;
    [Authored] private WindowDefinition _monthWindow = null!;

    /// <summary>Until the leaf is off, the week stays as it is.</summary>
    private bool _isTearing;
    /// <summary>Paid, and not shown yet.</summary>
    private DailyGift? _gift;

    private static DailyRewardManager Calendar => AGame.Service<DailyRewardManager>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        foreach (var day in dayDisplays)
        {
            day.Taken.AddListener(isDoubled => ClaimReward(day, isDoubled));
            day.AnimationClaimSignal.AddListener(() => ShowGift(day));
            day.ClaimAnimEnd.AddListener(() =>
            {
                EndTearing();
                CloseWindow();
            });
        }
        _monthButton.Clicked.Add(() => VevIvaz.WindowManager.OpenWindowOnRoot(_monthWindow, null, TakeSungFor));
    }

    protected override void OnShow()
    {
        base.OnShow();
        Calendar.ClaimStateChanged.AddListener(OnClaimStateChanged);
        UpdateDisplays();
    }

    /// <summary>Whoever leaves while the leaf still falls misses the show, no more.</summary>
    protected override void OnHide()
    {
        if (AGame.TryGetService(out DailyRewardManager? calendar))
            calendar.ClaimStateChanged.RemoveListener(OnClaimStateChanged);
        foreach (var currency in _gift?.Currencies ?? [])
            currency.ApplyToDisplayValue();
        (_gift, _isTearing) = (null, false);
        base.OnHide();
    }

    /// <summary>The bard may have sung for today's gift over there.</summary>
    private void TakeSungFor(WindowReturnData answer)
    {
        if (answer.Result is true && Calendar.CanClaimReward)
            ClaimReward(dayDisplays[Calendar.CurrentDailyRewardIndex % dayDisplays.Count], isDoubled: true);
    }

    private void OnClaimStateChanged()
    {
        if (!_isTearing)
            UpdateDisplays();
    }

    private void EndTearing()
    {
        _isTearing = false;
        UpdateDisplays();
    }

    private void UpdateDisplays()
    {
        var (canClaim, current) = (Calendar.CanClaimReward, Calendar.CurrentDailyRewardIndex);
        claimableToggle.State = canClaim;
        var first = current - current % dayDisplays.Count;
        for (var i = 0; i < dayDisplays.Count; i++)
        {
            var day = first + i;
            dayDisplays[i].Initialize(Calendar.GetRewardForDay(day), day,
                day < current ? DailyRewardState.Claimed : day == current && canClaim ? DailyRewardState.ReadyToClaim : DailyRewardState.NotClaimed);
        }
    }

    private void ClaimReward(DailyRewardsDayDisplay day, bool isDoubled)
    {
        if (_isTearing)
            return;
        _isTearing = true;
        _gift = Calendar.TryClaimCurrentReward(isDoubled);
        if (_gift != null)
            day.TearOff();
        else
            EndTearing();
    }

    private void ShowGift(DailyRewardsDayDisplay day)
    {
        if (_gift is not { } gift)
            return;
        _gift = null;
        if (gift.IsChest)
            VevIvaz.WindowManager.OpenWindowOnRoot(ClaimWindow, gift.Reward, _ => CloseWindow());
        else
            AGame.Service<ViewExtensions>().PerformRewardFlyIn(gift.Currencies, gift.Items, from: day.Transform);
    }
}
