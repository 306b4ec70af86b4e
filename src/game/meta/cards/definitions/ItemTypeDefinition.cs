using Engine.Rendering;
using Engine.Ui;

namespace InventorySystem;

/// <summary>Which cards somebody asks for.</summary>
public enum ItemType { all, basicUnit, hero }

/// <summary>The places for equipped cards. Save files and texts use these names.</summary>
public enum ItemSlotType { Undefined, Hero, Warrior, Archer, Defender, Pikeman, Priest, Catapult, Knightrider, Sailor }

/// <summary>A family of cards, such as archers. Units are strong or weak against the types of other units.</summary>
public sealed class ItemTypeDefinition : SavedDefinition
{
    [Authored] public LocalizedString NameLocalized;
    [Authored] public Sprite? SmallIcon;
    [Authored] public Sprite? BigIcon;
    /// <summary>Paid for every level, together with gold.</summary>
    [Authored] public CurrencyDefinitionInt? UpgradeMaterial;
    [Authored] public UpgradePricingDefinition? PricingDefinition;
    /// <summary>Where its cards may be equipped. The first one of the hero type holds the hero.</summary>
    [Authored] public List<ItemSlotType> AllowedSlots = [];

    public bool IsAllowedInSlot(ItemSlotType slot) => AllowedSlots.Contains(slot);

    /// <param name="level">The one that is bought.</param>
    public void GetPriceForUpgrade(int level, out CurrencyAmountInt materialPrice, out CurrencyAmountInt coinPrice)
    {
        int material = 0, coins = 0;
        PricingDefinition.OrNull()?.GetPricingForLevel(level, out material, out coins);
        materialPrice = new CurrencyAmountInt(UpgradeMaterial, material);
        coinPrice = new CurrencyAmountInt(AGame.TryGetService(out InventoryManager? inventory) ? inventory.UpgradeRequiredCurrencyDefinition : null, coins);
    }
}
