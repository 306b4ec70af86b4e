/*
 * Writes a cube vector as step counts along at most two neighbouring directions. The signs of the
 * axes pick the pair, and Steps formats the counts.
 */
namespace Tavu.TurnBasedGame.Map;

public partial record struct CubeCoordinates
{
    /// <summary>The way as steps in two directions, for logs: "N:1,NE:2".</summary>
    public readonly string PrintAsDirections(HexGridType hexGridType)
    {
        if (hexGridType is HexGridType.even_r or HexGridType.odd_r)
            throw new NotImplementedException($"{hexGridType} has no directions");
        if (hexGridType is not (HexGridType.even_q or HexGridType.odd_q))
            throw new ArgumentOutOfRangeException(nameof(hexGridType), hexGridType, null);

        // Within a sector the axis values are the counts themselves: (1, -3, 2) has y alone
        // negative, so N takes z = 2 and NE takes x = 1, "N:2,NE:1".
        return (x >= 0, y >= 0, z >= 0) switch
        {
            (true, true, true) => "O",
            (true, false, true) => Steps(("N", z), ("NE", x)),
            (true, true, false) => Steps(("S", y), ("SE", x)),
            (true, false, false) => Steps(("NE", -y), ("SE", -z)),
            (false, _, false) => Steps(("S", -z), ("SW", -x)),
            (false, true, true) => Steps(("NW", z), ("SW", y)),
            (false, false, true) => Steps(("N", -y), ("NW", -x)),
        };
    }

    /// <summary>
    /// Zero counts are left out: (0, -2, 2) gives "N:2" without an NE part.
    /// </summary>
    private static string Steps(params (string Name, int Count)[] steps) =>
        string.Join(",", steps.Where(step => step.Count > 0).Select(step => $"{step.Name}:{step.Count}"));
}
