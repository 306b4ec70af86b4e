/*
 * Holds four distances and reads them from text; Min and Total offer them as vectors, which
 * layouts and lists index by axis.
 */
using System;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Distances from the four sides, written in this order; one number counts for all, two for the sides and for below and above.</summary>
public readonly record struct Padding(float Left, float Bottom, float Right, float Top) : IParsable<Padding>
{
    public static Padding Parse(string s, IFormatProvider? provider = null) =>
        TryParse(s, provider, out var padding) ? padding : throw new FormatException($"'{s}' are no one, two or four distances.");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Padding result)
    {
        result = default;
        // Null is read as empty text and fails at the length check below; repeated spaces yield no
        // parts.
        var parts = (s ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        if (numbers.Length is not (1 or 2 or 4))
            return false;
        // The remainder repeats short input: "4 8" picks indexes 0, 1, 0, 1 and gives Left 4,
        // Bottom 8, Right 4, Top 8.
        result = new Padding(numbers[0], numbers[1 % numbers.Length], numbers[2 % numbers.Length], numbers[3 % numbers.Length]);
        return true;
    }

    internal Vector2 Min => new(Left, Bottom);
    internal Vector2 Total => new(Left + Right, Bottom + Top);
}
