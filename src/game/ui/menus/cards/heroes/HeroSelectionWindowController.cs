/*
 * Rebuilds the hero list on every show and marks the owned heroes as seen on hide.
 */
using InventorySystem;
using Tavu.View;

namespace UI.Menu.EquipView;

/// <summary>All heroes, the player's own ones first.</summary>
public sealed class HeroSelectionWindowController : WindowControllerExtended
{
    [Authored] private RowList Heroes = null!;

    private static InventoryManager Inventory => AGame.Service<InventoryManager>();

    /// <summary>Also after a look at one of them, who may have changed.</summary>
    protected override void OnShow()
    {
        base.OnShow();
        // OrderBy is stable and false sorts before true, so the second sort puts owned heroes
        // first while both groups keep their order by lowest rarity.
        var heroes = Inventory.GetEquipableItems(ItemType.hero).OrderBy(hero => hero.GetLowestAvailableRarity().CompareValue)
            .Select(hero => (Definition: hero, Owned: Inventory.GetOwnedHeroOfType(hero))).OrderBy(hero => hero.Owned == null).ToList();
        Heroes.Fill<(ItemDefinition Definition, ItemInstance? Owned), HeroItemView>(heroes, (view, hero) =>
        {
            if (hero.Owned != null)
                view.SetUnlockedHero(hero.Owned);
            else
                view.SetLockedHero(hero.Definition);
        });
    }

    protected override void OnHide()
    {
        // Done on hiding, because SetUnlockedHero reads HaveSeen while the list is being filled.
        foreach (var hero in Inventory.GetHeroItems(includeEquipped: true))
            hero.HaveSeen = true;
        base.OnHide();
    }
}
