using InventorySystem;
using InventorySystem.ZN_Loot.Equipment;

namespace UI.Menu.EquipView;

/// <summary>The values of a card's unit, and what another level, grade or rarity would add.</summary>
public sealed class UnitAttributesController : ParentViewBehaviour
{
    [Authored] private List<ItemAttributeDisplay> AttributeRows = [];
    [Authored] private UpgradeEffectsController upgradeEffectsController = null!;

    /// <summary>What is shown next belongs to another card, and has not risen.</summary>
    public void Forget() => AttributeRows.ForEach(row => row.Forget());

    /// <param name="gradeToShow">The card as it may become; its level is <paramref name="levelToShow"/>.</param>
    /// <param name="upgrading">The card has just grown: each value that has risen jumps, one after the other.</param>
    public void PopulateAttributes(ItemInstance currentItem, int gradeToShow, ItemRarityDefinition rarityToShow, int levelToShow, bool upgrading, Action? onFinished = null)
    {
        var next = new ItemInstance(currentItem.Definition, rarityToShow, levelToShow, gradeToShow);
        if (upgrading)
        {
            StartRoutine(ShowOneByOne(currentItem, next, onFinished));
            return;
        }
        foreach (var _ in Show(currentItem, next, upgrading: false)) { }
        onFinished?.Invoke();
    }

    private IEnumerator ShowOneByOne(ItemInstance item, ItemInstance next, Action? onFinished)
    {
        foreach (var _ in Show(item, next, upgrading: true))
        {
            upgradeEffectsController.Shake();
            yield return Wait.Seconds(upgradeEffectsController.UpgradeFxDelay);
        }
        onFinished?.Invoke();
    }

    /// <summary>Stops after each value that has risen.</summary>
    private IEnumerable<ItemAttributeDisplay> Show(ItemInstance item, ItemInstance next, bool upgrading)
    {
        var baseStats = default(HexUnitLeveledStats);
        HexUnitLeveledStats.GetBaseStats(((UnitItemDefinition)item.Definition!).UnitPreset!, ref baseStats, 1);
        var attributes = item.Definition.Attributes.OfType<BasicUnitAttribute>().ToList();
        foreach (var (index, row) in AttributeRows.Index())
        {
            row.SceneObject.SetActive(index < attributes.Count);
            if (index < attributes.Count && row.SetAttribute(baseStats, attributes[index], item, next, upgrading))
                yield return row;
        }
    }
}
