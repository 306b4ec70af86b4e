namespace Map.Rules;

/// <summary>The map opens like a wave from a place.</summary>
/// <param name="Observer">Whose knowledge of the map appears.</param>
public readonly record struct DoSpiralRevealEvent(CubeCoordinates CubeCoordinates, HexGridType HexGridType, int Observer) : IEvent
{
    public DoSpiralRevealEvent(AHexagonCell cell, int observer) : this(cell.CubeCoord, cell.HexGridType, observer) { }
}
