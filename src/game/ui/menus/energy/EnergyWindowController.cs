using Engine.Ui;
using Shop;
using UI.Shared;

namespace UI.Menu;

/// <summary>
/// Gives energy for a song of the bard, or sells it. Opened with the amount that the player is short of, it offers the smallest
/// portion that is enough.
/// </summary>
public sealed class EnergyWindowController : WindowControllerExtended
{
    [Authored] private PurchaseWithIngameCurrencyButton DiamondBuyButton = null!;
    [Authored] private VideoButton AdButton = null!;
    [Authored] private CurrencyDefinitionInt energyCurrency = null!;
    [Authored] private CurrencyDefinitionInt diamondCurrency = null!;
    [Authored] private EnergyPricingDefinition _energyPricing = null!;
    [Authored] private Text _energyCount = null!;
    /// <summary>The offer where nothing is missing, or more than any portion has.</summary>
    [Authored] private int UsualReward = 5;
    [Authored] private int UsualCost = 20;

    private int _currentEnergyReward;

    public override void PrepareToOpenWindow(object? context)
    {
        var cost = 0;
        if (context is not int missing || !_energyPricing.TryGetClosestEnergyCost(missing, out _currentEnergyReward, out cost))
            (_currentEnergyReward, cost) = (UsualReward, UsualCost);
        if (context is int)
            AGame.Service<ViewExtensions>().ShowShortage(energyCurrency);
        _energyCount.Value = $"+{_currentEnergyReward}";
        DiamondBuyButton.SetPurchaseCost(new CurrencyAmountInt(diamondCurrency, cost));
        base.PrepareToOpenWindow(context);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        DiamondBuyButton.SignalOnPurchaseSuccess.AddListener(GiveEnergy);
        AdButton.SignalVideoWatched.AddListener(GiveEnergy);
    }

    private void GiveEnergy()
    {
        AGame.Service<ICurrencyManager>().GlobalWallet.AddCurrency(new CurrencyAmountInt(energyCurrency, _currentEnergyReward), DirtyFlag.OnEndOfFrame);
        CloseWindow();
    }
}
