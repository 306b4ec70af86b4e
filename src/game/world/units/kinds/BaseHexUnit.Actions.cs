/*
 * Decides whether a unit still has something to do this turn, and answers for disbanding, boosting
 * and changing form. UpdateActionAvailable joins the separate checks and stores the answer in
 * IsActionAvailable, whose setter tells the listeners and then refreshes the graphic. The answer
 * is a snapshot, so it has to be asked for again after points, positions or neighbours change.
 * Boosts are read from the unit's effect group, and changes of form are left to the owning player.
 */
using Engine.Hosting;
using Tavu.TurnBasedGame.Research;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Map.World;

/// <summary>What the unit can still do this turn, and its change into a boat.</summary>
public abstract partial class BaseHexUnit : IActorEntity, IDisbandableUnit, ITransformableUnit
{
    private bool _isActionAvailable;

    /// <summary>Told at every look, also when nothing has changed.</summary>
    public event System.EventHandler? OnActionAvailableChanged;

    public bool IsActionAvailable
    {
        get => _isActionAvailable;
        private set
        {
            // Stored first, so that listeners and the graphic read the new answer from the unit.
            _isActionAvailable = value;
            foreach (var listener in Delegate.EnumerateInvocationList(OnActionAvailableChanged))
                Guard.Call(static call => call.listener(call.unit, System.EventArgs.Empty), (listener, unit: this));
            Graphic?.UpdateState(this);
        }
    }

    public bool IsSelected => UnitState is UnitStateMarkedAsSelected;
    public IBaseUnit OriginalUnit => this;
    /// <summary>
    /// Null when the root owner is not such a player; the callers below then answer no.
    /// </summary>
    public ITechPlayer? OwnerPlayer => this.GetRootOwner() as ITechPlayer;

    private HexPlayer? Player => this.GetRootOwner() as HexPlayer;

    public void Select() => MapEvents.Raise(new SelectUnitEvent(this, FromClick: false));

    /// <summary>
    /// A unit that does not stand directly on a cell, such as one aboard a boat, gets false.
    /// Without action points it can still be available through movement alone. The checks stop at
    /// the first yes, so the movement cost graph is built last and only if all the others fail.
    /// </summary>
    public virtual bool UpdateActionAvailable(IGameWorld gameWorld) => IsActionAvailable = ContainerLocation is ABaseCell
        && (ActionPoints > 0 && (CanActOnAnyUnit(gameWorld) || CanGatherResources(Player, gameWorld) || CanBeDisbanded())
            || IsAnyPathAvailable(useVisibilityCheck: true)
            || IsAnyWayWithChangeOfForm(gameWorld));

    /// <summary>What it may gather or hunt where it stands.</summary>
    public bool CanGatherResources(HexPlayer? player, IGameWorld gameWorld) =>
        player != null && ContainerLocation is ABaseCell cell && HexData.CanGatherResourcesOutsideOfCity && ActionPoints > 0 && MovementPoints > Fixed64.Zero
        && player.ResearchTree.IsAnyCellUnitTechnologyAvailable(gameWorld, cell, player.PlayerNumber);

    /// <summary>
    /// Both kinds of points must be left, and the preset and the player must each allow it. A
    /// missing preset or player means no.
    /// </summary>
    public virtual bool CanBeDisbanded() =>
        ActionPoints > 0 && MovementPoints > Fixed64.Zero && HexData.Preset is { CanBeDisbanded: true } && Player is { CanDisbandUnits: true };

    /// <summary>Half of what it would cost its player now.</summary>
    public virtual CurrencyAmountInt GetDisbandValue()
    {
        var cost = HexData.Preset!.BuildCost!;
        // The player's percentage is taken off before halving: a cost of 100 with 20 percent off
        // is 80, which gives back 40. Without a player nothing is taken off.
        var price = MathHelper.AddPercent(cost.Value, -(Player?.Attributes.EffectiveArmy ?? 0));
        return cost.CopyWithValue(MathHelper.RoundToInt(price * 0.5f, RoundingMode.Nearest));
    }

    public override bool CanBoostUnit(ABaseUnit otherUnit)
    {
        // Both units must stand on cells, within this unit's attack range, and be friendly to each
        // other.
        if (ContainerLocation is not ABaseCell cell || otherUnit.ContainerLocation is not ABaseCell otherCell
            || cell.GetCellDistance(otherCell) > HexData.AttackRange || !IsUnitFriendly(otherUnit))
            return false;
        using var boosts = GetBoosts();
        // One fitting boost is enough. The comparison with false lets boosts that are not a
        // UnitBoostConsumeEffect pass on IsValid alone, because the cast then gives null.
        foreach (var boost in boosts)
            if (boost.IsValid(otherUnit) && (boost as UnitBoostConsumeEffect)?.IsOfUseTo(this) != false)
                return true;
        return false;
    }

    public override bool ApplyBoost(ABaseUnit otherUnit)
    {
        // Checked again here, so a caller may try without asking first; on false nothing has been
        // applied.
        if (!CanBoostUnit(otherUnit))
            return false;
        using var boosts = GetBoosts();
        foreach (var boost in boosts)
            boost.Apply(otherUnit, this);
        return true;
    }

    public bool TryGetTransformation(ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost)
    {
        // How and at what cost a unit changes form is the player's decision. Without an owner
        // there is no transformation, and the cost is zero.
        if (OwnerPlayer is { } player)
            return player.TryGetMovableTransformation(this, targetCell, fromCell, gameWorld, out transformationResult, out moveCost);
        transformationResult = null;
        moveCost = Fixed64.Zero;
        return false;
    }

    public bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost)
    {
        // Set beforehand because the call is skipped when there is no owner, and the out value
        // must be assigned either way.
        moveCost = Fixed64.Zero;
        return OwnerPlayer?.TryGetTransformationMovementCost(this, targetCell, fromCell, gameWorld, out moveCost) ?? false;
    }

    private bool CanActOnAnyUnit(IGameWorld gameWorld)
    {
        // Stands before both checks, so a unit that cannot attack does not count as able to boost
        // here either.
        if (!CanAttack)
            return false;
        foreach (var other in gameWorld.Units)
            if (!ReferenceEquals(other, this) && (CanAttackUnit(other, onlyIfEnemy: true) || CanBoostUnit(other)))
                return true;
        return false;
    }

    /// <summary>A way may lead into a boat or out of it, of which the plain search knows nothing. The marks on the map know it.</summary>
    private bool IsAnyWayWithChangeOfForm(IGameWorld gameWorld) =>
        MovementPoints > Fixed64.Zero && MovementActionPoints > 0 && ContainerLocation is ABaseCell cell
        && HexPathfinding.CreateMovementCostGraphUntilDistance(cell, this, gameWorld, maxTurns: 1, useVisibilityCheck: true).Values.Any(way => way.CanMoveTo);

    /// <summary>
    /// The caller owns the list and must dispose of it, as both callers do with using.
    /// </summary>
    private TempPriorityList<IBoostUnitEffect> GetBoosts()
    {
        var boosts = TempPriorityList<IBoostUnitEffect>.GetList();
        HexData.EffectContainerGroup.GetFilteredEffects(boosts);
        return boosts;
    }
}
