/*
 * Shows one skill of a unit in one of two forms: open at full alpha with its description, or
 * closed at reduced alpha with the unlock text in the description's place. SetSimple and
 * SetAttribute both end in Show, where a null needed text means open. Show keeps the ability in
 * _ability, which the tap handler reads and the next call compares with.
 */
using Engine.Animation;
using Engine.Ui;
using InventorySystem;
using InventorySystem.UnitsItems;
using Tavu.I2Utils.UniversalTranslation;

namespace UI.Menu.EquipView;

/// <summary>A skill of a card's unit. One that is still closed says what opens it.</summary>
public sealed class UnitAbilityAttributeDisplay : AViewBehaviour
{
    /// <summary>
    /// Show writes this value to Group.Alpha and later compares against it exactly, so the alpha
    /// also serves as the record that the skill was last drawn closed.
    /// </summary>
    private const float Closed = 0.45f;

    [Authored] private Image icon = null!;
    [Authored] private I2UniversalTranslationBehaviour nameText = null!;
    [Authored] private I2UniversalTranslationBehaviour descText = null!;
    /// <summary>Stands instead of the description.</summary>
    [Authored] private Text lockedText = null!;
    [Authored] private CanvasGroup Group = null!;
    /// <summary>A tap explains the skill, also one that is still closed.</summary>
    [Authored] private Button _button = null!;
    [Authored] private AbilityBubble? DetailBubble;

    private ABaseHexUnitAbilityPreset? _ability;

    public void SetSimple(ABaseHexUnitAbilityPreset ability) => Show(ability, null, Color.White);

    public void SetAttribute(ItemInstance item, UnitAbilityAttribute attribute)
    {
        var ability = attribute.Ability!;
        if (ability.IsUnlockedFor(item))
        {
            Show(ability.AbilityPreset!, null, Color.White);
            return;
        }
        ability.GetTextToUnlock(out var needed, out var color);
        Show(ability.AbilityPreset!, needed, color);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // Added once, on creation; it reads _ability at the time of the tap, so later Show calls
        // need no new handler.
        _button.Clicked.Add(() => DetailBubble.OrNull()?.Show(_ability!, Transform.Position));
    }

    private void Show(ABaseHexUnitAbilityPreset ability, string? needed, Color color)
    {
        // It opens before the player's eyes.
        if (ability == _ability && needed == null && Group.Alpha == Closed)
            Transform.TweenPunchScale(new Vector3(0.2f), 0.6f, 3, 0.5f).RealTime();
        // This and the alpha below must be written after the check above, which needs the previous
        // skill and alpha.
        _ability = ability;
        icon.Sprite = ability.Icon;
        nameText.SetTranslation(ability.TitleTranslation);
        descText.SetTranslation(ability.DescTranslation);
        descText.SceneObject.SetActive(needed == null);
        lockedText.SceneObject.SetActive(needed != null);
        (lockedText.Value, lockedText.Color) = ($"<sprite name=\"IconLock\"> {needed}", color);
        Group.Alpha = needed == null ? 1 : Closed;
    }
}
