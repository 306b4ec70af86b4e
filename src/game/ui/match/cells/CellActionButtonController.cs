/*
 * Fills one offer button from a technology and reports presses on it. SetTechnology keeps the
 * technology with its event arguments, works out what hinders the city, what the offer costs and
 * what it brings, and hands the results to View. Its last steps depend on order: ShowCard tells
 * whether the offer is a unit, ShowUse or ShowResearch sets the looks that follow from that, and
 * View.SetResearch reads some of them back. Presses come in through View.ActionButton and leave as
 * OnClicked or OnHold while a technology is set.
 */
using Engine.Rendering;
using Engine.Ui;
using Tavu.CustomUI.DynamicObjectList;
using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI;

/// <summary>An offer of a panel: a technology that can be used here, or must still be researched.</summary>
public sealed class CellActionButtonController : Component, IClickableComponent
{
    [Authored] public CellActionButtonView View = null!;
    [Authored] public Sprite? DefaultBackgroundFrame;
    /// <summary>For units whose player has no card of them.</summary>
    [Authored] public Sprite? DefaultUnitBackgroundFrame;
    /// <summary>What cities grow by.</summary>
    [Authored] public CurrencyDefinitionInt PopulationCurrencyDefinition = null!;

    private Technology? _technology;
    private EventArgs _actionArgs = EventArgs.Empty;

    public event EventHandler? OnClicked;
    public event EventHandler? OnHold;

    public Technology? Technology => _technology;

    public void SetTechnology(AvailableTechnology availableTechnology) => SetTechnology(availableTechnology, EventArgs.Empty);

    /// <param name="actionArgs">Comes back with every tap.</param>
    public void SetTechnology(AvailableTechnology availableTechnology, EventArgs actionArgs)
    {
        (_technology, _actionArgs) = (availableTechnology.Technology, actionArgs);
        if (_technology?.Preset is not { } preset)
            return;
        View.SetHint(false);
        View.SetIcon(preset.Icon);
        // Clears the sign of a former unit; ShowCard sets it again if the new offer is a unit.
        View.SetSlot(null);
        View.SetTitleTranslation(preset.GetTitleTranslation() with { ChangeColor = true, TextColor = Color.White });

        var city = (actionArgs as BuildUnitUIEventArgs)?.UnitOwner as BaseCity;
        // Without a city both are false, because the cap is then null and null < 1 is false. With
        // a city, 0 places left means full.
        var (isOccupied, isFull) = (city is { BaseCell.IsTaken: true }, city?.RemainingUnitCap() < 1);
        View.SetOccupied(isOccupied && _technology.IsUnlocked);
        View.SetPopFull(isFull && _technology.IsUnlocked);
        // Saved levels count from 0.
        int? neededLevel = city != null && availableTechnology.GetUnitPreset() is { } unit && !city.CanSpawnSpecificUnit(unit) ? unit.BuildingLevelRequirement + 1 : null;
        View.SetNeededCityLevel(neededLevel);

        // An amount of another type counts as no cost. For a locked technology ShowResearch later
        // puts the research price into the same display, so this has to come first.
        var cost = availableTechnology.PurchaseCost as CurrencyAmountInt;
        View.SetBuildCostVisibility(cost is { Value: > 0 });
        if (cost is { Value: > 0 })
            View.SetBuildCost(cost);

        var bonus = GetBonus(preset);
        View.SetBonusAmount(bonus);
        View.SetBonusAmountVisibility(bonus != null);

        var isUnit = ShowCard(preset);
        if (_technology.IsUnlocked)
            ShowUse(availableTechnology.CanAffordPurchase, isUnit, !isOccupied && !isFull && neededLevel == null);
        else
            ShowResearch(availableTechnology, isUnit);
        // Has to stay last: it copies the icon's sprite and saturation, and looks at whether the
        // price is hidden by now.
        View.SetResearch(!_technology.IsUnlocked);
    }

    /// <summary>It does something else from now on.</summary>
    public void Deafen() => View.ActionButton.Require<Button>().Deafen();

    /// <summary>The looks stay.</summary>
    public void Clear() => (_technology, _actionArgs) = (null, EventArgs.Empty);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        View.ActionButton.OnLongClick.Add(HandleHold);
        View.ActionButton.OnQuickClick.Add(HandleClick);
    }

    protected override void WhenDestroyed()
    {
        View.ActionButton.OnLongClick.Remove(HandleHold);
        View.ActionButton.OnQuickClick.Remove(HandleClick);
        Clear();
        OnClicked = OnHold = null;
        base.WhenDestroyed();
    }

    /// <summary>What it brings: coins at once, or growth.</summary>
    private CurrencyAmountInt? GetBonus(TechnologyPreset preset) => preset switch
    {
        IOneTimeRewardTechnologyPreset { OneTimeRewards: var rewards } => rewards?.FirstOrDefault(),
        ICityDevelopmentSourcePreset { BaseCityDevelopment: { Value: > 0 } growth } => Growth(growth),
        ABuildStructureTechnologyPreset { BuildablePreset: GenericAggregationBMOPreset building } => Growth(building.AggregatedObjects![0].CityDevelopment),
        ABuildStructureTechnologyPreset { BuildablePreset: ICityDevelopmentSourcePreset building } => Growth(building.BaseCityDevelopment),
        UpgradeStructureTechnologyPreset { BaseBuilding: ICityDevelopmentSourcePreset building } => Growth(building.BaseCityDevelopment),
        _ => null,
    };

    /// <summary>
    /// Expresses growth in the population currency. A missing amount becomes 0, so the result is
    /// never null.
    /// </summary>
    private CurrencyAmountInt Growth(CurrencyAmountInt? amount) => new(PopulationCurrencyDefinition, amount?.Value ?? 0);

    /// <summary>A unit shows its player's card. False for everything else.</summary>
    private bool ShowCard(TechnologyPreset preset)
    {
        var unit = (preset as ABuildUnitTechnologyPreset)?.UnlockedUnitPreset;
        var player = VevIvaz.Map.GameWorld?.CurrentPlayer as HexPlayer;
        var units = player?.Data.UnitsData;
        // Without a current HexPlayer even a unit is drawn like any other offer, with no card
        // level, portrait or small sign.
        var isUnit = unit.Exists() && units != null;
        View.SetBackgroundFrame(isUnit ? units!.GetBackgroundSpriteForUnit(unit) ?? DefaultUnitBackgroundFrame : DefaultBackgroundFrame);
        View.SetUpgradeLevelVisibility(isUnit);
        View.SetPortrait(isUnit ? unit : null, player?.BaseData.Color ?? Color.White);
        if (!isUnit)
            return false;
        // A card level of 0 is shown as 1.
        View.SetUpgradedLevel(Math.Max(1, units!.GetUnitUpgradeLevel(unit)));
        View.SetSlot(unit!.GetStats(0).SmallIcon);
        return true;
    }

    /// <summary>
    /// The state tells only whether the coins suffice, while a unit's icon keeps its colours only
    /// if the city can train it now as well. Enough coins and a full city thus give the affordable
    /// state with a grey icon (-1).
    /// </summary>
    private void ShowUse(bool canAfford, bool isUnit, bool isFree)
    {
        if (canAfford)
            View.SetTechnologyAffordable();
        else
            View.SetTechnologyNotAffordable();
        if (isUnit)
            View.SetIconsSaturation(canAfford && isFree ? 0 : -1, 0);
    }

    /// <summary>
    /// Needs both the coins and an available parent research to look affordable. Until the parent
    /// is available the price is hidden, which in turn makes View.SetResearch show the sign for a
    /// research that must come first.
    /// </summary>
    private void ShowResearch(AvailableTechnology offer, bool isUnit)
    {
        var isAvailable = offer.Technology.ParentResearch is { IsAvailable: true };
        if (offer.CanAffordResearch && isAvailable)
            View.SetResearchAffordable();
        else
            View.SetResearchNotAffordable();
        View.SetResearchCost(isAvailable ? offer.ResearchCost : null);
        if (isUnit)
            View.SetIconsSaturation(-1, 0);
    }

    /// <summary>
    /// The map event is raised even after Clear; only OnClicked needs a technology.
    /// </summary>
    private void HandleClick()
    {
        MapEvents.Raise(new ButtonClicked(Transform.Position));
        if (_technology != null)
            OnClicked?.Invoke(this, _actionArgs);
    }

    private void HandleHold()
    {
        if (_technology != null)
            OnHold?.Invoke(this, _actionArgs);
    }
}
