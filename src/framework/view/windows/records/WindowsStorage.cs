/*
 * Groups loaded windows in one list per definition, so that they can be found by definition and
 * state. A list is made for the first window of a definition and dropped with its last. Since the
 * definition is the key, it must be set before a record is added and still be set when it is
 * removed.
 */
namespace Tavu.View.Window.DataStructures;

/// <summary>All loaded windows, open or waiting, by their definition.</summary>
public sealed class WindowsStorage
{
    private readonly Dictionary<WindowDefinition, List<WindowDetail>> _windows = new(10);

    public void AddWindowDetail(WindowDetail windowDetail)
    {
        if (!_windows.TryGetValue(windowDetail.WindowDefinition!, out var windows))
            _windows[windowDetail.WindowDefinition!] = windows = [];
        // Adding a window twice changes nothing. The comparison is by id, so the record has to be
        // loaded first.
        if (!windows.Exists(known => known.UniqueID == windowDetail.UniqueID))
            windows.Add(windowDetail);
    }

    public void RemoveWindowDetail(WindowDetail windowDetail)
    {
        if (_windows.TryGetValue(windowDetail.WindowDefinition!, out var windows) && windows.Remove(windowDetail) && windows.Count == 0)
            _windows.Remove(windowDetail.WindowDefinition!);
    }

    /// <summary>
    /// Of several matches the one added first is returned; without a match it is null.
    /// </summary>
    public WindowDetail? GetWindowDetail(WindowDefinition windowDefinition, WindowDetail.WindowState state) =>
        _windows.GetValueOrDefault(windowDefinition)?.Find(window => window.State == state);

    /// <summary>A window that waits to be opened again.</summary>
    internal WindowDetail? GetFreeWindow(WindowDefinition windowDefinition) =>
        _windows.GetValueOrDefault(windowDefinition)?.Find(window => window.State == WindowDetail.WindowState.Pooled && !window.IsInUse);

    public void RunOnAllWindowDetails(Action<WindowDetail>? action)
    {
        if (action == null)
            return;
        // The copy lets the action add or remove windows during the loop. A window removed
        // meanwhile is still visited, and one added is not.
        foreach (var window in _windows.Values.SelectMany(windows => windows).ToArray())
            action(window);
    }

    public void Clear() => _windows.Clear();
}
