using InventorySystem;
using Newtonsoft.Json;
using Shop;
using Tavu.Currency;
using Tavu.Modules;
using Tavu.View;

namespace Tutorials.TutorialConditions;

// Ask whether there is something to teach outside matches, or whether the player has done it already.

[JsonTypeName(nameof(CurrencyAmountCondition))]
public sealed class CurrencyAmountCondition : AIntCondition
{
    [Authored, JsonProperty] private ABaseCurrencyDefinition currency = null!;

    protected override bool TryGetValue(out int value)
    {
        value = AGame.Service<ICurrencyManager>().GetCurrencyPocket<int>(currency)?.Value ?? 0;
        return true;
    }
}

[JsonTypeName(nameof(ViewVisibilityCondition))]
public sealed class ViewVisibilityCondition : ABoolCondition
{
    [Authored, JsonProperty] private ViewIdentifier viewID = null!;

    protected override bool GetValue() => viewID.IsVisible;
}

/// <summary>Also when there is none.</summary>
[JsonTypeName(nameof(AllTimedChestsClosedCondition))]
public sealed class AllTimedChestsClosedCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<TimedChestsManager>().AllChestClosed;
}

[JsonTypeName(nameof(AnyTimedChestReadyToOpenCondition))]
public sealed class AnyTimedChestReadyToOpenCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<TimedChestsManager>().AnyChestReadyToOpen;
}

[JsonTypeName(nameof(TimedChestsInSlotsCountCondition))]
public sealed class TimedChestsInSlotsCountCondition : AIntCondition
{
    protected override bool TryGetValue(out int value)
    {
        value = AGame.Service<TimedChestsManager>().ChestInSlotsCount;
        return true;
    }
}

/// <summary>The player can pay the next level of somebody in his army.</summary>
[JsonTypeName(nameof(UnitWithAvailableUpgradeCondition))]
public sealed class UnitWithAvailableUpgradeCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<InventoryManager>().GetAllEquipped().Exists(pair => pair.Item.IsUpgradePurchaseAvailable());
}
