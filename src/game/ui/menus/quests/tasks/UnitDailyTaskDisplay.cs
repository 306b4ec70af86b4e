/*
 * Fills the card of a daily task through the base class, then adds the unit's icon and its current
 * and next bonus. Each Try call on the task decides whether its bonus is visible.
 * UnitBonusRewardDisplay writes the multiplier as a percentage and colours it by rarity where one
 * is passed.
 */
using Engine.Ui;
using InventorySystem.ZN_Loot.Equipment;

namespace Questboard;

/// <summary>The card of a task that pays more to those who bring a certain unit.</summary>
public sealed class UnitDailyTaskDisplay : DailyTaskDisplay
{
    [Authored] private SceneObject Bonus = null!;
    [Authored] private Image UnitIcon = null!;
    [Authored] private UnitBonusRewardDisplay bonusRewardCurrent = null!;
    [Authored] private UnitBonusRewardDisplay bonusRewardNext = null!;

    public override void SetTaskDefinition(DailyTaskDefinition task, string timerID, bool isFirst)
    {
        base.SetTaskDefinition(task, timerID, isFirst);
        // Bonus and Words are switched oppositely, so one of them shows at a time, also when the
        // check below ends the method early.
        Bonus.SetActive(task is UnitDailyTaskDefinition);
        Words.SceneObject.SetActive(task is not UnitDailyTaskDefinition);
        if (task is not UnitDailyTaskDefinition unitTask)
        {
            Debug.LogError($"{task} is not {nameof(UnitDailyTaskDefinition)}", this);
            return;
        }
        UnitIcon.Sprite = unitTask.EquippedBonus.UnitDefinition?.Icon;
        bonusRewardCurrent.SceneObject.SetActive(unitTask.TryGetCurrentBonus(out _, out _, out var multiplier));
        bonusRewardCurrent.Show(multiplier);
        // The same multiplier variable is refilled here, so the current bonus has to be shown
        // before this call.
        bonusRewardNext.SceneObject.SetActive(unitTask.TryGetNextBonus(out _, out var rarity, out multiplier));
        if (rarity != null)
            bonusRewardNext.Show(rarity, multiplier);
    }
}

/// <summary>What a card of some rarity adds to the pay.</summary>
public sealed class UnitBonusRewardDisplay : Component
{
    [Authored] private Text bonusRewardText = null!;
    [Authored] private Panel? Ground;

    /// <summary>Of the player's own card, whose rarity he knows.</summary>
    public void Show(float multiplier) => bonusRewardText.Value = Write(multiplier);

    public void Show(ItemRarityDefinition rarity, float multiplier)
    {
        bonusRewardText.Value = $"{rarity.NameLocalized} {Write(multiplier)}";
        bonusRewardText.Color = rarity.TextColor;
        Ground.OrNull()?.LineColor = rarity.Color;
    }

    /// <summary>
    /// The multiplier counts the plain pay as 1, so 1.25 gives (1.25 - 1) * 100 = 25, written +25%.
    /// At most two decimals are kept: 1.125 gives +12.5%.
    /// </summary>
    private static string Write(float multiplier) => $"+{(multiplier - 1) * 100:0.##}%".InLanguage();
}
