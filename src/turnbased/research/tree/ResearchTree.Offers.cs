/*
 * Turns the tree's technologies into offers that name the price of use, the price of the research
 * behind it and whether the wallet can pay each. Lists of units come from _buildUnitTechnologies;
 * lists by preset type begin with what is known from the start and then walk ResearchItems. Apart
 * from those first entries, offers are put together in GetOffer, with the research price from
 * GetResearchPrice. Nothing here changes the tree, but its Initialize must have filled the private
 * lists before.
 */
using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>
/// What its technologies cost: to use, and to research while they are locked. All lists add to the one they are given;
/// those about training units answer null when they get none and the tree trains nobody.
/// </summary>
public partial class ResearchTree
{
    /// <summary>Of the research that grants it; null once that is unlocked.</summary>
    public void GetResearchCostForTechnology(Technology technology, Wallet wallet, ATechPlayer techPlayer, out ICurrencyAmount? currencyAmount, out bool canAfford) =>
        (currencyAmount, canAfford) = GetResearchPrice(technology.ParentResearch, wallet, techPlayer);

    /// <summary>The units that the player can train now.</summary>
    public List<AvailableTechnology>? GetBuildUnitAvailableTechnologies(Wallet wallet, ATechPlayer techPlayer, List<AvailableTechnology>? technologies) =>
        GetBuildUnitAvailableTechnologies<BaseUnitPreset>(wallet, technologies, techPlayer);

    public List<AvailableTechnology>? GetBuildUnitAvailableTechnologies<T>(Wallet wallet, List<AvailableTechnology>? technologies, ATechPlayer techPlayer) where T : BaseUnitPreset =>
        GetBuildUnitTechnologies<T>(wallet, technologies, techPlayer, ResearchScope.OnlyUnlocked);

    /// <summary>The units of a scope by their order. What is known from the start counts as available.</summary>
    public List<AvailableTechnology>? GetBuildUnitTechnologies<T>(Wallet wallet, List<AvailableTechnology>? technologies, ATechPlayer techPlayer, ResearchScope scope)
        where T : BaseUnitPreset
    {
        if (_buildUnitTechnologies.Count == 0)
            return technologies;
        technologies ??= [];
        foreach (var technology in _buildUnitTechnologies)
        {
            // Any other scope lets every technology through, locked and hidden ones included.
            var isInScope = scope switch
            {
                ResearchScope.OnlyAvailable => technology.ParentResearch?.IsAvailable ?? true,
                ResearchScope.OnlyUnlocked => technology.IsUnlocked,
                _ => true,
            };
            // The cast holds because AddBuildUnitTechnology admits only such presets; it also
            // keeps the order, which this loop passes on.
            if (isInScope && ((ABuildUnitTechnologyPreset)technology.Preset!).UnlockedUnitPreset is T)
                technologies.Add(GetBuildUnitOffer(technology, wallet, techPlayer));
        }
        return technologies;
    }

    /// <summary>What is known from the start comes first, of every kind and without prices.</summary>
    public List<AvailableTechnology> GetTechnologiesOfPresetType<T>(Wallet wallet, List<AvailableTechnology>? technologies, ATechPlayer techPlayer,
        bool onlyUnlocked, bool onlyAvailable) where T : class
    {
        technologies ??= [];
        AddKnownFromStart(technologies);
        // Researches known from the start are in the list already and would otherwise come twice.
        // With both flags set a research must pass both tests; with neither, hidden ones are
        // offered too.
        foreach (var research in ResearchItems)
            if ((!onlyUnlocked || research.IsUnlocked) && (!onlyAvailable || research.IsAvailable) && !_defaultUnlockedResearches.Contains(research))
                AddOffers<T>(research, wallet, techPlayer, technologies);
        return technologies;
    }

    /// <summary>Fills two lists: what is known and what can be researched now.</summary>
    public void SplitTechnologiesOfPresetType<T>(ATechPlayer techPlayer, List<AvailableTechnology>? unlockedTechnologies, List<AvailableTechnology>? availableTechnologies)
        where T : class
    {
        // Both lists belong to the caller, who would not see one created here. The check stands
        // before the first addition, so neither list is left half filled; if both are null, the
        // message names only the unlocked one.
        if (unlockedTechnologies == null || availableTechnologies == null)
        {
            var missing = unlockedTechnologies == null ? nameof(unlockedTechnologies) : nameof(availableTechnologies);
            Debug.LogError($"[{GetType().Name}] SplitTechnologiesOfPresetType() {missing} list is null!");
            return;
        }
        AddKnownFromStart(unlockedTechnologies);
        foreach (var research in ResearchItems)
        {
            if (_defaultUnlockedResearches.Contains(research))
                continue;
            // Unlocked is asked first, because an unlocked research can be available as well. One
            // that is neither goes into no list.
            if (research.IsUnlocked)
                AddOffers<T>(research, techPlayer.Wallet, techPlayer, unlockedTechnologies);
            else if (research.IsAvailable)
                AddOffers<T>(research, techPlayer.Wallet, techPlayer, availableTechnologies);
        }
    }

    internal AvailableTechnology GetBuildUnitOffer(Technology technology, Wallet wallet, ATechPlayer techPlayer) =>
        GetOffer(technology, technology.IsUnlocked ? default : GetResearchPrice(technology.ParentResearch, wallet, techPlayer), wallet, techPlayer);

    internal static AvailableTechnology GetOffer(Technology technology, Price researchPrice, Wallet wallet, ATechPlayer techPlayer)
    {
        // Only the first cost that the player names counts; it is null when there is none.
        ICurrencyAmount? purchaseCost = techPlayer.GetTechnologyUseCost(technology.Preset!)?.FirstOrDefault();
        return new(technology, purchaseCost, researchPrice.Cost, wallet.HasEnoughCurrency(purchaseCost), researchPrice.CanAfford);
    }

    /// <summary>None for an unlocked research, or without one.</summary>
    internal Price GetResearchPrice(Research? research, Wallet wallet, ATechPlayer techPlayer)
    {
        // Read CanAfford together with Cost: the default price has a null cost and a false flag,
        // which does not mean that the wallet is too poor.
        if (research is null or { IsUnlocked: true })
            return default;
        // The tree's CostIncrement goes into this price, so it must be up to date before offers
        // are made.
        var cost = GetResearchCost(research, techPlayer);
        return new(cost, wallet.HasEnoughCurrency(cost));
    }

    private void AddOffers<T>(Research research, Wallet wallet, ATechPlayer techPlayer, List<AvailableTechnology> technologies) where T : class
    {
        // Asked once, as all technologies of a research are unlocked together with it.
        var researchPrice = GetResearchPrice(research, wallet, techPlayer);
        foreach (var technology in research.Technologies)
            if (technology.Preset is T)
                technologies.Add(GetOffer(technology, researchPrice, wallet, techPlayer));
    }

    private void AddKnownFromStart(List<AvailableTechnology> technologies)
    {
        foreach (var technology in _defaultUnlockedTechnologies)
            technologies.Add(new(technology, null, null, true, true));
        // A preset that is not in the tree has left a null in this array.
        foreach (var research in _defaultUnlockedResearches)
            foreach (var technology in research?.Technologies ?? [])
                technologies.Add(new(technology, null, null, true, true));
    }

    internal readonly record struct Price(ICurrencyAmount? Cost, bool CanAfford);
}
