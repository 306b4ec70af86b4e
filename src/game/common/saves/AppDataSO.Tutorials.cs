/*
 * Keeps the flags of finished tutorials as a list of marks, and apart from them a switch that
 * turns tutorials off without touching the marks.
 */
using Newtonsoft.Json;

namespace Levels;

/// <summary>Lessons that are over, and whether the player wants any.</summary>
public sealed partial class AppDataSO
{
    [JsonProperty("TutFlags")] private List<string> _completedTutorialFlags = [];
    [JsonProperty(nameof(DisabledTutorials))] private bool _disabledTutorials;

    public bool DisabledTutorials => _disabledTutorials;
    /// <summary>
    /// A new list at each call, so altering it leaves the save unchanged.
    /// </summary>
    public List<string> CompletedTutorialFlags => [.. _completedTutorialFlags];

    public bool IsTutorialFlagCompleted(string flag) => _completedTutorialFlags.Contains(flag);

    public void MarkTutorialFlagCompleted(string flag)
    {
        // Adds without looking for an earlier mark: after two calls with one flag, a single
        // ClearTutorialFlag still leaves it completed.
        _completedTutorialFlags.Add(flag);
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    /// <summary>Takes back one mark; a flag may have several.</summary>
    public void ClearTutorialFlag(string flag)
    {
        _completedTutorialFlags.Remove(flag);
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    public void ClearAllTutorialFlags()
    {
        _completedTutorialFlags.Clear();
        SetDirty(DirtyFlag.OnEndOfFrame);
    }

    public void ToggleTutorialsDisabledState() => Change(ref _disabledTutorials, !_disabledTutorials);
}
