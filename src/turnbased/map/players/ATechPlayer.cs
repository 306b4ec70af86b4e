using Tavu.Currency;
using Tavu.Modules;
using Tavu.TurnBasedGame.Research;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A player with a research tree of its own and effects from its people, its saved match and its researches.</summary>
public abstract class ATechPlayer : ABasePlayer, ITechPlayer
{
    private readonly EffectContainerGroup _effects = new();
    private readonly EffectContainer _researchEffects = new();
    private readonly HashSet<TechnologyPreset> _technologiesWithEffect = [];

    public override IPlayerPersistentData BaseData => TechPersistentData;
    public abstract ITechPlayerPersistentData TechPersistentData { get; }

    /// <summary>Its own copy.</summary>
    public virtual ResearchTree ResearchTree { get; private set; } = null!;
    public virtual IReadonlyEffectContainer GetEffectContainer => _effects;

    public override void Initialize(ISaveObjectDirty saveObjectDirty, IReadOnlyList<ABaseCurrencyDefinition> currencyDefinitions, IRelationsManager relationsManager)
    {
        base.Initialize(saveObjectDirty, currencyDefinitions, relationsManager);
        if (BaseData.PlayerPreset is IHasReadonlyEffectContainer { GetEffectContainer: { } peopleEffects })
            _effects.AddEffectContainer(peopleEffects);
        _effects.AddEffectContainer(TechPersistentData.GetEffectContainer);
        _effects.AddEffectContainer(_researchEffects);
        ResearchTree = Copy(TechPersistentData.ResearchTreePreset!);
        TechPersistentData.ResearchPersistentData = ResearchSaveHelper.LinkTreePersistentData(ResearchTree, TechPersistentData.ResearchPersistentData);
    }

    /// <summary>
    /// Once for each technology. What runs out is copied; what stays is shared, since copies round otherwise. Not saved: technologies
    /// add their effects again at every load.
    /// </summary>
    public void AddResearchEffect(TechnologyPreset technology, IEffect effect)
    {
        if (_technologiesWithEffect.Add(technology))
            _researchEffects.AddEffect(effect.ExpirationMods is { Count: > 0 } ? effect.GetCopy() : effect);
    }

    /// <summary>What lies on all its units grows a turn older. Its people's own effects are shared by all matches and never run out.</summary>
    public void CountDownEffects()
    {
        using var effects = TempPriorityList<IEffect>.GetList();
        TechPersistentData.GetEffectContainer.GetEffects(effects);
        _researchEffects.GetEffects(effects);
        foreach (var effect in effects)
            effect.OnTurnIncrement();
    }

    /// <summary>Whether a researched change of form, as into a boat, lets these units go there.</summary>
    public bool HasTransformationAllowingMovementToCell(BaseUnitPreset unitPreset, ABaseCell targetCell)
    {
        foreach (var preset in ResearchTree.UnlockedTransformations)
            if (preset.AllowMovementToCell(unitPreset, targetCell, this))
                return true;
        return false;
    }

    public virtual bool TryGetMovableTransformation(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld world,
        [NotNullWhen(true)] out ICellTransformedMovable? transformed, out Fixed64 moveCost)
    {
        foreach (var preset in ResearchTree.UnlockedTransformations)
            if (preset.TryGetMovableTransformation(movable, targetCell, fromCell, world, out transformed, out moveCost))
                return true;
        transformed = null;
        moveCost = Fixed64.Zero;
        return false;
    }

    public virtual bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld world, out Fixed64 moveCost)
    {
        foreach (var preset in ResearchTree.UnlockedTransformations)
            if (preset.TryGetTransformationMovementCost(movable, targetCell, fromCell, world, out moveCost))
                return true;
        moveCost = Fixed64.Zero;
        return false;
    }

    public IReadOnlyList<Technology> GetUnitTechnologies() => ResearchTree.BuildUnitTechnologies;

    /// <summary>What it can train and what it could research for it, with prices. Adds to the given list.</summary>
    public List<AvailableTechnology>? GetUnitTechnologies<T>(ResearchScope researchScope, List<AvailableTechnology>? destList = null) where T : BaseUnitPreset =>
        ResearchTree.GetSortedBuildUnitTechnologies<T>(Wallet, destList, this, researchScope);

    /// <summary>Research becomes dearer with every city beyond the first.</summary>
    public void UpdateResearchCostIncrement() => ResearchTree.CostIncrement = this.GetCountOfOwnedEntitiesOfType<BaseCity>(recursive: true) - 1;

    /// <summary>Null when it has no price.</summary>
    public virtual CurrencyAmountInt[]? GetTechnologyUseCost(TechnologyPreset technologyPreset) => technologyPreset.BaseCost;
    public bool HasEnoughCurrencyForTechUse(TechnologyPreset technologyPreset) => Wallet.HasEnoughCurrency(GetTechnologyUseCost(technologyPreset));
    public virtual ICurrencyAmount GetResearchCost(int globalIncrement, Research.Research research) => research.GetTotalCost(globalIncrement);

    public override bool CanSpawnUnit(BaseUnitPreset unitPreset) => ResearchTree.IsBuildUnitTechnologyUnlocked(unitPreset);

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        _effects.Clear();
        foreach (var effect in _researchEffects.GetEffects())
            _researchEffects.RemoveEffect(effect, dispatchChangeEvent: false);
        ResearchTree = null!;
    }
}
