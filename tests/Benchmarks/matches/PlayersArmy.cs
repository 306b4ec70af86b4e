using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;

namespace Larkmere.Benchmarks;

/// <summary>The cards with which players come to an isle: rivals grow with them, so a match with those of a newcomer tells nothing about later isles.</summary>
internal static class PlayersArmy
{
    private const int Isles = 12;

    /// <summary>The first kind for each slot, as rivals have them.</summary>
    public static void Equip(WorldDefinition world)
    {
        var cards = AGame.Service<InventoryManager>();
        var (isle, isWinter) = (world.WorldNumber, world.WorldModeDiff == WorldModeDiffType.Hard);
        var isNewcomer = isle == 1 && !isWinter;
        var (level, rarity) = isNewcomer ? (1, "RarityCommon") : (7 + isle + (isWinter ? Isles : 0), "RarityEpic");
        var kinds = Enumerable.Range(1, isWinter ? Isles : isle).SelectMany(earlier => Assets.Load<WorldDefinition>($"World{earlier:00}")!.UnlockedUnits).ToList();
        foreach (var (slot, old) in cards.GetAllEquipped())
            cards.UnEquipItem(old);
        foreach (var slot in Enum.GetValues<ItemSlotType>())
            if (kinds.Find(kind => kind.Type!.IsAllowedInSlot(slot)) is { } kind)
                cards.SetItemEquipped(slot, new ItemInstance(kind, Assets.Load<ItemRarityDefinition>(rarity), level, grade: 0));
    }
}
