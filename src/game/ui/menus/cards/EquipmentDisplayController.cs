/*
 * Builds the army screen from the inventory and keeps it current. FillIn prepares the pictures and
 * then calls UpdateItems, which from then on also answers EquipmentChanged. A tap opens the window
 * of a card, and its answer returns through OnCardWindowClosed to the other half of the class,
 * which lets the card fly and changes the inventory. Materials go their own way through
 * RefreshCurrenciesSignal and UpdateCurrencies. Both halves share currentDisplays, bestList and
 * _updateBestRunning.
 */
using Engine.Ui;
using InventorySystem;
using Tavu.View;
using UI.LevelUI;
using Wendamar.Framework.Visuals.DynamicMaterial;

namespace UI.Menu.EquipView;

/// <summary>
/// The army: who is equipped stands on the shore, what else the player owns lies below. Here stands what is shown; the other side equips
/// cards and lets them fly.
/// </summary>
public sealed partial class EquipmentDisplayController : ParentViewBehaviour
{
    [Authored] private List<EquipSlotDisplay> slotDisplays = [];
    [Authored] private EquipItemDisplay CardTemplate = null!;
    [Authored] private RowList itemCollectionRoot = null!;
    [Authored] private RowList materialCollectionRoot = null!;
    [Authored] private List<CurrencyDefinitionInt> materialCurrenciesToDisplay = [];
    [Authored] private Button autoEquipButton = null!;
    /// <summary>Grey while the best cards are equipped already.</summary>
    [Authored] private DynamicMaterialGroup autoEquipBgMat = null!;
    /// <summary>Says where cards come from while there are none.</summary>
    [Authored] private SceneObject NoCards = null!;
    /// <summary>Wears the colour of the player's people.</summary>
    [Authored] private SceneObject Castle = null!;
    [Authored] private Text? CardCount;
    [Authored] private Text? MaterialCount;
    [Authored] private WindowDefinition equipItemWindowDefinition = null!;
    [Authored] private WindowDefinition upgradeHeroWindowDefinition = null!;
    [Authored] private WindowDefinition currencyInfoWindowDefinition = null!;

    /// <summary>
    /// The cards of the lower list with their cells, rebuilt by UpdateInventory. Its keys also
    /// decide what TryEquipItem accepts and what is marked as seen.
    /// </summary>
    private readonly Dictionary<ItemInstance, EquipItemDisplay> currentDisplays = [];
    /// <summary>
    /// The best owned card of each kind, equipped or not; written by UpdateBest and read by
    /// OnAutoEquip.
    /// </summary>
    private readonly Dictionary<ItemTypeDefinition, ItemInstance> bestList = [];
    private bool _updateBestRunning;

    /// <summary>Dispatched, it counts the materials anew.</summary>
    public Signal RefreshCurrenciesSignal { get; } = new();

    private static InventoryManager Inventory => AGame.Service<InventoryManager>();
    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    /// <summary>Without the hero.</summary>
    public List<EquipItemDisplay> GetEquippedUnits() =>
        [.. slotDisplays.Where(slot => slot.Slot != ItemSlotType.Hero && slot.Item != null).Select(slot => slot.ItemDisplay)];

    /// <summary>
    /// Null when no slot on this screen has that type; TryEquipItemToSlot then does nothing.
    /// </summary>
    public EquipSlotDisplay? GetSlotDisplay(ItemSlotType type) => slotDisplays.Find(slot => slot.Slot == type);

    public bool TryGetInventoryItemDisplay(ItemInstance item, [NotNullWhen(true)] out EquipItemDisplay? display) => currentDisplays.TryGetValue(item, out display);

    /// <summary>
    /// Looks only at filled slots, so a card whose plate is already hidden for its flight is not
    /// found, and a second request to take it off has no effect.
    /// </summary>
    public bool TryGetEquipItemDisplay(ItemInstance item, [NotNullWhen(true)] out EquipItemDisplay? display) =>
        (display = slotDisplays.Find(slot => slot.Item == item)?.ItemDisplay) != null;

    /// <summary>Else the materials.</summary>
    public void ShowCards(bool areShown)
    {
        itemCollectionRoot.SceneObject.SetActive(areShown);
        materialCollectionRoot.SceneObject.SetActive(!areShown);
        // Must follow the switch above, since the hint depends on whether the list of cards is
        // active.
        ShowWhetherEmpty();
        autoScroller.ScrollToTop(true);
    }

    /// <summary>Shows all for the first time, in steps: the pictures of many cards would hold up a frame.</summary>
    public IEnumerator FillIn()
    {
        const int picturesInAFrame = 4;
        // Cards of the same definition share a picture, so each definition is prepared once. Ten
        // of them make groups of 4, 4 and 2, with a pause before each group and one more before
        // the cards are shown.
        foreach (var cards in Inventory.GetSortedInventoryToShow().Select(item => item.Definition).Distinct().Chunk(picturesInAFrame))
        {
            yield return null;
            foreach (var card in cards)
                CardTemplate.PreparePicture(card);
        }
        yield return null;
        UpdateItems();
    }

    /// <summary>
    /// The order matters: UpdateBest compares the cards in the slots with the best ones, so the
    /// slots must be filled first, or the button would be coloured after the previous state.
    /// </summary>
    public void UpdateItems()
    {
        UpdateEquipped();
        UpdateInventory();
        if (!_updateBestRunning)
            UpdateBest();
    }

    public void UpdateCurrencies()
    {
        // Materials of which the player has none get no cell and are not counted.
        var owned = materialCurrenciesToDisplay.Where(currency => Currencies.GetAmount(currency) > 0).ToList();
        // The amount for the window is read again at the tap, not kept from the time the cell was
        // filled.
        materialCollectionRoot.Fill<CurrencyDefinitionInt, EquipCurrencyDisplay>(owned, (cell, currency) => cell.SetCurrency(currency, showSelected: false),
            currency => VevIvaz.WindowManager.OpenWindowOnRoot(currencyInfoWindowDefinition, new CurrencyInfoContext(currency, Currencies.GetAmount(currency))));
        MaterialCount.OrNull()?.Value = $"{owned.Count}";
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Inventory.CurrentDisplayController = this;
        OwnerColor.Put(Castle, OwnerColor.Player);
        UpdateCurrencies();
        Inventory.EquipmentChanged.AddListener(UpdateItems);
        Currencies.SignalOnCurrencyChange.AddListener(OnCurrencyChanged);
        RefreshCurrenciesSignal.AddListener(UpdateCurrencies);
        autoEquipButton.Clicked.Add(OnAutoEquip);
        WriteInEachLanguage(UpdateItems);
    }

    protected override void WhenDestroyed()
    {
        // At shutdown the services may be gone before this screen, so each is asked for
        // separately, and only those still there are unsubscribed from.
        if (AGame.HasInstance && AGame.TryGetService(out InventoryManager? inventory))
        {
            inventory.EquipmentChanged.RemoveListener(UpdateItems);
            // Another controller may have registered itself since; its entry must stay.
            if (inventory.CurrentDisplayController == this)
                inventory.CurrentDisplayController = null;
        }
        if (AGame.HasInstance && AGame.TryGetService(out ICurrencyManager? currencies))
            currencies.SignalOnCurrencyChange.RemoveListener(OnCurrencyChanged);
        base.WhenDestroyed();
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Heard only between OnShow and OnHide, so a change of screen while this one is hidden
        // marks nothing as seen.
        UIViewController.SelectSignal.AddListener(OnScreenChosen);
    }

    protected override void OnHide()
    {
        UIViewController.SelectSignal.RemoveListener(OnScreenChosen);
        base.OnHide();
    }

    /// <summary>
    /// What the player has had before his eyes is not new any more. Where a quest led him here, the navigation tells of this screen
    /// when he is there already.
    /// </summary>
    private void OnScreenChosen(UIViewController.UINavigationView view)
    {
        // Choosing this very screen is no departure; only another choice marks the cards as seen.
        if (view.type == ScreenIDs.ScreenID.EQUIP_SCREEN)
            return;
        // Copied to a list first, because setting HaveSeen changes what the filter reads, and a
        // refresh it might set off would alter currentDisplays during the loop. Cards in the slots
        // are not among these; they are marked when tapped.
        foreach (var item in currentDisplays.Keys.Where(item => !item.HaveSeen).ToList())
            item.HaveSeen = true;
    }

    /// <summary>
    /// Put off to the end of the frame, so the materials are counted after the changes of this
    /// frame, such as the coins and materials of one upgrade.
    /// </summary>
    private void OnCurrencyChanged(ACurrencyPocket pocket, object change) => RefreshCurrenciesSignal.DispatchOnEOF();

    private void UpdateEquipped()
    {
        foreach (var slot in slotDisplays)
        {
            // Each turn of the loop has its own item, so the action kept by a slot opens the card
            // of that slot.
            if (Inventory.TryGetEquipped(slot.Slot, out var item))
                slot.SetItem(item, () => OnItemClicked(item, equipped: true));
            else
                slot.SetEmpty();
        }
    }

    private void UpdateInventory()
    {
        var items = Inventory.GetSortedInventoryToShow();
        // Emptied before the cells are filled, so that cards which have left the list, for
        // instance because they were equipped, do not linger as keys with a cell that now shows
        // another card.
        currentDisplays.Clear();
        itemCollectionRoot.Fill<ItemInstance, EquipItemDisplay>(items, (cell, item) =>
        {
            cell.SetItem(item, false, false);
            currentDisplays[item] = cell;
        }, item => OnItemClicked(item, equipped: false));
        // Comes after the filling, as it counts the entries made there.
        ShowWhetherEmpty();
        CardCount.OrNull()?.Value = $"{items.Count}";
    }

    /// <summary>
    /// The hint needs both: the tab of cards is open and holds no card. On the tab of materials it
    /// stays hidden.
    /// </summary>
    private void ShowWhetherEmpty() => NoCards.SetActive(itemCollectionRoot.SceneObject.ActiveSelf && currentDisplays.Count == 0);

    /// <summary>Heroes have a window of their own.</summary>
    private void OnItemClicked(ItemInstance item, bool equipped)
    {
        if (!item.HaveSeen)
            item.HaveSeen = true;
        // The hero's window gets the bare item and no callback, so it has to do its equipping
        // itself. Other cards carry along whether they were tapped in a slot, and answer when
        // closed.
        if (item.Definition!.Type!.IsAllowedInSlot(ItemSlotType.Hero))
            VevIvaz.WindowManager.OpenWindowOnRoot(upgradeHeroWindowDefinition, item);
        else
            VevIvaz.WindowManager.OpenWindowOnRoot(equipItemWindowDefinition, new EquipItemContext(item, equipped), OnCardWindowClosed);
    }

    private void OnCardWindowClosed(WindowReturnData answer)
    {
        // A window closed without one of these two answers changes nothing.
        if (answer.TryCastResult<CloseEquipWindowEquipRequestContext>(out var equip))
            TryEquipItem(equip.Item);
        else if (answer.TryCastResult<CloseEquipWindowUnEquipRequestContext>(out var unEquip))
            TryUnEquipItem(unEquip.Item);
    }
}
