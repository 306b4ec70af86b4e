/*
 * Keeps a list of callers and shows the overlay while that list is not empty; a caller counts
 * once, however often it is added, so a single Remove lets it go.
 */
namespace UI.Menu;

/// <summary>Those who hold an overlay open. It stands until the last one lets go.</summary>
internal sealed class LoadingHolders(SceneObject? overlay, string name)
{
    private readonly List<object> _callers = [];

    public bool IsHeld => _callers.Count > 0;

    public void Add(object caller)
    {
        if (_callers.Contains(caller))
        {
            Debug.LogError($"Warning: Show{name}() called multiple times by {caller} before calling Hide{name}! Ignoring...");
            return;
        }
        _callers.Add(caller);
        overlay?.SetActive(true);
    }

    public void Remove(object caller)
    {
        if (!_callers.Remove(caller))
        {
            Debug.LogWarning($"Warning: Hide{name}() called by {caller} either multiple times, or without first calling Show{name}()! Ignoring...");
            return;
        }
        // With two holders, the first Remove leaves a count of 1 and the overlay on; the second
        // turns it off.
        overlay?.SetActive(_callers.Count > 0);
    }
}
