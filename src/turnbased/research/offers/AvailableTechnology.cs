using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Which researches an offer covers.</summary>
public enum ResearchScope { All, OnlyAvailable, OnlyUnlocked, AvailableAndShowWhenNotAvailable }

/// <summary>A technology on offer to a player.</summary>
/// <param name="PurchaseCost">Of one use; null when it has no price.</param>
/// <param name="ResearchCost">Of the research that it still needs; null when it is known.</param>
public readonly record struct AvailableTechnology(Technology Technology, ICurrencyAmount? PurchaseCost, ICurrencyAmount? ResearchCost,
    bool CanAffordPurchase, bool CanAffordResearch)
{
    /// <summary>Known already.</summary>
    public AvailableTechnology(Technology technology, ICurrencyAmount? purchaseCost, bool canAffordPurchase)
        : this(technology, purchaseCost, null, canAffordPurchase, false) { }

    public bool IsFree => ResearchCost == null && PurchaseCost is null or { IsFree: true };

    public T? CastPreset<T>() where T : class => Technology.Preset as T;
}
