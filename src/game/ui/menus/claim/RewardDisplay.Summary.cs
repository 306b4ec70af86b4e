using Engine.Animation;
using Engine.Ui;
using Shop;
using Tavu.Rewards;
using Tavu.Rewards.CurrencyRewards;

namespace UI.Menu;

/// <summary>All that has come, side by side, and the price of one more.</summary>
public sealed partial class RewardDisplay
{
    private const string DelayOfOneMore = "purchaseAgainChestDelay";
    private const float PopSeconds = 0.2f, SecondsBetweenPops = 0.1f, FrameSeconds = 0.28f, SmallestFrame = 0.7f, SecondsToLook = 1.2f;
    private const float LargestTile = 150, TileStep = 25;
    /// <summary>From each of these numbers of rewards on, the tiles are a step smaller.</summary>
    private static readonly int[] TileThresholds = [21, 30, 48, 70, int.MaxValue];

    [Authored] private RectTransform _rewardSummaryParent = null!;
    [Authored] private Text Title = null!;
    /// <summary>For what did not come out of a chest.</summary>
    [Authored, Term] private string TitleTerm = "";
    [Authored] private ARewardInstanceDisplayController _summaryDisplay = null!;
    [Authored] private Transform _rewardSummary = null!;
    [Authored] private GridLayout _rewardSummaryGroupLayout = null!;
    /// <summary>Keeps the place of "one more" until it appears, so that nothing moves under the player's finger.</summary>
    [Authored] private SceneObject AgainPlace = null!;
    [Authored] private CurrencyDisplay _claimAgainDisplay = null!;
    [Authored] private CurrencyDisplay _claimAgainKeysDisplay = null!;
    /// <summary>Tells after how many seconds one more is offered.</summary>
    [Authored] private GeneralRemoteConfigValues? GeneralRemoteConfigValues;

    private TweenSequence? _showSummarySequence;
    private Routine? _offering;
    private Routine? _leaving;
    /// <summary>Mere amounts, which the player has read before he took them: they need no answer.</summary>
    private bool _leavesByItself;

    /// <summary>The place of the first threshold above the number.</summary>
    public static int GetThresholdRatio(int count, IReadOnlyList<int> thresholds)
    {
        for (var i = 0; i < thresholds.Count; i++)
            if (thresholds[i] > count)
                return i;
        return 0;
    }

    private void CleanSummary()
    {
        _showSummarySequence?.Kill();
        _offering?.Stop();
        _leaving?.Stop();
        _summaryDisplay.CleanDisplay();
        CleanBonus();
        _claimAgainDisplay.SceneObject.SetActive(false);
        _claimAgainKeysDisplay.SceneObject.SetActive(false);
        AgainPlace.SetActive(false);
        _instanceContainer.SetActive(false);
        _rewardSummaryParent.SceneObject.SetActive(false);
        _button.SceneObject.SetActive(true);
    }

    private void FillSummary(List<IRewardInstance> rewards, AChest? chest)
    {
        _leavesByItself = !chest.Exists() && !_rewardParams.CanClaimAgain && rewards.TrueForAll(reward => reward is ICurrencyRewardInstance or ExperiencePointsRewardInstance);
        Title.Value = chest.Exists() ? chest.ChestNameLocalized : Localization.Translate(TitleTerm);
        _summaryDisplay.SetRewardInstance(new MultiRewardInstance(rewards));
        _rewardSummaryGroupLayout.CellSize = new Vector2(LargestTile - TileStep * GetThresholdRatio(rewards.Count, TileThresholds));
    }

    private void ShowSummary()
    {
        _wasOverviewDisplayed = true;
        _button.SceneObject.SetActive(false);
        _rewardSummaryParent.SceneObject.SetActive(true);
        if (_instanceContainer.Active)
        {
            _chestAnimator.SetBool(SkipOpen, true);
            _rewardSummaryParent.LocalScale = new Vector3(SmallestFrame);
            _rewardSummaryParent.TweenScale(Vector3.One, FrameSeconds).Eased(Ease.OutBack).RealTime();
        }
        if (_rewardParams.CanClaimAgain)
            OfferOneMore();
        PrepareBonus();
        _showSummarySequence = PopUp(_rewardSummary);
        _showSummarySequence.OnComplete(() =>
        {
            ShowAdBonusRewardUI();
            if (_leavesByItself && IsVisible && !_adBonusRewardUIParent.Active)
                _leaving = this.InvokeAfterTimeRealtime(OnClickReward, SecondsToLook);
        });
    }

    /// <summary>One after another.</summary>
    private static TweenSequence PopUp(Transform tiles)
    {
        var sequence = new TweenSequence();
        sequence.RealTime();
        for (var i = 0; i < tiles.ChildCount; i++)
        {
            tiles.Child(i).LocalScale = Vector3.Zero;
            sequence.Insert(i * SecondsBetweenPops, tiles.Child(i).TweenScale(Vector3.One, PopSeconds).Eased(Ease.OutBack));
        }
        return sequence;
    }

    /// <summary>For a key if the player has one, else for the price if he can pay it.</summary>
    private void OfferOneMore()
    {
        if (_rewardParams.OfferDefinition is not { } offer || !AGame.TryGetService(out ICurrencyManager? currencies))
            return;
        var isForKeys = _rewardParams.KeysUnlockPrice is { Value: >= 1 } keys && currencies.HasEnoughCurrency((ICurrencyAmount)keys);
        var price = isForKeys ? _rewardParams.KeysUnlockPrice! : offer.GetPrice();
        if (!isForKeys && !currencies.HasEnoughCurrency(price))
            return;
        var display = isForKeys ? _claimAgainKeysDisplay : _claimAgainDisplay;
        display.SetAmount(price);
        AgainPlace.SetActive(true);
        var delay = GeneralRemoteConfigValues?.RemoteConfig.GetValueOrDefault(DelayOfOneMore) ?? 0;
        if (delay > 0)
            _offering = this.InvokeAfterTimeRealtime(() => display.SceneObject.SetActive(true), delay);
        else
            display.SceneObject.SetActive(true);
    }
}
