/*
 * Works out the picture, name and rarity of a card reward, which may name a certain item, a type
 * or just a class of item, and writes them into a card whose parts are optional.
 * ItemRewardDefinitionDisplay chooses the values, GetShownRarity supplies the rarity, and
 * SingleItemRewardDefinitionDisplay fills the parts that exist. DrawnCardsDefinitionDisplay takes
 * rewards made up of several cards and leaves the drawing to its base class.
 */
using Engine.Rendering;
using Engine.Ui;
using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;
using ItemRewards;
using Tavu.Rewards;

namespace Rewards;

/// <summary>A card that a player may get. All parts may be missing.</summary>
public sealed class SingleItemRewardDefinitionDisplay : Component
{
    [Authored] private Text? Description;
    [Authored] private Text? Name;
    [Authored] private Text? Rarity;
    [Authored] private Graphic? RarityTextBg;
    [Authored] private Image? ItemImage;
    [Authored] private Image? ItemBkg;
    /// <summary>Takes the colour of the rarity.</summary>
    [Authored] private Graphic? RarityColorImage;

    /// <param name="itemSprite">None leaves the picture as it is, and so does the background.</param>
    public void SetData(Sprite? itemSprite, Sprite? backgroundSprite, string localizedName, string localizedAddition, string localizedRarity, Color rarityColor)
    {
        if (Description.Exists())
        {
            Description.SceneObject.SetActive(false);
            Description.Value = localizedAddition;
        }
        if (Name.Exists())
            Name.Value = localizedName;
        if (ItemImage.Exists() && itemSprite != null)
            ItemImage.Sprite = itemSprite;
        if (ItemBkg.Exists() && backgroundSprite != null)
            ItemBkg.Sprite = backgroundSprite;
        if (Rarity.Exists())
            Rarity.Value = localizedRarity;
        if (RarityTextBg.Exists())
            RarityTextBg.Color = rarityColor;
        if (RarityColorImage.Exists())
            RarityColorImage.Color = rarityColor;
    }

    /// <summary>
    /// Without a rarity the text is empty and the colour white, so a reused card does not keep
    /// those of the reward before.
    /// </summary>
    internal void SetData(Sprite? itemSprite, Sprite? backgroundSprite, string localizedName, ItemRarityDefinition? rarity) =>
        SetData(itemSprite, backgroundSprite, localizedName, "", rarity?.NameLocalized ?? "", rarity?.Color ?? Color.White);
}

/// <summary>A card of a certain kind or type, or any card at all.</summary>
public sealed class ItemRewardDefinitionDisplay : RandomAmountRewardDefinitionDisplay
{
    [Authored] private SingleItemRewardDefinitionDisplay SingleItemController = null!;

    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is ItemRewardDefinition;

    public override void DisplayRewardDefinition(IRewardDefinition rewardDefinition, float totalWeight)
    {
        base.DisplayRewardDefinition(rewardDefinition, totalWeight);
        if (rewardDefinition is not ItemRewardDefinition reward)
            return;
        // Item and Type count if their override flag is set; a value left in the reward without
        // its flag is ignored.
        var item = reward.OverrideItem ? reward.Item : null;
        var type = reward.OverrideType ? reward.Type : null;
        var rarity = reward.GetShownRarity();
        // The picture comes from the item, else from the type, else from the class. A hero reward
        // with neither override gets the BigIcon of HeroTypeDefinition and an empty name.
        SingleItemController.SetData(item?.Icon ?? (type ?? GetTypeOfClass(reward.ItemClass))?.BigIcon, rarity?.FrameImage, item?.NameLocalized ?? type?.NameLocalized ?? "", rarity);
    }

    /// <summary>
    /// Without an inventory there is no type and hence no picture, and SetData then keeps the
    /// sprite already there. Classes other than hero share the unknown type.
    /// </summary>
    private static ItemTypeDefinition? GetTypeOfClass(ItemType itemClass) => !AGame.TryGetService(out InventoryManager? inventory) ? null
        : itemClass == ItemType.hero ? inventory.HeroTypeDefinition : inventory.UnknownItemTypeDefinition;
}

/// <summary>
/// A rarity set through OverrideRarity wins over the item's own. A certain item without that flag
/// shows its lowest available rarity, and a reward without a certain item shows its Rarity, which
/// may be null.
/// </summary>
internal static class ItemRewardDefinitionExtensions
{
    /// <summary>Of a certain card it may be the one that the card begins with.</summary>
    public static ItemRarityDefinition? GetShownRarity(this ItemRewardDefinition reward) =>
        reward is { OverrideItem: true, OverrideRarity: false, Item: { } item } ? item.GetLowestAvailableRarity() : reward.Rarity;

    /// <summary>
    /// The count is tested because TrueForAll is true for an empty list, which would otherwise pass
    /// as cards.
    /// </summary>
    public static bool HasOnlyCards(this MultiRewardDefinition several) =>
        several.RewardDefinitions.Count > 0 && several.RewardDefinitions.TrueForAll(reward => reward is ItemRewardDefinition);
}

/// <summary>How many cards come, where each is drawn from several kinds.</summary>
public sealed class DrawnCardsDefinitionDisplay : RandomAmountRewardDefinitionDisplay
{
    public override bool CanDisplay(IRewardDefinition? rewardDefinition) => rewardDefinition is MultiRewardDefinition several && several.HasOnlyCards();
}
