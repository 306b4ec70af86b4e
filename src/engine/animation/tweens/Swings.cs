using System;
using System.Numerics;

namespace Engine.Animation;

/// <summary>A way out and back through a row of turning points: the form of punches and shakes.</summary>
internal sealed class Swings
{
    private readonly Vector3[] _points;
    private readonly bool _snaps;

    private Swings(int count, bool snaps)
    {
        _points = new Vector3[Math.Max(2, count) + 1];
        _snaps = snaps;
    }

    /// <summary>Along one line, weaker each time.</summary>
    public static Swings Punch(Vector3 punch, int vibrato, float elasticity)
    {
        var swings = new Swings(vibrato, false);
        for (var i = 1; i < swings._points.Length - 1; i++)
            swings._points[i] = punch * swings.Fading(i) * (i % 2 == 1 ? 1 : -elasticity);
        return swings;
    }

    /// <summary>To and fro; the randomness is the angle by which a swing may miss the line of the one before.</summary>
    public static Swings Shake(Vector3 strength, int vibrato, float randomness, bool snapping, bool fadeOut, Random random)
    {
        var swings = new Swings(vibrato, snapping);
        var angle = random.NextSingle() * 360;
        for (var i = 1; i < swings._points.Length - 1; i++)
        {
            var (y, x) = MathF.SinCos(angle * MathF.PI / 180);
            var z = (i % 2 == 1 ? 1 : -1) * random.NextSingle();
            swings._points[i] = strength * new Vector3(x, y, z) * (fadeOut ? swings.Fading(i) : 1);
            angle += 180 + (random.NextSingle() * 2 - 1) * randomness;
        }
        return swings;
    }

    public Vector3 At(float share)
    {
        var way = Math.Clamp(share, 0, 1) * (_points.Length - 1);
        var i = Math.Min((int)way, _points.Length - 2);
        var t = way - i;
        var point = Vector3.Lerp(_points[i], _points[i + 1], t * t * (3 - 2 * t));
        return _snaps ? new(MathF.Round(point.X), MathF.Round(point.Y), MathF.Round(point.Z)) : point;
    }

    /// <summary>The first swing has full strength, the last before the end the least.</summary>
    private float Fading(int i) => (_points.Length - 1f - i) / (_points.Length - 2f);
}
