/*
 * Holds six fixed slots in a list, with the number of the direction as index. The constructor
 * fills all six at once, since the indexers can only replace existing entries. Adding or removing
 * entries would shift the directions, so change slots only by assignment.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>The six cells around a cell by their direction; null beyond the edge of the map.</summary>
public sealed class CellNeighbors : List<ABaseCell?>
{
    private static readonly Direction[] SearchOrder = [Direction.S, Direction.SW, Direction.NW, Direction.N, Direction.NE, Direction.SE];

    public CellNeighbors() : this(null, null, null, null, null, null) { }

    public CellNeighbors(ABaseCell? n, ABaseCell? ne, ABaseCell? se, ABaseCell? s, ABaseCell? sw, ABaseCell? nw) : base(6) =>
        AddRange([n, ne, se, s, sw, nw]);

    /// <summary>
    /// Needs N, NE, SE, S, SW, NW to count from 0 to 5, as the constructor adds them; a number
    /// outside that range throws.
    /// </summary>
    public ABaseCell? this[Direction direction] { get => this[(int)direction]; set => this[(int)direction] = value; }

    public ABaseCell? N { get => this[Direction.N]; set => this[Direction.N] = value; }
    public ABaseCell? NE { get => this[Direction.NE]; set => this[Direction.NE] = value; }
    public ABaseCell? SE { get => this[Direction.SE]; set => this[Direction.SE] = value; }
    public ABaseCell? S { get => this[Direction.S]; set => this[Direction.S] = value; }
    public ABaseCell? SW { get => this[Direction.SW]; set => this[Direction.SW] = value; }
    public ABaseCell? NW { get => this[Direction.NW]; set => this[Direction.NW] = value; }

    public void ClearNeighbors()
    {
        // Empties the slots but keeps them, as the indexers need all six.
        for (var i = 0; i < Count; i++)
            this[i] = null;
    }

    /// <summary>Undefined for a cell that is none of the six.</summary>
    public Direction GetNeighborDirection(ABaseCell? cell)
    {
        // Without the null check, a null cell would match the first empty slot.
        foreach (var direction in SearchOrder)
            if (cell is not null && ReferenceEquals(this[direction], cell))
                return direction;
        return Direction.Undefined;
    }
}
