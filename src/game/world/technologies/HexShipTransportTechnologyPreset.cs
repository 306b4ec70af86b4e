using Tavu.TurnBasedGame.Research;

namespace Map.World;

/// <summary>Land units cross water by ship; those that land on a planned way are still units of this game.</summary>
public sealed class HexShipTransportTechnologyPreset : ShipTransportTechnologyPreset
{
    protected override IBaseUnitData GetModifiedBaseUnitDataAfterDisembark(IBaseUnitData originalUnitData, IBaseUnitData shipUnitData) =>
        new HexPathfindingModifiedBaseUnitData(originalUnitData);
}
