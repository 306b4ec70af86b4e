using Tavu.Modules;

namespace Tavu.TurnBasedGame.Units;

/// <summary>Makes its cell cheaper or dearer to step onto.</summary>
public interface ICellMovementCostModifier : IMapEntity
{
    /// <summary>Adds to the given list, or to a new one.</summary>
    ICollection<IFixed64Modifier>? GetModifiers(ICollection<IFixed64Modifier>? destList);
}
