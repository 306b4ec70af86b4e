using Engine.Ui;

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
        Bonus.SetActive(task is UnitDailyTaskDefinition);
        Words.SceneObject.SetActive(task is not UnitDailyTaskDefinition);
        if (task is not UnitDailyTaskDefinition unitTask)
        {
            Debug.LogError($"{task} is not {nameof(UnitDailyTaskDefinition)}", this);
            return;
        }
        UnitIcon.Sprite = unitTask.EquippedBonus.UnitDefinition?.Icon;
        bonusRewardCurrent.SceneObject.SetActive(unitTask.TryGetCurrentBonus(out _, out _, out var multiplier));
        // Its rarity is known: the card is the player's own.
        bonusRewardCurrent.Show("", multiplier);
        bonusRewardNext.SceneObject.SetActive(unitTask.TryGetNextBonus(out _, out var rarity, out multiplier));
        if (rarity != null)
            bonusRewardNext.Show(rarity.NameLocalized, multiplier);
    }
}

/// <summary>What a card of some rarity adds to the pay.</summary>
public sealed class UnitBonusRewardDisplay : Component
{
    [Authored] private Text bonusRewardText = null!;

    public void Show(string rarity, float multiplier) => bonusRewardText.Value = $"{rarity} +{Maths.Round((multiplier - 1) * 100)} %".TrimStart();
}
