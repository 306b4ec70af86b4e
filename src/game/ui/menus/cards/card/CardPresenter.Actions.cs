/*
 * Wires the card's buttons to the inventory, to other windows and to the drawing in the other half
 * of the class. SetupButtons runs with each ShowAll and picks the buttons from the card,
 * _isPreview and _asksForRarity. Equipping closes the window, sometimes with a request as its
 * answer. Improving changes the card in the inventory first, and only then does Celebrate play
 * what has already happened. A basic unit is raised in a window above, so its celebration waits
 * for OnClosed; a hero is raised here with two taps.
 */
using Engine.Audio;
using Engine.Ui;
using InventorySystem;

namespace UI.Menu.EquipView;

/// <summary>What the player can do with the card.</summary>
public sealed partial class CardPresenter
{
    private const string EquipSound = "SoldierMetalArmorRattle";

    [Authored] private Button equipButton = null!;
    [Authored] private Button unEquipButton = null!;
    /// <summary>Stands there for the hero who leads the army.</summary>
    [Authored] private SceneObject equippedButton = null!;
    [Authored] private Button upgradeButton = null!;
    [Authored] private SceneObject UpgradePrice = null!;
    [Authored] private CurrencyDisplay upgradeCoinsCurrencyDisplay = null!;
    [Authored] private CurrencyDisplay upgradeMaterialsCurrencyDisplay = null!;
    /// <summary>Lies over the upgrade while materials are missing, and tells where they are found.</summary>
    [Authored] private Button MissingMaterials = null!;
    [Authored] private WindowDefinition MaterialWindow = null!;
    /// <summary>For cards that are only looked at: whether the player has them, or where they are found.</summary>
    [Authored] private SceneObject heroLockedText = null!;
    [Authored] private LocalizedText lockedInfoLocalize = null!;
    [Authored, Term] private string normalLockedInfo = "";
    [Authored, Term] private string premiumLockedInfo = "";
    [Authored, Term] private string OwnedInfo = "";
    /// <summary>Its isle is reached.</summary>
    [Authored, Term] private string FoundInfo = "";
    /// <summary>Leads to the next star or rarity of a basic unit.</summary>
    [Authored] private UnitRarityGradeUpButtonView unitRarityGradeUpView = null!;
    [Authored] private WindowDefinition unitRarityGradeUpWindow = null!;
    /// <summary>For a card that has all its stars.</summary>
    [Authored] private WindowDefinition RarityUpWindow = null!;
    /// <summary>Heroes become rarer with fragments and gold. The first tap shows what it brings, the second pays.</summary>
    [Authored] private HeroRarityButton heroRarityUpButton = null!;
    [Authored] private Button cancelRarityUpButton = null!;

    /// <summary>
    /// While true, ShowAll previews the next rarity instead of the next level, and cancel takes the
    /// place of the equip and upgrade buttons. TryShow clears it for each new card.
    /// </summary>
    private bool _asksForRarity;
    /// <summary>By the window above; what has changed is celebrated after it has closed.</summary>
    private bool _isBeingRaised;

    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        equipButton.Clicked.Add(OnEquipClicked);
        // Nothing is taken off here: the request goes back as the window's answer.
        unEquipButton.Clicked.Add(() => Leave(new CloseEquipWindowUnEquipRequestContext(_currentItem)));
        upgradeButton.Clicked.Add(OnUpgradeClicked);
        MissingMaterials.Clicked.Add(TellAboutMaterials);
        unitRarityGradeUpView.Button.Clicked.Add(OnRankClicked);
        heroRarityUpButton.Button.Clicked.Add(OnHeroRarityUpClicked);
        cancelRarityUpButton.Clicked.Add(() => AskForRarity(false));
    }

    private void SetupButtons()
    {
        heroLockedText.SetActive(_isPreview);
        lockedInfoLocalize.Term = GetPreviewInfo(_currentItem.Definition!);
        var isEquipped = Inventory.IsItemEquipped(_currentItem);
        equipButton.SceneObject.SetActive(!_isPreview && !isEquipped && !_asksForRarity);
        // An equipped hero cannot be taken off here; equippedButton stands there for him instead.
        unEquipButton.SceneObject.SetActive(isEquipped && !IsHero);
        equippedButton.SetActive(isEquipped && IsHero && !_asksForRarity);
        upgradeButton.SceneObject.SetActive(!_isPreview && !_asksForRarity);
        SetupUpgrade();
        unitRarityGradeUpView.Show(_currentItem, isPossible: !_isPreview && !IsHero && _currentItem.CanEnchant);
        heroRarityUpButton.Show(_currentItem, isPossible: !_isPreview && IsHero && _currentItem.CanEnchantRarity);
        cancelRarityUpButton.SceneObject.SetActive(_asksForRarity);
    }

    /// <summary>
    /// The first match wins, so the order matters: a premium card reads OwnedInfo once it is owned,
    /// and premiumLockedInfo before that, even if its isle is reached.
    /// </summary>
    private string GetPreviewInfo(ItemDefinition card) =>
        Inventory.TryGetOwnedUnitsOfType(card, out _) ? OwnedInfo
        : Inventory.IsPremiumUnit(card) ? premiumLockedInfo
        : Inventory.GetUnlockedUnits(ItemType.all).Exists(unit => unit == card) ? FoundInfo
        : normalLockedInfo;

    private void SetupUpgrade()
    {
        UpgradePrice.SetActive(_currentItem.CanUpgrade);
        GetUpgradePrice(out var materials, out var coins);
        upgradeCoinsCurrencyDisplay.SetAmount(coins);
        upgradeMaterialsCurrencyDisplay.SetAmount(materials);
        // Gold can be bought, materials cannot.
        upgradeButton.Interactable = _currentItem.CanUpgrade && HasEnough(materials);
        // With 20 of 30 materials the upgrade is dead and this button lies over it; with 30 it
        // goes away. Missing gold changes neither, as OnUpgradeClicked deals with it.
        MissingMaterials.SceneObject.SetActive(_currentItem.CanUpgrade && !HasEnough(materials));
    }

    private void OnEquipClicked()
    {
        // A hero is equipped at once and the window closes without an answer. For another unit
        // only the request is handed back.
        if (IsHero)
            Inventory.SetItemEquipped(ItemSlotType.Hero, _currentItem);
        Leave(IsHero ? null : new CloseEquipWindowEquipRequestContext(_currentItem));
    }

    private void Leave(object? answer)
    {
        SoundSystem.Play(EquipSound);
        windowController.CloseWindow(answer);
    }

    private void OnUpgradeClicked()
    {
        // Only gold is checked, since SetupUpgrade has switched the button off while materials are
        // missing. Celebrate needs the new level on the card, so it follows a successful
        // TryUpgrade; after a failed one the card stays as it is.
        GetUpgradePrice(out _, out var coins);
        if (!HasEnough(coins))
            windowController.ShowWhereToGet(coins);
        else if (Inventory.TryUpgrade(_currentItem))
            Celebrate(rarityUp: false);
    }

    private void TellAboutMaterials()
    {
        GetUpgradePrice(out var materials, out _);
        if (materials.CurrencyDefinition is CurrencyDefinitionInt material)
            VevIvaz.WindowManager.OpenWindowOnRoot(MaterialWindow, new CurrencyInfoContext(material, Currencies.GetAmount(material)));
    }

    private void OnRankClicked()
    {
        // Kept from before the window opens, because the card itself changes: OnClosed compares
        // the old rarity with the new one and fills the old number of stars.
        var (rarity, stars) = (_currentItem.Rarity, _currentItem.MaxGrade);
        // Set before the window opens. Otherwise OnShow could draw the new values early, and
        // Celebrate would find none that had risen.
        _isBeingRaised = true;
        if (_currentItem.IsMaxGrade)
            VevIvaz.WindowManager.OpenWindow(RarityUpWindow, windowController, new EquipItemContext(_currentItem), OnClosed);
        else
            VevIvaz.WindowManager.OpenWindow(unitRarityGradeUpWindow, windowController, _currentItem, OnClosed);

        void OnClosed(WindowReturnData answer)
        {
            _isBeingRaised = false;
            // No new rarity, though perhaps a new star: a plain redraw is enough.
            if (_currentItem.Rarity == rarity)
            {
                Refresh();
                return;
            }
            // It may have got them only now.
            itemDisplay.SetUpgradeStars(stars, stars);
            // The stars stay as just set until RarityFx bursts. A card that had 3 stars at most
            // shows 3 of 3 while it trembles, then the stars of its new rarity.
            Celebrate(rarityUp: true);
        }
    }

    private void OnHeroRarityUpClicked()
    {
        // The first tap only asks. On the second, fragments need no check here, because
        // HeroRarityButton is dead without them; gold does, and missing gold leads to where it is
        // found.
        if (!_asksForRarity)
            AskForRarity(true);
        else if (Inventory.GetHeroPrice(_currentItem) is var price && !HasEnough(price))
            windowController.ShowWhereToGet(price);
        else if (Inventory.TryRaiseHero(_currentItem))
        {
            // Cleared before Celebrate, whose closing ShowAll then brings back the usual buttons
            // and the next level.
            _asksForRarity = false;
            Celebrate(rarityUp: true);
        }
    }

    private void AskForRarity(bool asks)
    {
        _asksForRarity = asks;
        heroRarityUpButton.Button.Deafen();
        Refresh();
    }

    /// <summary>
    /// Prices the step to the next level: a card at level 4 gets the price for 5. It is asked even
    /// when CanUpgrade is false; SetupUpgrade then hides the price.
    /// </summary>
    private void GetUpgradePrice(out CurrencyAmountInt materials, out CurrencyAmountInt coins) =>
        _currentItem.Definition!.Type!.GetPriceForUpgrade(_currentItem.Level + 1, out materials, out coins);

    private static bool HasEnough(CurrencyAmountInt amount) => Currencies.HasEnoughCurrency((ICurrencyAmount)amount);
}
