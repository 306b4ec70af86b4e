/*
 * Turns a card reward into a claimed one: TryClaim lets the subclass's TryGive do the giving, then
 * marks the reward, attaches an ItemPocket for display and raises OnSilentClaimEvent.
 * ItemRewardClaimer adds the card to the collection, while FakeItemRewardClaimer gives nothing and
 * only lets the marking and the event happen. A collector has to exist before the claims that it
 * shall note.
 */
using InventorySystem;
using Tavu.Rewards;

namespace ItemRewards;

/// <summary>Gives cards, and leaves it to others to show them.</summary>
public interface IClaimItemRewardUpdateValue
{
    event EventHandler<IUpdateItemDisplayValue> OnSilentClaimEvent;
}

public abstract class AItemRewardClaimer : ARewardClaimer<ItemRewardInstance>, IClaimItemRewardUpdateValue
{
    public event EventHandler<IUpdateItemDisplayValue>? OnSilentClaimEvent;

    public override bool IsFullyClaimable(IRewardInstance reward) => reward is ItemRewardInstance;

    public override bool TryClaim(IRewardInstance reward)
    {
        // TryGive stands last, so a claimed or foreign reward gives nothing, and a failed giving
        // leaves the reward unclaimed and raises no event.
        if (reward.IsClaimed || !TryCastToTargetInstance(reward, out var itemReward) || !TryGive(itemReward))
            return false;
        reward.IsClaimed = true;
        var update = new ItemPocket(itemReward);
        itemReward.UpdateItemDisplayValue = update;
        OnSilentClaimEvent?.Invoke(this, update);
        return true;
    }

    public override void Dispose() => OnSilentClaimEvent = null;

    /// <summary>A collector that hears every claim until it is disposed.</summary>
    public UpdatedItemCollector GetNewUpdatedItemCollector() => new(this);

    private protected abstract bool TryGive(ItemRewardInstance reward);
}

/// <summary>Puts cards into the collection of the player.</summary>
public sealed class ItemRewardClaimer : AItemRewardClaimer
{
    private protected override bool TryGive(ItemRewardInstance reward)
    {
        if (reward.Item is not { IsValid: true } item || !AGame.TryGetService(out InventoryManager? inventory))
            return false;
        // Read before adding, because a hero already owned turns into fragments there: 30 before
        // and 50 after make 20 received.
        var fragments = inventory.GetItemFragments(item);
        inventory.AddItemToInventory(item);
        reward.ReceivedFragments = inventory.GetItemFragments(item) - fragments;
        return true;
    }
}

/// <summary>Only shows cards that were given elsewhere.</summary>
public sealed class FakeItemRewardClaimer : AItemRewardClaimer
{
    private protected override bool TryGive(ItemRewardInstance reward) => true;
}
