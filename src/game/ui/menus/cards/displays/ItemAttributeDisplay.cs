using Engine.Audio;
using Engine.Ui;
using InventorySystem;
using Tavu.View;

namespace UI.Menu.EquipView;

/// <summary>A value of a card's unit, and what the next level, grade or rarity would add.</summary>
public sealed class ItemAttributeDisplay : ParentViewBehaviour
{
    [Authored] private Image icon = null!;
    [Authored] private Text nameText = null!;
    [Authored] private Text value = null!;
    [Authored] private Text nextLevelAddition = null!;
    [Authored] private Color upgradeAddition = new(0.39f, 0.83f, 0.44f);
    [Authored] private Color rarityAddition = new(0.72f, 0.55f, 1);
    /// <summary>Counts up to a value that has just risen.</summary>
    [Authored] private ValueTween tween = null!;

    /// <summary>So high that what is shown first never counts as a rise.</summary>
    private int currentValue = 10000;
    /// <summary>What was shown as the next step was a level.</summary>
    private bool lastLevelUp;

    /// <summary>Whether the value has risen since it was shown last.</summary>
    /// <param name="next">The same card as it may become.</param>
    public bool SetAttribute(in HexUnitLeveledStats baseStats, BasicUnitAttribute attribute, ItemInstance item, ItemInstance next, bool upgrading)
    {
        var type = attribute.AttributeTypeDefinition!;
        icon.Sprite = type.Icon;
        nameText.Value = type.NameLocalized;
        var previous = currentValue;
        // Rounded as in a match.
        currentValue = (int)MathF.Round(attribute.GetValue(item.Rarity, item.Grade, item.Level, baseStats));
        var gain = (int)MathF.Round(attribute.GetValue(next.Rarity, next.Grade, next.Level, baseStats)) - currentValue;
        var (hasRisen, wasLevelUp) = (previous < currentValue, lastLevelUp);
        lastLevelUp = next.Rarity == item.Rarity && next.Grade == item.Grade;
        nextLevelAddition.Value = gain > 0 ? $"+{gain}" : "";
        nextLevelAddition.Color = lastLevelUp ? upgradeAddition : rarityAddition;
        tween.TweenValue(currentValue, reenableHiddenObject: true, wasLevelUp);
        if (hasRisen && upgrading)
            SoundSystem.Play("PunchScaleHit");
        else
            tween.SetValue();
        return hasRisen;
    }

    /// <summary>What a card does for its player, and what a higher grade and level would add.</summary>
    public void SetAttribute(ItemInstance item, FloatItemAttribute attribute, int enhancedGrade, int upgradeLevel)
    {
        if (attribute.PlayerAttributeModifier.OrNull() is not { } modifier)
            return;
        icon.Sprite = modifier.PlayerAttribute.Icon;
        nameText.Value = modifier.PlayerAttribute.NameLocalized;
        currentValue = (int)attribute.GetValue(item);
        var gain = (int)attribute.GetValue(item.Rarity, enhancedGrade, upgradeLevel) - currentValue;
        value.Value = $"{currentValue}{modifier.Suffix}".InLanguage();
        nextLevelAddition.Value = gain > 0 ? $"+{gain}{modifier.Suffix}".InLanguage() : "";
        nextLevelAddition.Color = upgradeAddition;
    }

    /// <summary>The next value belongs to another card.</summary>
    public void Forget() => currentValue = 10000;

    protected override void OnShow()
    {
        base.OnShow();
        tween.SetValue();
    }

    protected override void OnHide()
    {
        tween.SetValue();
        base.OnHide();
    }
}
