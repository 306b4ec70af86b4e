namespace Tavu.TurnBasedGame.Units;

/// <param name="Path">From the destination back to the first step; the origin is not in it.</param>
public readonly record struct CellPath(ABaseCell OriginCell, List<ABaseCell>? Path, Fixed64 MovementCost);
