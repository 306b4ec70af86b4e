/*
 * Draws a direction; System.Random excludes the upper bound, so 0 to 5 give N to NW.
 */
namespace Tavu.TurnBasedGame.Map;

public static class RandomHeading
{
    public static Direction Get(System.Random random) => (Direction)random.Next(0, 6);
    public static Direction Get(IRandom random) => (Direction)random.NextInt(0, 6);
}
