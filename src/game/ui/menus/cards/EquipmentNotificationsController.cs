/*
 * Keeps the marks of the army up to date. WhenStarted fetches the services, subscribes and counts
 * once; afterwards each change of equipment or currency triggers _update, which runs UpdateState
 * at the end of the frame. UpdateState computes every mark anew from the inventory, so nothing is
 * carried over between runs.
 */
using InventorySystem;
using Tavu.Services;

namespace UI.Menu.EquipView;

/// <summary>Counts what waits in the army: new cards, and those that can be improved right now.</summary>
public sealed class EquipmentNotificationsController : Component
{
    [Authored] private List<SlotNotificationPair> slotNotifications = [];
    /// <summary>A hero can become rarer.</summary>
    [Authored] private GlobalNotificationHolder heroesNotification = null!;
    [Authored] private GlobalNotificationHolder newUnitNotification = null!;
    [Authored] private GlobalNotificationHolder newHeroNotification = null!;

    private readonly Signal _update = new();
    private InventoryManager _inventory = null!;
    private ICurrencyManager _currencies = null!;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _inventory = AGame.Service<InventoryManager>();
        _currencies = AGame.Service<ICurrencyManager>();
        _update.AddListener(UpdateState);
        _inventory.EquipmentChanged.AddListener(UpdateLater);
        _currencies.SignalOnCurrencyChange.AddListener(OnCurrencyChanged);
        UpdateState();
    }

    protected override void WhenDestroyed()
    {
        _update.RemoveAllListeners();
        // The fields are set only in WhenStarted; a component destroyed before that has nothing to
        // unsubscribe from.
        _inventory?.EquipmentChanged.RemoveListener(UpdateLater);
        _currencies?.SignalOnCurrencyChange.RemoveListener(OnCurrencyChanged);
        base.WhenDestroyed();
    }

    private void UpdateLater() => _update.DispatchOnEOF();
    private void OnCurrencyChanged(ACurrencyPocket pocket, object change) => UpdateLater();

    private void UpdateState()
    {
        newUnitNotification.OwnNotificationsCount = _inventory.GetNotSeenInventoryItemsCount();
        newHeroNotification.OwnNotificationsCount = _inventory.GetNotSeenHeroesCount();
        // One hero whose next rarity can be bought is enough, and equipped heroes count too.
        heroesNotification.OwnNotificationEnabled = _inventory.GetHeroItems(includeEquipped: true).Exists(hero => hero.IsEnchantPurchaseAvailable());
        // An empty slot fails at the first condition, which also clears a mark left by the card
        // before. For a filled one, either an affordable upgrade or a higher rarity is enough.
        foreach (var (slot, notes) in slotNotifications)
            notes.OwnNotificationEnabled = _inventory.TryGetEquipped(slot, out var item) && (item.IsUpgradePurchaseAvailable() || item.IsEnchantPurchaseAvailable());
    }
}

public readonly record struct SlotNotificationPair([property: Authored] ItemSlotType Slot, [property: Authored] GlobalNotificationHolder Notes);
