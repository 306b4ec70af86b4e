/*
 * Keeps the cube coordinate of a hexagonal cell in step with its offset coordinate and grid type,
 * and works out distances and neighbours from it. Setting the data, the offset coordinate or the
 * grid type computes it anew. Neighbour links are built from these coordinates and do not follow
 * later changes, so link the cells once their coordinates stand.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>A cell with six sides.</summary>
public abstract class AHexagonCell : ABaseCell
{
    private HexGridType _hexGridType;

    /// <summary>May be set before the data or after it.</summary>
    public HexGridType HexGridType
    {
        get => _hexGridType;
        set
        {
            _hexGridType = value;
            // Without data the conversion waits: InitializeData then makes it with the type stored
            // here.
            if (Data != null)
                UpdateCubeCoord();
        }
    }

    public CubeCoordinates CubeCoord { get; private set; }

    /// <summary>Null until the cells of the map are linked.</summary>
    public CellNeighbors? Neighbors { get; private set; }

    public override Position2D OffsetCoord
    {
        set
        {
            base.OffsetCoord = value;
            UpdateCubeCoord();
        }
    }

    /// <summary>Links all cells of a map with their neighbours.</summary>
    public static void FindAllNeighbors(IReadOnlyList<AHexagonCell>? cells)
    {
        if (cells is not { Count: > 0 })
            throw new ArgumentException("There are no cells to link", nameof(cells));
        var cellAt = new Dictionary<CubeCoordinates, AHexagonCell>(cells.Count);
        // If two cells share a coordinate, the first in the list is the one others link to.
        foreach (var cell in cells)
            cellAt.TryAdd(cell.CubeCoord, cell);
        foreach (var cell in cells)
        {
            cell.Neighbors ??= new CellNeighbors();
            // Overwrites all six slots, so linking again leaves no old neighbour behind; a
            // coordinate without a cell gives null.
            for (var direction = Direction.N; direction <= Direction.NW; direction++)
                cell.Neighbors[direction] = cellAt.GetValueOrDefault(cell.CubeCoord + CubeCoordinates.GetBaseDirectionVector(direction));
        }
    }

    public override void InitializeData(IBaseCellPersistentData data)
    {
        base.InitializeData(data);
        UpdateCubeCoord();
    }

    /// <summary>In steps; the largest number to a cell of another kind.</summary>
    public override int GetCellDistance(ABaseCell? cell)
    {
        if (cell is not AHexagonCell hexagonCell)
            return int.MaxValue;
        var way = hexagonCell.CubeCoord - CubeCoord;
        // The three parts of a cube coordinate sum to 0, so one step changes two of them by 1 and
        // the sum counts each step twice: (2, -1, -1) gives 4 / 2 = 2.
        return (Math.Abs(way.x) + Math.Abs(way.y) + Math.Abs(way.z)) / 2;
    }

    public override bool TryGetCellDistance(ABaseCell? cell, out int distance)
    {
        distance = GetCellDistance(cell);
        return true;
    }

    public override CellNeighbors FindNeighbours(IReadOnlyList<ABaseCell> cells) => FindNeighbours(cells, new CellNeighbors());
    /// <summary>
    /// Fills the cell's own list in place, whereas FindNeighbours leaves that list untouched and
    /// returns a new one.
    /// </summary>
    public override CellNeighbors CacheNeighbours(IReadOnlyList<ABaseCell> cells) => FindNeighbours(cells, Neighbors ??= new CellNeighbors());
    public override CellNeighbors? GetCachedNeighbours() => Neighbors;

    public Direction GetNeighborDirection(AHexagonCell? cell) => Neighbors?.GetNeighborDirection(cell) ?? Direction.Undefined;

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        Neighbors = null;
    }

    private CellNeighbors FindNeighbours(IReadOnlyList<ABaseCell> cells, CellNeighbors neighbors)
    {
        for (var direction = Direction.N; direction <= Direction.NW; direction++)
        {
            // Adds the step in cube coordinates, where it is one fixed vector per direction, then
            // converts back with the same grid type to compare offsets.
            var position = (CubeCoord + CubeCoordinates.GetBaseDirectionVector(direction)).ToOffsetCoord(HexGridType);
            neighbors[direction] = cells.FirstOrDefault(cell => cell.OffsetCoord == position);
        }
        return neighbors;
    }

    private void UpdateCubeCoord() => CubeCoord = OffsetCoord.ToCubeCoord(HexGridType);
}
