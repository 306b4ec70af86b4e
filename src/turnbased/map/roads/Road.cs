/*
 * A road on a cell, which supplies its own graphic and hands the movement cost modifier of its
 * preset to whoever adds up the cost of a step.
 */
using Tavu.Modules;
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Makes ways shorter and joins cities.</summary>
public sealed class Road : BuildableMapObjectTemplate<RoadPersistentData>, IAddedToMapListener, ICellMovementCostModifier
{
    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => SetNewGraphic(new RoadGraphic(worldGraphics));

    public void OnAddedToMap(IGameWorld gameWorld) => this.ShowRisingAfterCamera(gameWorld);
    public void OnAddedToMapNewlyCreated(IGameWorld gameWorld) { }

    public ICollection<IFixed64Modifier> GetModifiers(ICollection<IFixed64Modifier>? destList)
    {
        // A passed list is extended and returned, so several sources can fill one; without a list,
        // only the return value holds the result.
        destList ??= [];
        if (Data.Preset!.MovementCostModifier is { } modifier)
            destList.Add(modifier);
        else
            Debug.LogWarning("[Road] Preset MovementCostModifier is null");
        return destList;
    }
}
