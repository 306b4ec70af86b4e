namespace Tavu.TurnBasedGame.Map;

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
