using Tavu.Currency;

namespace Tavu.TurnBasedGame.Research;

/// <summary>
/// The lists of technologies from which players, brains and hints choose: first what is free, then what has a price, then
/// what must still be researched, the cheaper the earlier. They add to the given list, or to a new one.
/// </summary>
public static class ResearchTreeExtensions
{
    public static List<AvailableTechnology> GetSortedValidCellTechnologies(this ResearchTree researchTree, IGameWorld gameWorld, ABaseCell cell, int playerNumber,
        ResearchScope scope, List<AvailableTechnology>? destList = null) =>
        researchTree.GetSortedValidCellTechnologies<TechnologyPreset>(gameWorld, cell, playerNumber, scope, destList);

    /// <summary>What the player can do on a cell. What is known from the start is there in every scope.</summary>
    public static List<AvailableTechnology> GetSortedValidCellTechnologies<T>(this ResearchTree researchTree, IGameWorld gameWorld, ABaseCell cell, int playerNumber,
        ResearchScope scope, List<AvailableTechnology>? destList = null) where T : class
    {
        destList ??= [];
        var player = (ATechPlayer)gameWorld.GetPlayerByItsNumber(playerNumber)!;
        using var heldBack = TempList<AvailableTechnology>.GetList();
        foreach (var research in researchTree.ResearchItems)
        {
            if (!IsInScope(research, scope))
                continue;
            var researchPrice = researchTree.GetResearchPrice(research, player.Wallet, player);
            var isHeldBack = scope == ResearchScope.AvailableAndShowWhenNotAvailable && !research.IsAvailable && IsLastResort(research);
            foreach (var technology in research.Technologies)
                if (IsOffered<T>(technology, gameWorld, cell, playerNumber))
                    (isHeldBack ? heldBack : destList).InsertNewValidTech(ResearchTree.GetOffer(technology, researchPrice, player.Wallet, player));
        }
        foreach (var technology in researchTree.DefaultUnlockedTechnologies)
            if (IsOffered<T>(technology, gameWorld, cell, playerNumber))
                destList.InsertNewValidTech(ResearchTree.GetOffer(technology, default, player.Wallet, player));

        if (destList.TrueForAll(offer => IsLastResort(offer.Technology.ParentResearch)))
            destList.AddRange(heldBack);
        return destList;
    }

    /// <summary>The units that a city can train, or could after a research.</summary>
    public static List<AvailableTechnology>? GetSortedBuildUnitTechnologies<T>(this ResearchTree researchTree, Wallet wallet, List<AvailableTechnology>? technologies,
        ATechPlayer techPlayer, ResearchScope scope) where T : BaseUnitPreset
    {
        if (researchTree.BuildUnitTechnologies.Count == 0)
            return technologies;
        technologies ??= [];
        foreach (var technology in researchTree.BuildUnitTechnologies)
        {
            var isInScope = technology.IsUnlocked || scope switch
            {
                ResearchScope.OnlyAvailable => technology.ParentResearch!.IsAvailable,
                ResearchScope.OnlyUnlocked => false,
                _ => true,
            };
            if (isInScope && ((ABuildUnitTechnologyPreset)technology.Preset!).UnlockedUnitPreset is T)
                technologies.InsertNewValidTech(researchTree.GetBuildUnitOffer(technology, wallet, techPlayer));
        }
        return technologies;
    }

    /// <summary>What lets units of the current player onto such terrain.</summary>
    public static List<AvailableTechnology> GetUnitMovementTechnologies(this ResearchTree researchTree, Wallet wallet, List<AvailableTechnology>? technologies,
        IGameWorld gameWorld, ABaseCell cell, ResearchScope scope)
    {
        technologies ??= [];
        var player = (ATechPlayer)gameWorld.CurrentPlayer!;
        foreach (var research in researchTree.ResearchItems)
            if (scope is ResearchScope.AvailableAndShowWhenNotAvailable || IsInScope(research, scope))
                AddValid(research.Technologies, researchTree.GetResearchPrice(research, wallet, player));
        AddValid(researchTree.DefaultUnlockedTechnologies, default);
        return technologies;

        void AddValid(IReadOnlyList<Technology> candidates, ResearchTree.Price researchPrice)
        {
            foreach (var technology in candidates)
                if (technology.Preset is AUnitMovementTechnologyPreset preset && preset.IsValidFor(gameWorld, cell))
                    technologies.InsertNewValidTech(ResearchTree.GetOffer(technology, researchPrice, wallet, player));
        }
    }

    /// <summary>Whether a unit on the cell could do something there that its player has researched.</summary>
    public static bool IsAnyCellUnitTechnologyAvailable(this ResearchTree researchTree, IGameWorld gameWorld, ABaseCell cell, int playerNumber)
    {
        foreach (var research in researchTree.ResearchItems)
            if (research.IsUnlocked)
                foreach (var technology in research.Technologies)
                    if (technology.Preset is IOnCellUnitTechnology preset && preset.IsValidFor(gameWorld, cell, playerNumber))
                        return true;
        return false;
    }

    /// <summary>Puts it before the first entry that should come later; equal prices keep their order.</summary>
    public static void InsertNewValidTech(this List<AvailableTechnology> technologies, AvailableTechnology newTechnology)
    {
        var place = newTechnology.IsFree ? 0 : technologies.FindIndex(known => ComesBefore(newTechnology, known));
        technologies.Insert(place < 0 ? technologies.Count : place, newTechnology);
    }

    /// <summary>What cannot be paid goes behind all of its group that can, even where another currency makes it look cheaper.</summary>
    private static bool ComesBefore(AvailableTechnology added, AvailableTechnology known) => (added.ResearchCost, known.ResearchCost) switch
    {
        (null, not null) => true,
        (not null, null) => false,
        ({ } cost, { } knownCost) => (added.CanAffordResearch || !known.CanAffordResearch) && cost.CompareTo(knownCost) < 0,
        _ => (added.CanAffordPurchase || !known.CanAffordPurchase) && known.PurchaseCost != null && added.PurchaseCost!.CompareTo(known.PurchaseCost) < 0,
    };

    private static bool IsInScope(Research research, ResearchScope scope) => scope switch
    {
        ResearchScope.OnlyAvailable => research.IsAvailable,
        ResearchScope.OnlyUnlocked => research.IsUnlocked,
        ResearchScope.AvailableAndShowWhenNotAvailable => research.IsAvailable || research.ShowIfNotAvailable,
        _ => true,
    };

    /// <summary>Offered only where nothing else can be done.</summary>
    private static bool IsLastResort(Research? research) => research is { ShowIfNotAvailable: true, ShowOnlyIfNoActionOnCellAvailable: true };

    private static bool IsOffered<T>(Technology technology, IGameWorld gameWorld, ABaseCell cell, int playerNumber) where T : class =>
        technology.Preset is T and IOnCellTechnology preset && preset.IsValidFor(gameWorld, cell, playerNumber) && !BetraysHiddenResource(technology.Preset, cell);

    /// <summary>A mine on offer would tell where the ore lies that nobody has found yet.</summary>
    private static bool BetraysHiddenResource(TechnologyPreset preset, ABaseCell cell) =>
        preset is BuildStructureTechnologyPreset building && building.BetraysHiddenResource(cell);
}
