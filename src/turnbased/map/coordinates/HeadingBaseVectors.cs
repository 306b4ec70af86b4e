namespace Tavu.TurnBasedGame.Map;

public static class HeadingBaseVectors
{
    private static readonly Vector2[] Vectors =
        [new(0, 1), new(0.8660254f, 0.5f), new(0.8660254f, -0.5f), new(0, -1), new(-0.8660254f, -0.50000006f), new(-0.8660254f, 0.50000006f)];

    /// <summary>The direction on the map's plane, x to the east and y to the north. Undefined counts as north.</summary>
    public static Vector2 ToBaseVector(this Direction direction) => direction switch
    {
        Direction.Undefined => Vectors[0],
        >= Direction.N and <= Direction.NW => Vectors[(int)direction],
        _ => throw new ArgumentOutOfRangeException(nameof(direction), direction, null),
    };
}
