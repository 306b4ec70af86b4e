/*
 * Carries out the taps in the card's window. Each button goes through Act, and the setup methods
 * decide from the card, the preview flag and _asksForRarity what can be pressed. Equipping a
 * common card only closes the window with an answer, so that the army screen can let it fly; a
 * hero is equipped here. Upgrade and rarity check the price, spend, change the card in place and
 * call Refresh, which plays the effect and sets up the buttons again.
 */
using Analytics;
using Engine.Audio;
using Engine.Ui;
using InventorySystem;
using Questboard.Events;
using Tavu.Currency;
using Tavu.View.BaseEvents;

namespace UI.Menu.EquipView;

/// <summary>What the player can do with the card.</summary>
public sealed partial class ItemEquipWindowController
{
    private const string EquipSound = "SoldierMetalArmorRattle";

    [Authored] private Button equipButton = null!;
    [Authored] private Button unEquipButton = null!;
    [Authored] private Button upgradeButton = null!;
    [Authored] private SceneObject UpgradePrice = null!;
    [Authored] private CurrencyDisplay upgradeCoinsCurrencyDisplay = null!;
    [Authored] private CurrencyDisplay upgradeMaterialsCurrencyDisplay = null!;
    /// <summary>For cards that the player does not own: where they are found.</summary>
    [Authored] private SceneObject heroLockedText = null!;
    [Authored] private LocalizedText lockedInfoLocalize = null!;
    [Authored, Term] private string normalLockedInfo = "";
    [Authored, Term] private string premiumLockedInfo = "";
    /// <summary>Heroes become rarer with fragments and gold. The first tap shows what it brings, the second pays.</summary>
    [Authored] private Button rarityUpButton = null!;
    [Authored] private LocalizedText rarityUpText = null!;
    [Authored, Term] private string RarityTerm = "";
    [Authored, Term] private string ConfirmRarityTerm = "";
    [Authored] private Text fragmentText = null!;
    [Authored] private CurrencyDisplay rarityCoinsCurrencyDisplay = null!;
    [Authored] private Button cancelRarityUpButton = null!;

    /// <summary>
    /// True between the first and the second tap on the rarity button. Meanwhile equipping and
    /// upgrading are hidden, and the attribute rows get the next rarity instead of the next level.
    /// </summary>
    private bool _asksForRarity;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        equipButton.Clicked.Add(() => Act(OnEquipClicked));
        unEquipButton.Clicked.Add(() => Act(OnUnEquipClicked));
        upgradeButton.Clicked.Add(() => Act(OnUpgradeClicked));
        rarityUpButton.Clicked.Add(() => Act(OnRarityUpClicked));
        cancelRarityUpButton.Clicked.Add(() => Act(() => AskForRarity(false)));
    }

    /// <summary>While the card grows before the player's eyes, taps wait.</summary>
    private void Act(Action action)
    {
        // A tap during the transition is dropped, not kept for later. This also stops a second
        // payment while the effect of the first still runs.
        if (!inTransition)
            action();
    }

    private void SetupButtons()
    {
        heroLockedText.SetActive(_isPreview);
        lockedInfoLocalize.Term = Inventory.IsPremiumUnit(_currentItem.Definition!) ? premiumLockedInfo : normalLockedInfo;
        // Either source is enough: the flag that came with the context, or the inventory as it is
        // now.
        var isEquipped = _equipped || Inventory.IsItemEquipped(_currentItem);
        equipButton.SceneObject.SetActive(!_isPreview && !isEquipped && !_asksForRarity);
        // A hero is never taken off here; he only gives way when another is equipped.
        unEquipButton.SceneObject.SetActive(!_isPreview && isEquipped && !IsHero);
        SetupUpgrade();
        SetupRarity();
    }

    private void SetupUpgrade()
    {
        upgradeButton.SceneObject.SetActive(!_isPreview && !_asksForRarity);
        UpgradePrice.SetActive(_currentItem.CanUpgrade);
        // The price is shown for the next level, and UpgradePrice above hides it once the card can
        // rise no further.
        GetUpgradePrice(out var materials, out var coins);
        upgradeCoinsCurrencyDisplay.SetAmount(coins);
        upgradeMaterialsCurrencyDisplay.SetAmount(materials);
        // Gold can be bought, materials cannot.
        upgradeButton.Interactable = _currentItem.CanUpgrade && HasEnough(materials);
    }

    private void SetupRarity()
    {
        // With 12 fragments of 20 the text reads 12/20 and the button is dead; at 20 it comes
        // alive if the card can still become rarer. Without fragment data for the card the whole
        // part stays hidden.
        var hasFragments = Inventory.TryGetFragmentsForItem(_currentItem, out var owned, out var needed);
        var isShown = IsHero && !_isPreview && hasFragments;
        rarityUpButton.SceneObject.SetActive(isShown);
        cancelRarityUpButton.SceneObject.SetActive(isShown && _asksForRarity);
        if (!isShown)
            return;
        rarityUpText.Term = _asksForRarity ? ConfirmRarityTerm : RarityTerm;
        fragmentText.Value = $"{owned}/{needed}";
        rarityUpButton.Interactable = owned >= needed && _currentItem.CanEnchantRarity;
        Inventory.TryGetRarityUpGoldCost(_currentItem, out var gold);
        // A rise that costs no gold shows no price.
        rarityCoinsCurrencyDisplay.SceneObject.SetActive(gold > 0);
        rarityCoinsCurrencyDisplay.SetAmount(new CurrencyAmountInt(Inventory.UpgradeRequiredCurrencyDefinition, gold));
    }

    private void OnEquipClicked()
    {
        SoundSystem.Play(EquipSound);
        if (IsHero)
        {
            Inventory.SetItemEquipped(ItemSlotType.Hero, _currentItem);
            CloseWindow();
        }
        else
        {
            CloseWindow(new CloseEquipWindowEquipRequestContext(_currentItem));
        }
    }

    private void OnUnEquipClicked()
    {
        SoundSystem.Play(EquipSound);
        CloseWindow(new CloseEquipWindowUnEquipRequestContext(_currentItem));
    }

    private void OnUpgradeClicked()
    {
        GetUpgradePrice(out var materials, out var coins);
        // Asked before the materials: lack of gold leads to the shop, and nothing has been spent
        // by then. Lack of materials merely ends the attempt, as the button was already locked for
        // it.
        if (!HasEnough(coins))
        {
            VevIvaz.Tell(new ShowShopEvent(coins.CurrencyDefinition));
            return;
        }
        if (!_currentItem.CanUpgrade || !HasEnough(materials))
            return;
        var currencies = AGame.Service<ICurrencyManager>();
        currencies.SpendCurrency((ICurrencyAmount)coins, DirtyFlag.OnEndOfFrame);
        currencies.SpendCurrency((ICurrencyAmount)materials, DirtyFlag.OnEndOfFrame);
        // Upgrade changes the card in place, so its old state is copied first; the event below
        // needs both, for example level 4 and level 5.
        var before = _currentItem.GetCopy();
        _currentItem.Upgrade();
        VevIvaz.Tell(new EventItemUpgraded("Upgrade", UpgradeType.LevelUp, before, _currentItem, 0, [coins, materials]));
        VevIvaz.Tell(new EventQuestboardUnitUpgrade());
        Refresh(upgrading: true, rarityUp: false);
    }

    private void OnRarityUpClicked()
    {
        // The first tap only shows the values of the next rarity. Nothing is checked or paid until
        // the second.
        if (!_asksForRarity)
        {
            AskForRarity(true);
            return;
        }
        // Everything is checked again at the moment of paying, because the button's state dates
        // from the last refresh.
        if (!_currentItem.CanEnchantRarity || !Inventory.TryGetFragmentsForItem(_currentItem, out var owned, out var needed) || owned < needed)
            return;
        Inventory.TryGetRarityUpGoldCost(_currentItem, out var gold);
        var price = new CurrencyAmountInt(Inventory.UpgradeRequiredCurrencyDefinition, gold);
        if (!HasEnough(price))
        {
            VevIvaz.Tell(new ShowShopEvent(price.CurrencyDefinition));
            return;
        }
        // Comes after the check for gold, so fragments are not lost when gold is short. If they
        // cannot be spent, neither gold is taken nor the rarity raised.
        if (!Inventory.TrySpendItemFragments(_currentItem, needed))
            return;
        AGame.Service<ICurrencyManager>().SpendCurrency((ICurrencyAmount)price, DirtyFlag.OnEndOfFrame);
        _currentItem.EnchantRarity();
        // Cleared before Refresh, so that the rows show the rarity just reached and not a look at
        // the one after it.
        _asksForRarity = false;
        Refresh(upgrading: false, rarityUp: true);
    }

    private void AskForRarity(bool asks)
    {
        // The flag must be set before Refresh, which reads it for the buttons as well as for the
        // rows.
        _asksForRarity = asks;
        Refresh(upgrading: false, rarityUp: false);
    }

    /// <summary>
    /// Prices are kept by the level to be reached: a card of level 4 asks for that of level 5.
    /// </summary>
    private void GetUpgradePrice(out CurrencyAmountInt materials, out CurrencyAmountInt coins) =>
        _currentItem.Definition!.Type!.GetPriceForUpgrade(_currentItem.Level + 1, out materials, out coins);

    private static bool HasEnough(CurrencyAmountInt amount) => AGame.Service<ICurrencyManager>().HasEnoughCurrency((ICurrencyAmount)amount);
}
