using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>A line of a content file, for messages.</summary>
public readonly record struct ContentPlace(string File, int Line)
{
    public override string ToString() => $"{File}:{Line}";
}

/// <summary>A mistake in a content file: where it stands, and what was expected there.</summary>
public readonly record struct ContentProblem(ContentPlace Place, string Message)
{
    public override string ToString() => $"{Place}: {Message}";
}

/// <summary>Thrown where a mistake is found; whoever reads the member around it reports it and goes on.</summary>
internal sealed class ContentError(ContentPlace place, string message) : Exception(message)
{
    public ContentPlace Place => place;
}

internal static class Spelling
{
    /// <summary>", did you mean 'x'?" when one of the names is close to the one written, else nothing.</summary>
    public static string Hint(string written, IEnumerable<string> names)
    {
        var best = "";
        var fewest = written.Length < 4 ? Math.Min(2, written.Length) : Math.Max(2, written.Length / 3) + 1;
        foreach (var name in names)
        {
            var changes = Changes(written, name, fewest);
            if (changes < fewest)
                (best, fewest) = (name, changes);
        }
        return best == "" ? "" : $", did you mean '{best}'?";
    }

    /// <summary>How many letters must be put in, taken out or changed; counting stops at the limit.</summary>
    private static int Changes(string a, string b, int limit)
    {
        if (Math.Abs(a.Length - b.Length) >= limit)
            return limit;
        var row = new int[b.Length + 1];
        for (var j = 0; j <= b.Length; j++)
            row[j] = j;
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var same = char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]);
                var changed = Math.Min(diagonal + (same ? 0 : 1), Math.Min(row[j], row[j - 1]) + 1);
                (diagonal, row[j]) = (row[j], changed);
            }
        }
        return row[b.Length];
    }
}
