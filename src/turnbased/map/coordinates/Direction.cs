namespace Tavu.TurnBasedGame.Map;

/// <summary>The way to a neighbouring cell, clockwise from the north.</summary>
public enum Direction : sbyte { Undefined = -1, N, NE, SE, S, SW, NW }

/// <summary>Turns on the spot, and the directions of the world that belong to those of the map.</summary>
public static class HeadingExtensions
{
    private const float Tan30 = 0.57735026f;

    public static Direction TurnClockwise(this Direction d) => d.TurnClockwiseXTimes(1);
    public static Direction TurnAntiClockwise(this Direction d) => d.TurnAntiClockwiseXTimes(1);
    public static Direction TurnClockwiseXTimes(this Direction d, int n) => (Direction)(((int)d + n) % 6);
    public static Direction TurnAntiClockwiseXTimes(this Direction d, int n) => (Direction)(((int)d - n + 6) % 6);
    public static Direction Opposite(this Direction d) => d.TurnClockwiseXTimes(3);

    public static Quaternion ToQuaternion(this Direction d) => Maths.Euler(0, (int)d * 60, 0);
    public static Quaternion ToQuaternion(this Direction d, Vector3 initialEulerAngles) => Maths.Euler(initialEulerAngles.WithAddY((int)d * 60));

    /// <summary>Turns about the object's own upright axis.</summary>
    public static Quaternion ToQuaternion(this Direction d, Quaternion initialRotation) =>
        d == Direction.N ? initialRotation : initialRotation * d.ToQuaternion();

    /// <summary>The direction nearest to a vector of the world; on the border between two it is the earlier one, clockwise from the north.</summary>
    public static Direction GetClosestHeading(this Vector3 vector)
    {
        // A border lies every 60 degrees from 30 on. Comparing slopes gives the same answer on every machine, an angle might not.
        var (east, north) = (vector.X, vector.Z);
        if (east >= 0)
        {
            return east <= north * Tan30 ? Direction.N
                : north >= 0 ? Direction.NE
                : east >= -north * Tan30 ? Direction.SE
                : Direction.S;
        }
        return -east <= -north * Tan30 ? Direction.S
            : north <= 0 ? Direction.SW
            : -east >= north * Tan30 ? Direction.NW
            : Direction.N;
    }
}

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

public static class RandomHeading
{
    public static Direction Get(System.Random random) => (Direction)random.Next(0, 6);
    public static Direction Get(IRandom random) => (Direction)random.NextInt(0, 6);
}
