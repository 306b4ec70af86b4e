using InventorySystem;
using Newtonsoft.Json;
using Tavu.Rewards;

namespace ItemRewards;

/// <summary>A card, for whoever claims it.</summary>
[JsonTypeName("ItemRew")]
public sealed class ItemRewardInstance : ARewardInstance
{
    [JsonProperty("ItemSO")] private ItemInstance? _item;

    public ItemRewardInstance() { }
    public ItemRewardInstance(ItemInstance item) => _item = item;

    public ItemInstance? Item => _item;

    /// <summary>Left by the claim, for the window that shows it.</summary>
    public IUpdateItemDisplayValue? UpdateItemDisplayValue { get; set; }

    /// <summary>What came of a hero whom the player had already; 0 when it is a card of its own.</summary>
    public int ReceivedFragments { get; set; }

    public override IRewardInstance GetCopy(bool deepCopy) => new ItemRewardInstance { _item = _item?.GetCopy(), IsClaimed = IsClaimed };
}
