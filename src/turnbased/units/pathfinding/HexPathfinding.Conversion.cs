namespace Tavu.TurnBasedGame.Units;

/// <summary>Finds out where a plain list of cells needs a change of form.</summary>
public sealed partial class HexPathfinding
{
    /// <summary>The legs get no prices. False when a cell can be crossed in no form; the way then ends before it.</summary>
    public static bool TryToConvertPathToPathWithTransformation(CellPath simplePath, ICellMovable movedObject, IGameWorld gameWorld,
        out CellPathWithTransformation pathWithTransformation)
    {
        List<PartialPath> legs = [];
        pathWithTransformation = new(movedObject, legs, true);
        using var modifiers = TempList<ICellMovableModifier>.GetList();
        var movable = movedObject;
        var from = simplePath.OriginCell;
        for (var i = (simplePath.Path?.Count ?? 0) - 1; i >= 0; i--)
        {
            var cell = simplePath.Path![i];
            ListModifiers(cell, modifiers);
            if (IsCellAccessibleForUnit(cell, movable, modifiers) && IsCellTraversableByUnit(cell, from, movable, modifiers))
            {
                if (legs.Count == 0)
                    legs.Add(new PartialPath(new CellPath(from, [], Fixed64.Zero), [], 0, movable));
                else
                    legs[^1].MovementCosts!.Add(Fixed64.Zero);
                legs[^1].CellPath.Path!.Insert(0, cell);
            }
            else if ((movedObject as ICellTransformedMovable)?.TryGetTransformation(cell, from, gameWorld, out var form, out _) == true
                && IsCellAccessibleForUnit(cell, form, modifiers))
            {
                legs.Add(new PartialPath(new CellPath(cell, [], Fixed64.Zero), [], 0, form, new UnitTransformation(from, Fixed64.Zero)));
                movable = form;
            }
            else
            {
                return false;
            }
            from = cell;
        }
        return true;
    }
}
