/*
 * Keeps one blend function per value type in a table, from which Of picks by type argument; a type
 * without an entry throws.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Animation;

/// <summary>For each kind of value a way to blend two of them; shares outside 0 and 1 go on beyond.</summary>
internal static class Blends
{
    /// <summary>
    /// Each function must take and return exactly its key's type, or the cast in Of fails. Integers
    /// blend as doubles, so b - a cannot overflow; halves round to even, so 0 to 5 at 0.5 gives 2.
    /// </summary>
    private static readonly Dictionary<Type, Delegate> _all = new()
    {
        [typeof(int)] = (int a, int b, float t) => (int)Math.Round(a + ((double)b - a) * t),
        [typeof(float)] = (float a, float b, float t) => a + (b - a) * t,
        [typeof(double)] = (double a, double b, float t) => a + (b - a) * t,
        [typeof(Vector2)] = (Vector2 a, Vector2 b, float t) => a + (b - a) * t,
        [typeof(Vector3)] = (Vector3 a, Vector3 b, float t) => a + (b - a) * t,
        [typeof(Vector4)] = (Vector4 a, Vector4 b, float t) => a + (b - a) * t,
        [typeof(Quaternion)] = Turn,
        [typeof(Color)] = (Color a, Color b, float t) => new Color(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t),
        [typeof(Rect)] = (Rect a, Rect b, float t) => new Rect(a.Min + (b.Min - a.Min) * t, a.Size + (b.Size - a.Size) * t),
    };

    public static Func<T, T, float, T> Of<T>() => _all.TryGetValue(typeof(T), out var blend)
        ? (Func<T, T, float, T>)blend
        : throw new NotSupportedException($"Tweens cannot blend values of type {typeof(T).Name}.");

    /// <summary>
    /// Slerp takes the shorter way round: from 0 to 270 degrees it turns 90 backwards.
    /// </summary>
    private static Quaternion Turn(Quaternion a, Quaternion b, float t) =>
        Quaternion.Normalize(Quaternion.Slerp(Maths.OrNoTurn(a), Maths.OrNoTurn(b), t));
}
