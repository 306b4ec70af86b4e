namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

internal static class ManualEntries
{
    /// <summary>
    /// The entries of a hand-made map from the last to the first, without those that lie beyond the map or share
    /// their cell with a later one.
    /// </summary>
    public static IEnumerable<T> Fitting<T>(IReadOnlyList<T> entries, Size size, Func<T, Position2D> placeOf, string kind, string other)
    {
        var taken = new HashSet<Position2D>();
        for (var i = entries.Count - 1; i >= 0; i--)
        {
            if (!size.Contains(placeOf(entries[i])))
                Debug.LogError($"{kind} removed because on invalid position {entries[i]}");
            else if (!taken.Add(placeOf(entries[i])))
                Debug.LogError($"{kind} removed because there is another {other} on the same cell {entries[i]}");
            else
                yield return entries[i];
        }
    }
}
