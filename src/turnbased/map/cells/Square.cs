/*
 * Measures distance and finds neighbours on a square grid where a step goes along one axis only,
 * so a way of (3, -2) takes 5 steps.
 */
namespace Tavu.TurnBasedGame.Map;

/// <summary>A cell with four sides, for maps on squares.</summary>
public abstract class Square : ABaseCell
{
    private static readonly Position2D[] _directions = [new(1, 0), new(-1, 0), new(0, 1), new(0, -1)];

    /// <summary>
    /// Null until the first search. Missing cells are left out, so it may hold fewer than four and
    /// an index does not tell the direction.
    /// </summary>
    private List<ABaseCell>? _neighbours;

    public override int GetCellDistance(ABaseCell? cell)
    {
        var way = cell!.OffsetCoord - OffsetCoord;
        return Math.Abs(way.x) + Math.Abs(way.y);
    }

    public override bool TryGetCellDistance(ABaseCell? cell, out int distance)
    {
        distance = GetCellDistance(cell);
        return true;
    }

    /// <summary>Searches once and keeps what it found.</summary>
    public override IReadOnlyList<ABaseCell?> FindNeighbours(IReadOnlyList<ABaseCell> cells) =>
        _neighbours ??= [.. _directions.Select(step => cells.FirstOrDefault(cell => cell.OffsetCoord == OffsetCoord + step)).OfType<ABaseCell>()];
}
