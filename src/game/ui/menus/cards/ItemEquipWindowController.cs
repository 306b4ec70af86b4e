/*
 * Shows one card and what it would gain. PrepareToOpenWindow turns any accepted context into the
 * same three fields, and Refresh draws from them. Without an effect Refresh does all at once;
 * after an upgrade or a rise in rarity it starts RefreshRoutine, which waits for the card and then
 * steps through PopulateAttributes row by row. The other half of the class changes the card and
 * calls Refresh again, and inTransition holds back its taps until the routine is done.
 */
using Engine.Animation;
using Engine.Ui;
using InventorySystem;
using InventorySystem.UnitsItems;
using InventorySystem.ZN_Loot.Equipment;
using Map.Rules;
using Tavu.I2Utils.UniversalTranslation;

namespace UI.Menu.EquipView;

/// <summary>A card that nobody need own.</summary>
public sealed record ItemPreview(ItemDefinition Item);

/// <summary>
/// One card: what its unit can do, and what can be done with it. Here stands what is shown; the other side equips, improves and raises it.
/// Opened with a card of the army, a card, a preview or a hero.
/// </summary>
public sealed partial class ItemEquipWindowController : WindowControllerExtended
{
    [Authored] private RectTransform mainContainer = null!;
    [Authored] private EquipItemDisplay itemDisplay = null!;
    [Authored] private Text Title = null!;
    [Authored] private I2UniversalTranslationBehaviour descText = null!;
    [Authored] private List<ItemAttributeDisplay> AttributeRows = [];
    [Authored] private List<UnitAbilityAttributeDisplay> AbilityRows = [];
    [Authored] private ClassicCombatSystem CombatSystem = null!;
    [Authored] private AgainstDisplay Strong = null!;
    [Authored] private AgainstDisplay Weak = null!;
    /// <summary>Seconds between two values that rise.</summary>
    [Authored] private float upgradeFxDelay = 0.33f;

    private ItemInstance _currentItem = null!;
    private bool _equipped;
    /// <summary>
    /// Set when the player does not own the card. It hides the buttons for equipping, upgrading and
    /// rarity, and keeps the next level out of the rows.
    /// </summary>
    private bool _isPreview;
    /// <summary>
    /// True from the start of an effect until the last row has risen; Act reads it.
    /// </summary>
    private bool inTransition;

    private static InventoryManager Inventory => AGame.Service<InventoryManager>();
    private bool IsHero => _currentItem.Definition!.Type!.IsAllowedInSlot(ItemSlotType.Hero);

    /// <summary>
    /// Sets all state anew, so nothing of the card shown before remains. A hero given as an item
    /// becomes a preview if he is not unlocked; a definition shows the owned hero if there is one,
    /// which is why that case stands before the general one. Any other context, null included,
    /// throws.
    /// </summary>
    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        (_currentItem, _equipped, _isPreview) = context switch
        {
            EquipItemContext card => (card.Item, card.Equipped, false),
            ItemInstance item => (item, Inventory.IsItemEquipped(item), !Inventory.HasUnlockedHero(item.Definition!)),
            ItemPreview preview => (MakePreview(preview.Item), false, true),
            ItemDefinition definition when Inventory.GetOwnedHeroOfType(definition) is { } hero => (hero, Inventory.IsItemEquipped(hero), false),
            ItemDefinition definition => (MakePreview(definition), false, true),
            _ => throw new ArgumentException($"{nameof(ItemEquipWindowController)} opens with a card, not with {context ?? "nothing"}", nameof(context)),
        };
        // The same rows serve one card after another and must not measure the new values against
        // the old card's.
        AttributeRows.ForEach(row => row.Forget());
        inTransition = false;
        _asksForRarity = false;
        Refresh(upgrading: false, rarityUp: false);
    }

    /// <summary>
    /// Makes an item just for showing, so that the rest of the window can treat an unowned card
    /// like an owned one.
    /// </summary>
    private static ItemInstance MakePreview(ItemDefinition definition) => new(definition, definition.GetLowestAvailableRarity(), 1, 0);

    private void Refresh(bool upgrading, bool rarityUp)
    {
        Title.Value = _currentItem.Definition!.NameLocalized;
        itemDisplay.SetItem(_currentItem, upgrading, rarityUp);
        if (upgrading || rarityUp)
        {
            inTransition = true;
            // The buttons are left as they are until the card's effect is over; the routine sets
            // them up then.
            StartRoutine(RefreshRoutine());
            return;
        }
        SetupButtons();
        // The empty loop is needed: PopulateAttributes is an iterator, and without someone
        // stepping through it not a single row would be filled.
        foreach (var _ in PopulateAttributes(upgrading: false)) { }
    }

    /// <summary>First the card itself, then each value that has risen, one after the other.</summary>
    private IEnumerator RefreshRoutine()
    {
        while (itemDisplay.DoingEffect)
            yield return null;
        SetupButtons();
        // Each step fills rows up to the next that has risen, then pauses. With three risen values
        // and the default delay this takes about one second, and the rows further down keep their
        // old values until their turn.
        foreach (var _ in PopulateAttributes(upgrading: true))
        {
            mainContainer.TweenShake(0.21f, new Vector3(4, 4, 0), 20);
            yield return Wait.Seconds(upgradeFxDelay);
        }
        inTransition = false;
    }

    /// <summary>Stops after each value that has risen.</summary>
    private IEnumerable<ItemAttributeDisplay> PopulateAttributes(bool upgrading)
    {
        // Cards that are not units, or lack a preset, have no values here; the rows and texts stay
        // untouched.
        if (_currentItem.Definition is not UnitItemDefinition { UnitPreset: { } preset } definition)
            yield break;
        var baseStats = default(HexUnitLeveledStats);
        HexUnitLeveledStats.GetBaseStats(preset, ref baseStats, 1);
        // At the highest rarity there is no next one, so the card's own is used.
        var nextRarity = _asksForRarity ? _currentItem.GetNextRarity ?? _currentItem.Rarity! : _currentItem.Rarity!;
        // Only one gain is shown at a time. A card of level 4 that can be upgraded is compared
        // with level 5; while rarity is asked for, in a preview or at the top level it stays at 4.
        var nextLevel = !_asksForRarity && !_isPreview && _currentItem.CanUpgrade ? _currentItem.Level + 1 : _currentItem.Level;
        descText.SetTranslation(new I2UniversalTranslation(preset.DescriptionTerm));
        ShowAgainst(preset);

        // Counts the rows in use across both loops: the preset's abilities come first, those of
        // the card's attributes take what is left, and any beyond the last row are not shown.
        var skills = 0;
        foreach (var ability in preset.Abilities)
            if (skills < AbilityRows.Count)
                Next(AbilityRows, ref skills).SetSimple(ability);
        foreach (var attribute in definition.Attributes.OfType<UnitAbilityAttribute>())
            if (skills < AbilityRows.Count)
                Next(AbilityRows, ref skills).SetAttribute(_currentItem, attribute);
        AbilityRows.Skip(skills).ToList().ForEach(row => row.SceneObject.SetActive(false));

        var shown = 0;
        // Take keeps Next within the list; attributes beyond the number of rows are left out.
        foreach (var attribute in definition.Attributes.OfType<BasicUnitAttribute>().Take(AttributeRows.Count))
        {
            var row = Next(AttributeRows, ref shown);
            if (row.SetAttribute(baseStats, attribute, _currentItem, nextRarity, nextLevel, upgrading))
                yield return row;
        }
        // Rows that this card does not need may still be visible from a card with more attributes.
        AttributeRows.Skip(shown).ToList().ForEach(row => row.SceneObject.SetActive(false));
    }

    private static T Next<T>(List<T> rows, ref int index) where T : Component
    {
        // The caller must see to it that index is below the number of rows. Called with 0, it
        // returns the first row and leaves 1 behind for the next call.
        rows[index].SceneObject.SetActive(true);
        return rows[index++];
    }

    private void ShowAgainst(HexUnitPreset preset)
    {
        // For a unit without known bonuses both displays are given null, so they do not keep what
        // the previous card had.
        var known = CombatSystem.TryGetAttackBonuses(preset, out var bonuses);
        Strong.Show(known ? bonuses.BonusDamageUnits : null);
        Weak.Show(known ? bonuses.WeaknessDamageUnits : null);
    }
}
