namespace Tavu.TurnBasedGame.Map;

/// <summary>Column and row of a cell. North is towards larger rows.</summary>
public record struct Position2D
{
    [Authored] public int x;
    [Authored] public int y;

    public Position2D(int x, int y)
    {
        this.x = x;
        this.y = y;
    }

    public Position2D(Int2 position) : this(position.X, position.Y) { }

    public int this[int index]
    {
        readonly get => index switch { 0 => x, 1 => y, _ => throw new IndexOutOfRangeException() };
        set
        {
            if (index == 0)
                x = value;
            else if (index == 1)
                y = value;
            else
                throw new IndexOutOfRangeException();
        }
    }

    public readonly CubeCoordinates ToCubeCoord(HexGridType hexGridType) => CubeCoordinates.FromOffsetCoords(x, y, hexGridType);

    public static Position2D operator +(Position2D a, Position2D b) => new(a.x + b.x, a.y + b.y);
    public static Position2D operator -(Position2D a, Position2D b) => new(a.x - b.x, a.y - b.y);
    public static implicit operator Int2(Position2D p) => new(p.x, p.y);
    public static implicit operator Vector2(Position2D p) => new(p.x, p.y);

    /// <summary>Tells all cells of a map apart: searches over large maps look up millions of them.</summary>
    public override readonly int GetHashCode() => unchecked(x * 65537 + y);
    public override readonly string ToString() => $"({x}, {y})";
}

/// <summary>How columns and rows of hexagons are shifted. The game uses the column layouts; the row layouts have no coordinates.</summary>
public enum HexGridType { even_q, odd_q, even_r, odd_r }
