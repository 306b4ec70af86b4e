/*
 * Draws in three passes: the outline is flattened into straight edges, each edge lowers the
 * squared distances of the texels around it, and each row then takes the root, adds the sign and
 * stores a byte. The distances carry no side, so inside and outside are told apart by counting the
 * edges crossed from the left: odd is inside. This needs closed contours that do not overlap,
 * since an overlap would count as a hole; Font.Outline simplifies its glyph paths accordingly.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;

namespace Engine.Ui;

/// <summary>Turns outlines into pictures whose values are the distance to the nearest edge: they stay sharp at any size.</summary>
internal static class DistanceField
{
    /// <summary>Texels on both sides of the edge over which the distance is known.</summary>
    public const int Spread = 8;

    private const int CurveSteps = 5;

    /// <summary>Writes 128 on the outline, more inside, row 0 at the top; the outline's origin lies at <paramref name="origin"/>.</summary>
    public static void Draw(SKPath outline, Vector2 origin, int width, int height, Span<byte> into)
    {
        var edges = CollectEdges(outline, origin);
        Span<float> nearest = new float[width * height];
        // Distances start at their limit, 8 * 8 = 64, so texels that no edge comes near end as
        // exactly 0 or 255.
        nearest.Fill(Spread * Spread);
        foreach (var (from, to) in edges)
            Measure(from, to, width, height, nearest);
        var crossings = new List<float>();
        for (var y = 0; y < height; y++)
            WriteRow(y, edges, crossings, nearest.Slice(y * width, width), into.Slice(y * width, width));
    }

    private static List<(Vector2 From, Vector2 To)> CollectEdges(SKPath outline, Vector2 origin)
    {
        var edges = new List<(Vector2, Vector2)>();
        // True closes open contours with a line; a gap would upset the crossing count for the rest
        // of a row.
        using var steps = outline.CreateIterator(true);
        Span<SKPoint> p = stackalloc SKPoint[4];
        for (var verb = steps.Next(p); verb != SKPathVerb.Done; verb = steps.Next(p))
        {
            // Copied out of the span because lambdas cannot capture one. A verb fills only the
            // points it needs, and its case reads no others.
            Vector2 a = At(p[0]), b = At(p[1]), c = At(p[2]), d = At(p[3]);
            switch (verb)
            {
                case SKPathVerb.Line:
                    edges.Add((a, b));
                    break;
                case SKPathVerb.Quad or SKPathVerb.Conic:
                    AddCurve(edges, a, t => (1 - t) * (1 - t) * a + 2 * t * (1 - t) * b + t * t * c);
                    break;
                case SKPathVerb.Cubic:
                    AddCurve(edges, a, t => (1 - t) * (1 - t) * (1 - t) * a + 3 * t * (1 - t) * (1 - t) * b + 3 * t * t * (1 - t) * c + t * t * t * d);
                    break;
            }
        }
        return edges;

        Vector2 At(SKPoint point) => new Vector2(point.X, point.Y) + origin;
    }

    private static void AddCurve(List<(Vector2, Vector2)> edges, Vector2 from, Func<float, Vector2> curve)
    {
        for (var i = 1; i <= CurveSteps; i++)
        {
            // The last step has a share of exactly 1 and so hits the curve's end point, where the
            // next edge starts without a gap.
            var to = curve(i / (float)CurveSteps);
            edges.Add((from, to));
            from = to;
        }
    }

    /// <summary>Brings the squared distances around one edge up to date.</summary>
    private static void Measure(Vector2 from, Vector2 to, int width, int height, Span<float> nearest)
    {
        // Texels further than Spread from the edge could not get below the starting value, so the
        // loops skip them.
        var min = Vector2.Min(from, to) - new Vector2(Spread);
        var max = Vector2.Max(from, to) + new Vector2(Spread);
        int left = Math.Max(0, (int)min.X), right = Math.Min(width, (int)max.X + 1);
        // Plain numbers: this is the one costly loop of a new text.
        float alongX = to.X - from.X, alongY = to.Y - from.Y, perLength = 1 / Math.Max(alongX * alongX + alongY * alongY, 1e-9f);
        for (var y = Math.Max(0, (int)min.Y); y < Math.Min(height, (int)max.Y + 1); y++)
        {
            var row = nearest.Slice(y * width, width);
            var pointY = y + 0.5f - from.Y;
            for (var x = left; x < right; x++)
            {
                var pointX = x + 0.5f - from.X;
                var share = (pointX * alongX + pointY * alongY) * perLength;
                // Past either end the end point counts. For an edge from (0, 0) to (10, 0) and a
                // texel centre at (12.5, 0.5), the share 1.25 becomes 1 and the squared distance
                // is 2.5² + 0.5² = 6.5.
                share = share < 0 ? 0 : share > 1 ? 1 : share;
                float awayX = pointX - share * alongX, awayY = pointY - share * alongY;
                var distance = awayX * awayX + awayY * awayY;
                if (distance < row[x])
                    row[x] = distance;
            }
        }
    }

    private static void WriteRow(int y, List<(Vector2 From, Vector2 To)> edges, List<float> crossings, Span<float> nearest, Span<byte> into)
    {
        var line = y + 0.5f;
        crossings.Clear();
        // An end exactly on the line belongs to one side only, so a contour passing through a
        // corner is counted once, and level edges never reach the division.
        foreach (var (from, to) in edges)
            if (from.Y <= line != to.Y <= line)
                crossings.Add(from.X + (line - from.Y) * (to.X - from.X) / (to.Y - from.Y));
        crossings.Sort();
        var passed = 0;
        for (var x = 0; x < into.Length; x++)
        {
            // Moves only forward, hence the sorting. With crossings at 2.2 and 6.8, texels 2 to 6
            // are inside.
            while (passed < crossings.Count && crossings[passed] < x + 0.5f)
                passed++;
            var distance = MathF.Sqrt(nearest[x]) * (passed % 2 == 1 ? 1 : -1);
            // Four texels inside gives 127.5 + 63.75, stored as 191; four outside gives 63.
            into[x] = (byte)Math.Clamp(127.5f + distance / Spread * 127.5f, 0, 255);
        }
    }
}
