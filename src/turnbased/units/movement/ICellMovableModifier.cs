namespace Tavu.TurnBasedGame.Units;

/// <summary>What a thing on a cell changes about the rules of whoever comes there.</summary>
public enum MoveEffect { Unchanged, Allowed, Forbidden }

/// <summary>Has a say in who may come to its cell. "Forbidden" counts more than "Allowed", and that more than the unit's own rules.</summary>
public interface ICellMovableModifier : IMapEntity
{
    MoveEffect IsCellAccessible(ICellMovable cellMovable);
    MoveEffect IsCellMovableTo(ICellMovable cellMovable);
    MoveEffect IsCellTraversable(ICellMovable cellMovable, ABaseCell fromCell);
}
