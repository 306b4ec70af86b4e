namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// Marks for searches over the map. A search begins with a new number and leaves it on each cell that it visits, so nothing
/// has to be cleared. Only one search may run at a time.
/// </summary>
public abstract partial class ABaseCell
{
    /// <summary>The numbers are used up: the marks of all cells must be reset.</summary>
    public static event Action? OnSearchVersionOverflow;

    public static byte CurrentSearchVersion { get; private set; }

    public byte SearchVersion { get; private set; }
    public bool IsSearched => SearchVersion == CurrentSearchVersion;

    /// <summary>Begins a search.</summary>
    public static byte IncrementCurrentSearchVersions()
    {
        CurrentSearchVersion++;
        if (CurrentSearchVersion == 0)
            OnSearchVersionOverflow?.Invoke();
        return CurrentSearchVersion;
    }

    public void MarkSearched() => SearchVersion = CurrentSearchVersion;

    public static void ResetSearchVersions(IReadOnlyList<ABaseCell>? cells)
    {
        if (cells == null)
            return;
        CurrentSearchVersion = 1;
        foreach (var cell in cells)
            cell.SearchVersion = 0;
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        CurrentSearchVersion = 0;
        OnSearchVersionOverflow = null;
    }
}
