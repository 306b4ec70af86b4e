/*
 * Shows one card, owned or only previewed, in whichever ACardWindow holds it. TryShow must come
 * first: it turns the context into _currentItem and _isPreview, which everything else here reads.
 * Refresh redraws at once, while Celebrate blocks input, lets the card play its effect and then
 * has the values rise. Both end in ShowAll, which sets the buttons, skills, opponents and
 * attributes. OnShow repeats ShowAll when the window comes back into view.
 */
using Engine.Ui;
using InventorySystem;
using InventorySystem.UnitsItems;
using Map.Rules;
using Tavu.I2Utils.UniversalTranslation;

namespace UI.Menu.EquipView;

/// <summary>A card that nobody need own.</summary>
public sealed record ItemPreview(ItemDefinition Item);

/// <summary>
/// One card for all windows that show one: what its unit can do, and what can be done with it. Here stands what is shown; the other side
/// equips, improves and raises it.
/// </summary>
public sealed partial class CardPresenter : ParentViewBehaviour, IContentRule
{
    [Authored] private ACardWindow windowController = null!;
    [Authored] private LocalizedText Title = null!;
    [Authored] private EquipItemDisplay itemDisplay = null!;
    [Authored] private I2UniversalTranslationBehaviour descText = null!;
    [Authored] private UnitAttributesController attributeController = null!;
    [Authored] private UpgradeEffectsController upgradeEffectsController = null!;
    [Authored] private List<UnitAbilityAttributeDisplay> AbilityRows = [];
    [Authored] private AbilityBubble abilityDetailBubble = null!;
    [Authored] private ClassicCombatSystem CombatSystem = null!;
    [Authored] private AgainstDisplay Strong = null!;
    [Authored] private AgainstDisplay Weak = null!;
    /// <summary>What a hero does for the whole realm while he leads the army.</summary>
    [Authored] private ItemAttributeDisplay HeroGift = null!;

    /// <summary>
    /// Null until TryShow has accepted a context. An owned card is the inventory's own item, so its
    /// level and rarity change under this reference.
    /// </summary>
    private ItemInstance _currentItem = null!;
    private bool _isPreview;

    private static InventoryManager Inventory => AGame.Service<InventoryManager>();
    private bool IsHero => _currentItem.Definition!.Type!.IsAllowedInSlot(ItemSlotType.Hero);

    /// <summary>False when it is not about a card.</summary>
    public bool TryShow(object? context)
    {
        // Checked before anything is touched, so a refused context leaves the card shown before as
        // it was.
        if (context is not (EquipItemContext or ItemInstance or ItemPreview or ItemDefinition))
            return false;
        (_currentItem, _isPreview) = context switch
        {
            EquipItemContext card => (card.Item, false),
            ItemInstance item => (item, false),
            ItemPreview preview => (MakePreview(preview.Item), true),
            _ => Inventory.GetOwnedHeroOfType((ItemDefinition)context) is { } hero ? (hero, false) : (MakePreview((ItemDefinition)context), true),
        };
        SceneObject.SetActive(true);
        // Forgets the last card's values before Refresh, or a stronger card would look like a
        // rise.
        attributeController.Forget();
        _asksForRarity = _isBeingRaised = false;
        Refresh();
        return true;
    }

    /// <summary>
    /// ShowSkills leaves out skills that find no row, so they are reported here: 2 abilities of the
    /// preset and 2 from attributes make 4, too many for 3 rows.
    /// </summary>
    public IEnumerable<string> FindMistakes()
    {
        var cards = new List<UnitItemDefinition>();
        Assets.GetAll(cards);
        return from card in cards
               let skills = (card.UnitPreset?.Abilities.Count ?? 0) + card.Attributes.OfType<UnitAbilityAttribute>().Count()
               where skills > AbilityRows.Count
               select $"{card.AssetName} has {skills} skills, but there are {AbilityRows.Count} AbilityRows";
    }

    /// <summary>While another window lay above, the hero may have come, or what the player needs for the next level.</summary>
    protected override void OnShow()
    {
        base.OnShow();
        // A previewed hero who is owned by now is shown anew as the real card, with its buttons.
        if (_isPreview && IsHero && Inventory.GetOwnedHeroOfType(_currentItem.Definition!) is { } hero)
            TryShow(hero);
        else if (!_isBeingRaised)
            ShowAll(upgrading: false);
    }

    /// <summary>
    /// Wraps the definition in an item, so that previews are drawn by the same code as owned cards.
    /// </summary>
    private static ItemInstance MakePreview(ItemDefinition definition) => new(definition, definition.GetLowestAvailableRarity(), 1, 0);

    private void Refresh()
    {
        itemDisplay.SetItem(_currentItem, upgrade: false, rarityUp: false);
        ShowAll(upgrading: false);
    }

    /// <summary>It has grown already; now the player sees it: first the card itself, then each value that has risen.</summary>
    private void Celebrate(bool rarityUp)
    {
        // Input comes back only through the callback that ShowAll gives to PopulateAttributes.
        windowController.ToggleBlockInput(true);
        itemDisplay.SetItem(_currentItem, upgrade: true, rarityUp);
        StartRoutine(ShowWhenReady());

        IEnumerator ShowWhenReady()
        {
            // SetItem must have started the effect before this waits. A new level holds it for
            // 0.33 seconds, a new rarity for 0.5 + 0.66 + 1 = 2.16.
            while (itemDisplay.DoingEffect)
                yield return null;
            upgradeEffectsController.Shake();
            ShowAll(upgrading: true);
        }
    }

    private void ShowAll(bool upgrading)
    {
        Title.Term = _currentItem.Definition!.NameLocalized.Term;
        // Stands before the check for a unit, so that a card without a preset still gets its
        // buttons.
        SetupButtons();
        if (_currentItem.Definition is not UnitItemDefinition { UnitPreset: { } preset } definition)
            return;
        descText.SetTranslation(new I2UniversalTranslation(preset.DescriptionTerm));
        ShowAgainst(preset);
        ShowSkills(preset, definition);
        var nextRarity = _asksForRarity ? _currentItem.GetNextRarity ?? _currentItem.Rarity! : _currentItem.Rarity!;
        // Only one step is previewed at a time. A card at level 4 is compared with level 5, but
        // while it asks for rarity it stays at 4 and only the rarity differs.
        var nextLevel = !_asksForRarity && !_isPreview && _currentItem.IsUpgradePurchaseAvailable() ? _currentItem.Level + 1 : _currentItem.Level;
        var gift = IsHero ? definition.Attributes.OfType<FloatItemAttribute>().FirstOrDefault() : null;
        HeroGift.SceneObject.SetActive(gift != null);
        if (gift != null)
            HeroGift.SetAttribute(_currentItem, gift, _currentItem.Grade, nextLevel);
        attributeController.PopulateAttributes(_currentItem, _currentItem.Grade, nextRarity, nextLevel, upgrading, () => windowController.ToggleBlockInput(false));
    }

    private void ShowSkills(HexUnitPreset preset, UnitItemDefinition definition)
    {
        abilityDetailBubble.Hide();
        var unlockable = definition.Attributes.OfType<UnitAbilityAttribute>().ToList();
        foreach (var (index, row) in AbilityRows.Index())
        {
            // Rows take the preset's abilities first, then those from attributes. With 2 and 1,
            // rows 0 and 1 give -2 and -1 and are simple, row 2 gives 0 for the first attribute,
            // and row 3 gives 1 and is hidden.
            var own = index - preset.Abilities.Count;
            row.SceneObject.SetActive(own < unlockable.Count);
            if (own < 0)
                row.SetSimple(preset.Abilities[index]);
            else if (own < unlockable.Count)
                row.SetAttribute(_currentItem, unlockable[own]);
        }
    }

    private void ShowAgainst(HexUnitPreset preset)
    {
        var known = CombatSystem.TryGetAttackBonuses(preset, out var bonuses);
        // Null hides a display, so a unit without known bonuses shows neither.
        Strong.Show(known ? bonuses.BonusDamageUnits : null);
        Weak.Show(known ? bonuses.WeaknessDamageUnits : null);
    }
}
