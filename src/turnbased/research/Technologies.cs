using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Something that a research lets its player do.</summary>
public abstract class TechnologyPreset : DataAsset
{
    /// <summary>The price of every use.</summary>
    [Authored] public CurrencyAmountInt[] BaseCost = [];
}

/// <summary>A technology in the tree of one player.</summary>
public sealed class Technology
{
    [Authored] public TechnologyPreset? Preset;
}

/// <summary>Trains units of one kind.</summary>
public abstract class ABuildUnitTechnologyPreset : TechnologyPreset
{
    public abstract BaseUnitPreset? UnlockedUnitPreset { get; }
}

/// <summary>Lets units change their form to go where they could not go, as by boat.</summary>
public abstract class AUnitTransformationTechnologyPreset : TechnologyPreset
{
    public abstract bool AllowMovementToCell(BaseUnitPreset unitPreset, ABaseCell cell, ATechPlayer player);
    public abstract bool TryGetMovableTransformation(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost);
    public abstract bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost);
}

/// <summary>Which researches an offer covers.</summary>
public enum ResearchScope { All, OnlyAvailable, OnlyUnlocked, AvailableAndShowWhenNotAvailable }

/// <summary>A technology on offer to a player.</summary>
/// <param name="PurchaseCost">Of one use.</param>
/// <param name="ResearchCost">When it must be researched first.</param>
public readonly record struct AvailableTechnology(Technology Technology, IReadOnlyList<ICurrencyAmount>? PurchaseCost, ICurrencyAmount? ResearchCost,
    bool CanAffordPurchase, bool CanAffordResearch);
