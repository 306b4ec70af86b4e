/*
 * Holds a width and height with value equality, a bounds test for cell positions and short JSON
 * names for storage.
 */
using Newtonsoft.Json;

namespace Tavu.DataStructures;

/// <summary>Columns and rows of a map or picture.</summary>
[JsonObject(MemberSerialization.OptIn)]
public struct Size(int width, int height) : IEquatable<Size>
{
    [Authored, JsonProperty("W")] public int Width = width;
    [Authored, JsonProperty("H")] public int Height = height;

    public readonly int Length => Width * Height;

    /// <summary>
    /// The upper bounds are exclusive: a size of 4 by 3 contains (3, 2) but not (4, 2), and a size
    /// of zero contains nothing.
    /// </summary>
    public readonly bool Contains(int x, int y) => x >= 0 && x < Width && y >= 0 && y < Height;
    public readonly bool Contains(Int2 position) => Contains(position.X, position.Y);

    public readonly bool Equals(Size other) => Width == other.Width && Height == other.Height;
    public override readonly bool Equals(object? obj) => obj is Size other && Equals(other);
    /// <summary>
    /// Swapped sides share a hash, as 3 by 5 and 5 by 3 both give 6; Equals tells them apart.
    /// </summary>
    public override readonly int GetHashCode() => Width ^ Height;
    public static bool operator ==(Size left, Size right) => left.Equals(right);
    public static bool operator !=(Size left, Size right) => !left.Equals(right);

    public override readonly string ToString() => $"({Width}, {Height})";
}
