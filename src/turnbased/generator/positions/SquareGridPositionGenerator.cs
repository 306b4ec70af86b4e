/*
 * Turns a running index into column and row; MoveNext must succeed once before Current means
 * anything.
 */
namespace Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

/// <summary>Every cell of a rectangle, row by row.</summary>
public sealed class SquareGridPositionGenerator(Size size) : IGridPositionGenerator
{
    private int _iteratorIndex;

    public Size Size { get; } = size;
    public Position2D Current { get; private set; }

    public void Reset() => _iteratorIndex = 0;

    public bool MoveNext()
    {
        if (_iteratorIndex >= Size.Length)
            return false;
        // With a width of 5, index 7 gives column 2 in row 1.
        Current = new Position2D(_iteratorIndex % Size.Width, _iteratorIndex / Size.Width);
        _iteratorIndex++;
        return true;
    }
}
