/*
 * Picks the target of each hint and decides when the hint is done. UpdateHint finds a cell, unit
 * or city, or leaves the target null; IsHintRelevant then turns the hint down, and HintPosition
 * may be read only while a target is set. OnDisplayHint starts listening for TDone, and the first
 * such event outside a rival's turn that IsDoneBy accepts completes the hint and ends the
 * listening. CaptureCityHint listens for nothing and completes on display.
 */
using Tavu.TurnBasedGame.Research;
using UI.LevelUI.Events;

namespace Hints;

/// <summary>A hint that is done when the player does such a thing, with this target or another.</summary>
/// <typeparam name="TDone">Raised when it is done.</typeparam>
public abstract class AHintUntil<TDone> : ABaseHintController where TDone : IEvent
{
    public override void OnDisplayHint() => Events.Register<TDone>(OnDone);

    public override void CompleteHint()
    {
        StopWaiting();
        base.CompleteHint();
    }

    public override void ResetHint()
    {
        base.ResetHint();
        StopWaiting();
    }

    protected abstract bool IsDoneBy(TDone evt);

    /// <summary>
    /// Both CompleteHint and ResetHint come here, so it can run with nothing registered, as on a
    /// reset after completion.
    /// </summary>
    protected virtual void StopWaiting() => Events.Unregister<TDone>(OnDone);

    private void OnDone(TDone evt)
    {
        // The same deed in a rival's turn must not finish the player's hint.
        if (!IsRivalsTurn && IsDoneBy(evt))
            CompleteHint();
    }
}

/// <summary>A hint about a cell and something that can be done there.</summary>
public abstract class ACellHint<TDone> : AHintUntil<TDone> where TDone : IEvent
{
    protected TechnologyPreset? _technologyPreset;

    protected ABaseCell? TargetCell { get; set; }

    public override Vector3 HintPosition => TargetCell!.Transform.Position;
    public override bool IsHintRelevant() => TargetCell.Exists() && base.IsHintRelevant();

    public override void ResetHint()
    {
        base.ResetHint();
        TargetCell = null;
    }

    public override void FocusOnHintContext()
    {
        base.FocusOnHintContext();
        if (TargetCell.Exists())
            Events.Trigger(new SelectCellEvent(TargetCell));
        if (_technologyPreset != null)
            Events.Trigger(new ToggleTechnologyHintEvent(_technologyPreset));
    }

    /// <summary>The first cell of the player's land on which one of the technologies will do. None while a city is about to fall: growth can wait.</summary>
    protected void FindTarget<T>(IEnumerable<OwnedLand> lands, ResearchScope scope, Func<ABaseCell, AvailableTechnology, bool> isFitting) where T : class
    {
        // Cleared before the early return, so a siege or a fruitless search leaves no target from
        // the last update.
        TargetCell = null;
        _technologyPreset = null;
        if (Player.HasBesiegedCity())
            return;
        using var technologies = TempList<AvailableTechnology>.GetList();
        foreach (var land in lands)
        {
            // The list is reused for every land; technologies of the previous one must not be
            // tried here.
            technologies.Clear();
            ((ATechPlayer)Player).ResearchTree.GetSortedValidCellTechnologies<T>(World, land.BaseCell, Player.PlayerNumber, scope, technologies);
            // Takes the first fitting technology in the order of the sorted list; an empty result
            // goes on to the next land. With nothing fitting on land A and two on land B, the
            // target is B with the first of the two, and land C is not looked at.
            if (technologies.Find(technology => isFitting(land.BaseCell, technology)) is not { Technology: { } found })
                continue;
            (TargetCell, _technologyPreset) = (land.BaseCell, found.Preset);
            return;
        }
    }

    protected List<OwnedLand> Lands => Player.GetOwnedEntitiesOfType<OwnedLand>() ?? [];
}

public sealed class GatherCityResourceHint : ACellHint<UseTechnologyOnCellPAEvent>
{
    /// <summary>
    /// The lands keep their own order, so the first fitting one wins. A technology that removes no
    /// map object from this cell is passed over, even if it is affordable.
    /// </summary>
    public override void UpdateHint() => FindTarget<ICityDevelopmentGatherResourcePreset>(Lands, ResearchScope.OnlyUnlocked, (cell, technology) =>
        technology.CanAffordPurchase && technology.CastPreset<ARemoveMapObjectTechnologyPreset>()?.GetMapObjectToRemove(cell) != null);

    protected override bool IsDoneBy(UseTechnologyOnCellPAEvent evt) => evt.TechnologyPreset is ICityDevelopmentGatherResourcePreset;
}

public sealed class BuildStructureHint : ACellHint<UseTechnologyOnCellPAEvent>
{
    /// <summary>
    /// The lands come in random order, so the target may change from one update to the next while
    /// several fit.
    /// </summary>
    public override void UpdateHint() =>
        FindTarget<BuildStructureTechnologyPreset>(RandomHelper.RandomItemEnumerate(Lands), ResearchScope.OnlyUnlocked, (_, technology) => technology.CanAffordPurchase);

    protected override bool IsDoneBy(UseTechnologyOnCellPAEvent evt) => evt.TechnologyPreset is BuildStructureTechnologyPreset;
}

public sealed class UnlockAvailableResearchHint : ACellHint<UnlockResearchPAEvent>
{
    public override void UpdateHint() =>
        FindTarget<OnCellTechnologyPreset>(RandomHelper.RandomItemEnumerate(Lands), ResearchScope.OnlyAvailable, (_, technology) => technology.CanAffordResearch);

    /// <summary>
    /// Any research that holds a cell technology counts, not just the one pointed at; an unknown
    /// research gives null and so false.
    /// </summary>
    protected override bool IsDoneBy(UnlockResearchPAEvent evt) =>
        evt.TargetPlayer.ResearchTree.GetResearch(evt.ResearchPreset)?.Technologies.Any(technology => technology.Preset is OnCellTechnologyPreset) == true;
}

public sealed class BuildUnitHint : ACellHint<UseTechnologyOnCellPAEvent>
{
    /// <summary>Less than this is not worth a hint.</summary>
    [Authored] public CurrencyAmountInt RequiredMinimalCurrency = new();

    public override void UpdateHint()
    {
        // Too little currency is treated like having no city that can spawn: the hint loses its
        // target. The siege check of FindTarget is not part of this path.
        var city = Player.Wallet.HasEnoughCurrency((ICurrencyAmount)RequiredMinimalCurrency) ? Player.OwnedEntities?.OfType<BaseCity>().FirstOrDefault(own => own.CanSpawnUnit()) : null;
        TargetCell = city?.BaseCell;
        if (city == null || Player is not ATechPlayer player)
            return;
        // The last match wins, so the order of the list decides: with 5 coins and unlocked units
        // costing 2, 4 and 8, the one for 4 is chosen. Each currency of a cost must be covered,
        // and a null cost rules the unit out. If nothing matches, the earlier preset stays.
        _technologyPreset = player.ResearchTree.BuildUnitTechnologies.LastOrDefault(technology => technology.IsUnlocked && technology.Preset is ABuildUnitTechnologyPreset
            && player.GetTechnologyUseCost(technology.Preset) is { } cost && cost.All(amount => player.Wallet.HasEnoughCurrency((ICurrencyAmount)amount)))?.Preset ?? _technologyPreset;
    }

    protected override bool IsDoneBy(UseTechnologyOnCellPAEvent evt) => evt.TechnologyPreset is ABuildUnitTechnologyPreset;
}

/// <summary>It has done its work as soon as it was seen.</summary>
public sealed class CaptureCityHint : ABaseHintController
{
    private BaseCity? _targetCity;

    public override Vector3 HintPosition => _targetCity!.GetPosition();
    public override bool IsHintRelevant() => _targetCity.Exists() && base.IsHintRelevant();
    public override void OnDisplayHint() => CompleteHint();

    /// <summary>
    /// Cities without an owner are skipped, and a world that has no cities gives null, which makes
    /// the hint irrelevant.
    /// </summary>
    public override void UpdateHint() => _targetCity = (World as IGameWorldWithCities)?.Cities.FirstOrDefault(city =>
        city.BaseCell.IsRevealedForPlayer(Player.PlayerNumber) && city.GetOwnerPlayer() is { } owner && owner.PlayerNumber != Player.PlayerNumber);

    public override void ResetHint()
    {
        base.ResetHint();
        _targetCity = null;
        // Set after the base reset, so that this hint comes out of it completed, whatever the base
        // does to the flag.
        IsCompleted = true;
    }

    public override void FocusOnHintContext()
    {
        base.FocusOnHintContext();
        if (_targetCity.Exists())
            Events.Trigger(new SelectCellEvent(_targetCity.BaseCell));
    }

    public override void HintWindowClosed()
    {
        base.HintWindowClosed();
        CompleteHint();
    }
}

public abstract class AUnitHint<TDone> : AHintUntil<TDone> where TDone : IEvent
{
    protected ABaseUnit? TargetUnit { get; set; }

    public override Vector3 HintPosition => TargetUnit!.GetPosition();
    public override bool IsHintRelevant() => TargetUnit.Exists() && base.IsHintRelevant();

    public override void ResetHint()
    {
        base.ResetHint();
        TargetUnit = null;
    }

    public override void FocusOnHintContext()
    {
        base.FocusOnHintContext();
        if (TargetUnit.Exists())
            Events.Trigger(new SelectUnitEvent(TargetUnit, FromClick: false));
    }

    /// <summary>Not who is aboard a ship.</summary>
    protected IEnumerable<ABaseUnit> OwnUnits => (Player.GetOwnedEntitiesOfType<ABaseUnit>() ?? []).Where(unit => unit.ContainerLocation is ABaseCell);
}

/// <summary>Calls nobody away from the unit that he has just selected, nor those who keep guard.</summary>
public sealed class MoveUnitHint : AUnitHint<UnitCompoundMovePAEvent>
{
    public override void UpdateHint()
    {
        var selected = (_gameStateController.GameState as UnitSelectedState)?.Unit;
        // True ranks above false, so the selected unit wins if it passed the filter, otherwise the
        // first in random order. For C, A, B with A selected the keys are false, true, false, and
        // A is taken.
        TargetUnit = RandomHelper.RandomItemEnumerate(OwnUnits.ToList()).Where(unit => unit.BaseData.MovementPoints > Fixed64.Zero && !unit.DefensiveStanceActive)
            .MaxBy(unit => ReferenceEquals(unit, selected));
    }

    protected override bool IsDoneBy(UnitCompoundMovePAEvent evt) => true;
}

/// <summary>Shows the player's unit that can strike, not its victim.</summary>
public sealed class AttackUnitHint : AUnitHint<UnitAttackPAEvent>
{
    public override void UpdateHint()
    {
        var attackers = OwnUnits.Where(unit => unit.BaseData.ActionPoints >= 1).ToList();
        using var enemies = TempList<ABaseUnit>.GetList();
        World.GetEnemyUnits(Player.PlayerNumber, enemies, onlyVisibleEnemies: true);
        // For each enemy in turn, looks for the first attacker able to strike it, and stops at the
        // first found. The query runs to its end here, while the pooled list is still held.
        TargetUnit = enemies.Select(other => attackers.Find(unit => unit.CanAttackUnit(other, onlyIfEnemy: true))).FirstOrDefault(unit => unit != null);
    }

    /// <summary>
    /// Stricter than the other hints: a blow by another unit leaves this one waiting.
    /// </summary>
    protected override bool IsDoneBy(UnitAttackPAEvent evt) => ReferenceEquals(evt.Attacker, TargetUnit);
}
