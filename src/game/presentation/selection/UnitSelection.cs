/*
 * Borrows hexagon marks from ObjectPools to show the state of a unit. OnUnitStateChanged is the
 * entry: it returns the second mark, then chooses by state whether the main one shows help, an
 * attack or a selection, or goes back. Help and attack also light an edge on the cell of the other
 * unit. Dispose returns both marks. As this is a struct, a copy would hold the same borrowed
 * marks, so the owner should work on a single instance.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Map.Presentation;

/// <summary>The marks that follow the state of one unit: below itself, and on the cell of the unit that would attack or help it.</summary>
public struct UnitSelection
{
    private const float SelectorHeight = 0.066f;

    private static readonly Quaternion HalfTurn = Direction.S.ToQuaternion();

    /// <summary>
    /// Null while nothing is borrowed; kept from one state to the next where a mark is still
    /// needed.
    /// </summary>
    private HexSelectorController? _mainSelector;
    private HexSelectorController? _otherSelector;

    /// <summary>None for units that are only counted with.</summary>
    public IMapObjectsPool? ObjectPools { get; set; }

    public void OnUnitStateChanged(ABaseUnit unit)
    {
        // The second mark depends on who attacks or helps, so it is returned at each change and
        // borrowed anew if needed.
        Return(ref _otherSelector);
        if (unit.ContainerLocation is not AHexagonCell cell)
        {
            // A unit that stands on no hexagon cell, such as one carried by another, has no place
            // for a mark.
            Return(ref _mainSelector);
            return;
        }
        switch (unit.UnitState)
        {
            // Has to stand before the next case, which matches the same type with any relation and
            // would show an attack on a friend.
            case UnitStateMarkedAsReachableEnemy { Relation: EntityRelation.Owned or EntityRelation.Friendly } state:
                ShowBoost(cell, state);
                break;
            case UnitStateMarkedAsReachableEnemy state:
                ShowAttack(cell, state);
                break;
            case UnitStateMarkedAsSelected state:
                ShowSelected(cell, state, unit);
                break;
            case UnitStateMarkedAsFinished or UnitStateNormal:
                Return(ref _mainSelector);
                break;
        }
    }

    /// <summary>
    /// Lifts the mark by SelectorHeight above the mark position of the cell. Does nothing while no
    /// mark is borrowed.
    /// </summary>
    public readonly void PositionSelector(AHexagonCell cell)
    {
        if (_mainSelector != null)
            _mainSelector.Transform.Position = cell.GetMarkPosition() + new Vector3(0, SelectorHeight, 0);
    }

    /// <summary>The unit is gone; its marks can be lent again.</summary>
    public void Dispose()
    {
        Return(ref _otherSelector);
        Return(ref _mainSelector);
        // Comes last, because Return needs the pool. After this, a change of state shows no mark
        // unless a pool is set again.
        ObjectPools = null;
    }

    private void ShowBoost(AHexagonCell cell, UnitStateMarkedAsReachableEnemy state)
    {
        if (TakeMainSelector(cell) is not { } selector)
            return;
        var preset = state.AttackerUnit.BaseData.BaseUnitPersistentData.UnitPreset as HexUnitPreset;
        // False for a missing preset too, so preset is read below only where it exists. ShowBoost
        // replaces the nulls with its default pictures.
        var hasOwnPictures = preset is { OverrideBoostSelector: true };
        selector.ShowBoost(hasOwnPictures ? preset!.BoostSelector : null, hasOwnPictures ? preset!.BoostIcon : null);
        if (state.AttackerUnit.ContainerLocation is not AHexagonCell boosterCell)
            return;
        var direction = cell.GetDirectionBetween(boosterCell);
        // Where the two cells have no named direction between them, the heading comes from their
        // positions.
        var rotation = direction == Direction.Undefined
            ? Maths.LookRotation(boosterCell.Transform.Position - cell.Transform.Position, Vector3.UnitY)
            : direction.ToQuaternion();
        ShowEdge(boosterCell, rotation, boost: true);
    }

    private void ShowAttack(AHexagonCell cell, UnitStateMarkedAsReachableEnemy state)
    {
        if (TakeMainSelector(cell) is not { } selector || state is not HexUnitStateMarkedAsReachableEnemy { AttackData: { MainAttackResult: { } result } attack })
            return;
        // Must come before ShowAttack: SetType sets the hexagon and hides the signs, while
        // ShowAttack keeps that hexagon and shows its signs. The other way round, the signs would
        // vanish.
        selector.SetType(HexSelectorController.HighlightType.Attack);
        selector.ShowAttack(attack.AttackRotation, result.Damage.Type == DamageType.Ranged, result.IsAttackFromBack, attack.TargetUnitWillCounter,
            result.BonusDamageMultiplier, attack.KillingBlow);
        if (result.Attacker?.ContainerLocation is AHexagonCell attackerCell)
            ShowEdge(attackerCell, attack.AttackRotation, boost: false);
    }

    /// <summary>
    /// The relation decides first: a unit that is not owned gets the attack hexagon whether or not
    /// it can act. An owned one gets the spent hexagon only if it is an actor without an action
    /// left.
    /// </summary>
    private void ShowSelected(AHexagonCell cell, UnitStateMarkedAsSelected state, ABaseUnit unit) =>
        TakeMainSelector(cell)?.SetType(state.Relation != EntityRelation.Owned ? HexSelectorController.HighlightType.Attack
            : unit is IActorEntity { IsActionAvailable: false } ? HexSelectorController.HighlightType.Spent
            : HexSelectorController.HighlightType.Select);

    private HexSelectorController? TakeMainSelector(AHexagonCell cell)
    {
        // Keeps a mark that is already borrowed, so it may come from another cell; that is why it
        // is positioned each time. Gives null without a pool.
        _mainSelector ??= ObjectPools?.GetUnitSelectorObject(cell.Transform.Position);
        PositionSelector(cell);
        return _mainSelector;
    }

    /// <param name="rotation">From the other unit to its cell; the side that is lit looks back.</param>
    private void ShowEdge(AHexagonCell cell, Quaternion rotation, bool boost)
    {
        _otherSelector = ObjectPools?.GetUnitSelectorObject(cell.Transform.Position);
        // The half turn makes the edge face the marked unit. If the helper lies south of it, the
        // rotation is 180 degrees and becomes 0, so SetEdge lights pieces 0 and 1, the northern
        // side of the helper's cell.
        _otherSelector?.SetEdge(rotation * HalfTurn, boost);
    }

    private readonly void Return(ref HexSelectorController? selector)
    {
        if (selector != null)
            ObjectPools?.RecycleUnitSelectorObject(selector);
        // Clears the caller's field through the ref, so a second call returns nothing twice.
        selector = null;
    }
}
