/*
 * Answers questions about movement and attack for a form that a unit has not taken yet, by joining
 * a set of unit numbers to the rules of that form. Each query passes BaseData and OwnerPlayer on
 * to the movement or attack logic, which is chosen when the object is created. A further change of
 * form is not a matter of that logic: it goes to OwnerPlayer. The two sealed classes add no
 * behaviour, only a type by which land and ship forms can be told apart.
 */
namespace Tavu.TurnBasedGame.Units;

/// <summary>What a unit would be after a change of form on a planned way. It is never on the map.</summary>
public abstract class TransformedMovableUnit(IBaseUnitData baseUnitData, ITechPlayer ownerPlayer, IBaseUnit originalUnit) : ITransformableUnit, ICellCombatant
{
    /// <summary>
    /// No constructor takes it, so it has to be set in the object initializer, which the compiler
    /// demands. All movement queries depend on it.
    /// </summary>
    public required BaseUnitMovementLogic UnitMovementLogic { get; init; }

    /// <summary>Without it, the form can attack nobody.</summary>
    public BaseUnitAttackLogic? UnitAttackLogic { get; init; }

    /// <summary>
    /// No answer below draws on this unit. They use BaseData, whose points may differ from those of
    /// the unit itself.
    /// </summary>
    public IBaseUnit OriginalUnit => originalUnit;
    public IBaseUnitData BaseData => baseUnitData;
    public ITechPlayer OwnerPlayer => ownerPlayer;

    /// <summary>
    /// Asked of the logic at each read and not taken straight from BaseData, so the rules of the
    /// form decide how many points count.
    /// </summary>
    public Fixed64 MovementPoints => UnitMovementLogic.GetMovementPoints(BaseData, OwnerPlayer);
    public int MovementActionPoints => UnitMovementLogic.GetMovementActionPoints(BaseData, OwnerPlayer);

    public bool IsCellVisible(ABaseCell cell) => UnitMovementLogic.IsCellVisible(cell, BaseData, OwnerPlayer);
    public bool IsCellAccessible(ABaseCell cell) => UnitMovementLogic.IsCellAccessible(cell, BaseData, OwnerPlayer);
    public bool IsCellMovableTo(ABaseCell cell) => UnitMovementLogic.IsCellMovableTo(cell, BaseData, OwnerPlayer);
    public bool IsCellTraversable(ABaseCell targetCell, ABaseCell fromCell) => UnitMovementLogic.IsCellTraversable(targetCell, fromCell, BaseData, OwnerPlayer);

    /// <summary>
    /// Takes in currentCost what the way to fromCell has cost. The search adds the result to that
    /// sum, so it must be the price of this one step and not the new total.
    /// </summary>
    public Fixed64 GetMovementCost(ABaseCell fromCell, ABaseCell toCell, Fixed64 currentCost) =>
        UnitMovementLogic.GetMovementCost(fromCell, toCell, BaseData, OwnerPlayer, currentCost);

    /// <summary>It may change its form again.</summary>
    public bool TryGetTransformation(ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld,
        [NotNullWhen(true)] out ICellTransformedMovable? transformationResult, out Fixed64 moveCost) =>
        OwnerPlayer.TryGetMovableTransformation(this, targetCell, fromCell, gameWorld, out transformationResult, out moveCost);

    public bool TryGetTransformationMovementCost(ICellTransformedMovable movable, ABaseCell targetCell, ABaseCell fromCell, IGameWorld gameWorld, out Fixed64 moveCost) =>
        OwnerPlayer.TryGetTransformationMovementCost(this, targetCell, fromCell, gameWorld, out moveCost);

    /// <summary>
    /// The form stands nowhere itself, so the cell to attack from has to be given.
    /// </summary>
    public bool CanAttackUnitFromCell(ABaseUnit? other, ABaseCell? fromCell, bool onlyIfEnemy) =>
        UnitAttackLogic?.CanAttackUnitFromCell(BaseData, OwnerPlayer, other, fromCell, onlyIfEnemy) ?? false;

    public bool CanAttackTargetCellFromCell(ABaseCell? fromCell, ABaseCell? targetCell) =>
        UnitAttackLogic?.CanAttackTargetCellFromCell(BaseData, OwnerPlayer, fromCell, targetCell) ?? false;
}

public sealed class TransformedMovableLandUnit(IBaseUnitData baseUnitData, ITechPlayer ownerPlayer, IBaseUnit originalUnit)
    : TransformedMovableUnit(baseUnitData, ownerPlayer, originalUnit);

public sealed class TransformedMovableShip(IBaseUnitData baseUnitData, ITechPlayer ownerPlayer, IBaseUnit originalUnit)
    : TransformedMovableUnit(baseUnitData, ownerPlayer, originalUnit);
