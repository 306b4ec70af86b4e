using Conditions;
using InventorySystem;
using Newtonsoft.Json;
using Shop;
using Tavu.View;

namespace Tutorials.TutorialConditions;

// Ask whether there is something to teach outside matches, or whether the player has done it already.

[JsonTypeName(nameof(CurrencyAmountCondition))]
public sealed class CurrencyAmountCondition : ACountCondition
{
    [Authored, JsonProperty] private ABaseCurrencyDefinition currency = null!;

    protected override int Count => AGame.Service<ICurrencyManager>().GetAmount(currency);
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
public sealed class TimedChestsInSlotsCountCondition : ACountCondition
{
    protected override int Count => AGame.Service<TimedChestsManager>().ChestInSlotsCount;
}

/// <summary>The player can pay the next level of somebody in his army.</summary>
[JsonTypeName(nameof(UnitWithAvailableUpgradeCondition))]
public sealed class UnitWithAvailableUpgradeCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.Service<InventoryManager>().GetAllEquipped().Exists(pair => pair.Item.IsUpgradePurchaseAvailable());
}
