/*
 * Shows a hero's next rarity with its price in fragments and gold. CardPresenter calls Show on
 * each redraw and handles the taps itself.
 */
using Engine.Ui;
using InventorySystem;

namespace UI.Menu.EquipView;

/// <summary>Raises the rarity of a hero, for fragments and gold.</summary>
public sealed class HeroRarityButton : AViewBehaviour
{
    [Authored] private Button button = null!;
    [Authored] private Text Label = null!;
    [Authored, Term] private string RarityTerm = "";
    [Authored] private Image heroRarityUpIcon = null!;
    [Authored] private Text heroFragmentText = null!;
    [Authored] private Color TooFewColor = new(1, 0.69f, 0.65f);
    [Authored] private CurrencyDisplay rarityUpCoinsCurrencyDisplay = null!;

    public Button Button => button;

    public void Show(ItemInstance hero, bool isPossible)
    {
        var inventory = AGame.Service<InventoryManager>();
        var hasPrice = inventory.TryGetFragmentsForItem(hero, out var owned, out var needed);
        // Without a fragment price there is nothing to offer, so the whole button goes.
        SceneObject.SetActive(isPossible && hasPrice);
        if (!isPossible || !hasPrice)
            return;
        Label.Value = UnitRarityGradeUpButtonView.MakeIt(RarityTerm, hero.GetNextRarity!);
        heroRarityUpIcon.Sprite = hero.Definition!.Icon;
        heroFragmentText.Value = $"{owned}/{needed}";
        heroFragmentText.Color = owned < needed ? TooFewColor : Color.White;
        // Only fragments decide: 12/20 is tinted and dead, 20/20 is white and can be tapped. Gold
        // is left to CardPresenter, which checks it on the paying tap.
        button.Interactable = owned >= needed;
        var price = inventory.GetHeroPrice(hero);
        // A raise that costs no gold shows no coins rather than a 0.
        rarityUpCoinsCurrencyDisplay.SceneObject.SetActive(price.Value > 0);
        rarityUpCoinsCurrencyDisplay.SetAmount(price);
    }
}
