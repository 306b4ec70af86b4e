using Engine.Ui;
using ItemRewards;
using Tavu.Purchasing;
using Tavu.Purchasing.Display;
using Tavu.Rewards.CurrencyRewards;
using Tavu.View.Window.Events;

namespace UI.Menu;

/// <summary>
/// Unpacks what the player has just got. Whoever opens it has paid the reward already, silently, and hands it over alone or in
/// <see cref="ClaimRewardParams"/>; the answer is a <see cref="ClaimWindowReturnData"/>. Only the bonus of the bard and "one more" are paid here.
/// </summary>
public sealed class ClaimWindowController : WindowControllerExtended
{
    [Authored] private RewardDisplay _rewardsDisplay = null!;
    /// <summary>Buys the same once more: for the price of the offer, or for keys.</summary>
    [Authored] private Button? _claimAgainButton;
    [Authored] private Button? _claimAgainWithKeysButton;
    /// <summary>Cards do not fly to the army during a match.</summary>
    [Authored] private bool _isInGame;

    /// <summary>What the counters and the army have still to show, of all that was claimed in this opening.</summary>
    private readonly List<IUpdateCurrencyDisplayValue> _currencies = [];
    private readonly List<IUpdateItemDisplayValue> _items = [];
    private ClaimRewardParams _rewardParams;
    private bool _adBonusClaimed;

    private ClaimWindowReturnData Result => new(_adBonusClaimed, _rewardParams.BonusType);

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _currencies.Clear();
        _items.Clear();
        _adBonusClaimed = false;
        _rewardParams = context switch
        {
            IRewardInstance reward => new ClaimRewardParams(null, false, reward, ClaimRewardParams.BonusClaimForAdType.none, null),
            ClaimRewardParams parameters => parameters,
            _ => default,
        };
        if (_rewardParams.OriginalReward is { } given)
            Unpack(given);
        else
            CloseWindowImmediately(Result);
    }

    /// <summary>There is no cross: the key is a tap like any other.</summary>
    public override void HandleBackKeyPress() => _rewardsDisplay.OnClickReward();

    /// <summary>Whoever closes it from outside leaves nothing to see, but the counters must tell the truth.</summary>
    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        _currencies.ForEach(currency => currency.ApplyToDisplayValue());
        _currencies.Clear();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _claimAgainButton?.Clicked.Add(ClaimAgain);
        _claimAgainWithKeysButton?.Clicked.Add(ClaimAgainWithKeys);
    }

    protected override void HandleGameEvent(string eventID, out bool stopPropagation, object? param)
    {
        stopPropagation = true;
        if (eventID == RewardDisplay.BonusClaimedEvent && param is IReadOnlyList<IRewardInstance> bonus)
        {
            _adBonusClaimed = true;
            Collect(bonus);
        }
        else if (eventID == CloseWindowEvent.EventName)
        {
            AGame.Service<ViewExtensions>().PerformRewardFlyIn(_currencies, _items, _isInGame, _rewardsDisplay.Transform);
            // Once: a second tap finds nothing more to fly.
            _currencies.Clear();
            _items.Clear();
            CloseWindow(Result);
        }
        else
        {
            base.HandleGameEvent(eventID, out stopPropagation, param);
        }
    }

    private void ClaimAgain() => ClaimAgain(_rewardParams.OfferDefinition?.GetPrice());
    private void ClaimAgainWithKeys() => ClaimAgain(_rewardParams.KeysUnlockPrice);

    private void ClaimAgain(ICurrencyAmount? price)
    {
        if (_rewardParams.OfferDefinition is not { } offer || price == null)
            return;
        var claimer = AGame.Service<IGlobalRewardClaimer>();
        var reward = offer.CreateReward();
        if (!claimer.CanBeFullyClaimed(reward))
        {
            Debug.LogError($"[{nameof(ClaimWindowController)}] Unable to claim all rewards");
            return;
        }
        if (Trade.TryBuy(price, () => claimer.TryClaimSilently(reward, claimAllCondition: true)))
            Unpack(reward);
    }

    private void Unpack(IRewardInstance reward) => Collect(_rewardsDisplay.Initialize(_rewardParams with { OriginalReward = reward }));

    private void Collect(IReadOnlyList<IRewardInstance> rewards)
    {
        _currencies.AddRange(rewards.OfType<ICurrencyRewardInstance>().Select(reward => reward.UpdateCurrencyDisplayValue).OfType<IUpdateCurrencyDisplayValue>());
        _items.AddRange(rewards.OfType<ItemRewardInstance>().Select(reward => reward.UpdateItemDisplayValue).OfType<IUpdateItemDisplayValue>());
    }
}
