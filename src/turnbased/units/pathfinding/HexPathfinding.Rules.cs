namespace Tavu.TurnBasedGame.Units;

/// <summary>What stands on a cell may open it to somebody who could not go there, or close it. One no counts more than any yes.</summary>
public sealed partial class HexPathfinding
{
    /// <summary>Whether it may be there at all.</summary>
    public static bool IsCellAccessibleForUnit(ABaseCell cell, ICellMovable movingObject, List<ICellMovableModifier> cellMovableModifiers) =>
        Ask(cellMovableModifiers, movingObject, cell, static (modifier, movable, _) => modifier.IsCellAccessible(movable)) ?? movingObject.IsCellAccessible(cell);

    /// <summary>Whether its way may lead over the cell.</summary>
    public static bool IsCellTraversableByUnit(ABaseCell cell, ABaseCell fromCell, ICellMovable movingObject, List<ICellMovableModifier> cellMovableModifiers) =>
        Ask(cellMovableModifiers, movingObject, fromCell, static (modifier, movable, from) => modifier.IsCellTraversable(movable, from))
        ?? movingObject.IsCellTraversable(cell, fromCell);

    /// <summary>Whether it may end its way there.</summary>
    public static bool IsUnitMovableToCell(ABaseCell cell, ICellMovable movingObject, List<ICellMovableModifier> cellMovableModifiers) =>
        Ask(cellMovableModifiers, movingObject, cell, static (modifier, movable, _) => modifier.IsCellMovableTo(movable)) ?? movingObject.IsCellMovableTo(cell);

    private static void ListModifiers(ABaseCell cell, List<ICellMovableModifier> modifiers)
    {
        modifiers.Clear();
        cell.MapEntityContainer?.GetMapEntities(modifiers);
    }

    /// <summary>Null when they leave it to the one who moves.</summary>
    private static bool? Ask(List<ICellMovableModifier> modifiers, ICellMovable movable, ABaseCell cell, Func<ICellMovableModifier, ICellMovable, ABaseCell, MoveEffect> question)
    {
        bool? answer = null;
        foreach (var modifier in modifiers)
        {
            switch (question(modifier, movable, cell))
            {
                case MoveEffect.Unchanged:
                    break;
                case MoveEffect.Allowed:
                    answer = true;
                    break;
                case MoveEffect.Forbidden:
                    return false;
                case var effect:
                    throw new ArgumentOutOfRangeException(nameof(modifiers), effect, $"{modifier} answers neither yes nor no");
            }
        }
        return answer;
    }
}
