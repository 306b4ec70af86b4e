namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>Cuts a map into large regions by straight lines near its middle.</summary>
/// <param name="skew">How far the lines lean, in cells per cell.</param>
public readonly struct BiomeRegions(Size size, int count, float skew)
{
    private readonly int _middleX = size.Width / 2;
    private readonly int _middleY = size.Height / 2;

    public int Count => count;

    public static int CountFor(int cells) => cells switch
    {
        <= 160 => 2,
        <= 320 => 3,
        _ => 4,
    };

    public int RegionAt(int x, int y) => (count, size.Width > size.Height) switch
    {
        (2, true) => x < _middleX + Lean(y - _middleY) ? 0 : 1,
        (2, false) => y < _middleY + Lean(x - _middleX) ? 0 : 1,
        (3, true) => OfThree(x, y, Third(size.Width) + Lean(y - _middleY), _middleY),
        (3, false) => OfThree(y, x, Third(size.Height) + Lean(x - Third(size.Height)), _middleX),
        _ => OfFour(x, y),
    };

    /// <summary>The first third lies across the map, the rest is divided lengthwise.</summary>
    private int OfThree(int along, int across, int firstBorder, int middle) =>
        along < firstBorder ? 0 : across < middle + Lean(middle - along + firstBorder) ? 1 : 2;

    private int OfFour(int x, int y) =>
        (x < _middleX + Lean(y - _middleX) ? 0 : 2) + (y < _middleY + Lean(_middleY - x) ? 0 : 1);

    private int Lean(int distance) => Maths.Round(skew * distance);
    private static int Third(int length) => Maths.Ceil(length / 3f);
}
