/*
 * Works out a number from the card's rarity, grade and level through the increments preset, then
 * hands it to the player's modifier preset under the slot's name.
 */
using InventorySystem.ZN_Loot.Equipment;
using Tavu.TurnBasedGame.Research;

namespace InventorySystem;

/// <summary>Raises an attribute of the player, such as the income of the cities.</summary>
public sealed class FloatItemAttribute : AItemAttribute
{
    [Authored] public ItemLevelIncrementsPreset? IncrementsPreset;
    [Authored] public FloatAttributeModifierPreset? PlayerAttributeModifier;

    public float GetValue(ItemInstance item) => GetValue(item.Rarity, item.Grade, item.Level);
    public float GetValue(ItemRarityDefinition? rarity, int grade, int level) => IncrementsPreset!.GetValue(rarity, grade, level);

    /// <summary>
    /// The key is the slot, not the card: two cards that share this attribute in different slots
    /// pass different keys.
    /// </summary>
    public override void ApplyModifier(ItemSlotType slot, ItemInstance item)
    {
        if (PlayerAttributeModifier.Exists())
            PlayerAttributeModifier!.ApplyValue(slot.ToString(), GetValue(item));
        else
            Debug.LogError("Missing Attribute preset!");
    }
}
