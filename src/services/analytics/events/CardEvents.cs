using InventorySystem;

namespace Analytics;

public enum UpgradeType { LevelUp, Enhance, RarityEnhance }

/// <summary>A card has become better.</summary>
/// <param name="EventName">"Upgrade", "Enhance" or "RarityEnhance".</param>
/// <param name="ItemFrom">The card as it was.</param>
/// <param name="ItemsScrapped">How many cards were used up for it.</param>
public readonly record struct EventItemUpgraded(
    string EventName,
    UpgradeType Type,
    ItemInstance ItemFrom,
    ItemInstance ItemTo,
    int ItemsScrapped,
    IReadOnlyList<ICurrencyAmount> CurrenciesSpend) : IEvent
{
    public EventItemUpgraded(string eventName, UpgradeType type, ItemInstance itemFrom, ItemInstance itemTo, int itemsScrapped)
        : this(eventName, type, itemFrom, itemTo, itemsScrapped, []) { }
}
