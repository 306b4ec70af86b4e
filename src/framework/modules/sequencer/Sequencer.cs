/*
 * Passes the container calls on to one main sequence and keeps a list of immediate actions that
 * play beside it. Update advances the main sequence first, then walks the immediate actions from
 * last to first at the same pace. Those that are over leave through EndImmediate, which removes
 * and disposes them. Update and Remove share _updateIndex, so a callback may remove actions during
 * the pass.
 */
using Engine.Hosting;

namespace Tavu.Modules;

/// <summary>Advances one main sequence, and single actions beside it, once per frame while it is a registered service.</summary>
public class Sequencer : ISequencer, IUpdateHandler
{
    private readonly List<ISequenceAction> _immediateActions = [];

    // The place of the pass over them. It moves along when one before it goes.
    private int _updateIndex = -1;

    public Sequence MainSequence { get; } = new();

    /// <summary>
    /// Also true while paused, or before the first update, as long as the main sequence holds
    /// something. Immediate actions do not count.
    /// </summary>
    public bool IsPlaying => !IsCompleted && (MainSequence.IsPlaying || MainSequence.HasActions());
    public bool IsPaused => MainSequence.IsPaused;

    /// <summary>Nothing is left to play, or it is disposed and plays nothing more.</summary>
    public bool IsCompleted => MainSequence.IsCompleted || !MainSequence.IsActive;
    public float TimeScale { get => MainSequence.LocalTimeScale; set => MainSequence.LocalTimeScale = value; }

    public void Append(ASequenceAction sequenceAction, string? track = null) => MainSequence.Append(sequenceAction, track);
    public void Append(IReadOnlyList<ASequenceAction> actions, string? track = null) => MainSequence.Append(actions, track);

    public void Prepend(ASequenceAction sequenceAction, string? track = null, bool afterPlayingAction = false) =>
        MainSequence.Prepend(sequenceAction, track, afterPlayingAction);

    public void Prepend(IReadOnlyList<ASequenceAction> actions, string? track = null, bool afterPlayingAction = false) =>
        MainSequence.Prepend(actions, track, afterPlayingAction);

    public bool ContainsTrackSequence(string track) => MainSequence.ContainsTrackSequence(track);
    public Sequence? GetTrackSequence(string track) => MainSequence.GetTrackSequence(track);
    public ASequenceAction? GetSequenceAction(int ID, bool recursive = false) => MainSequence.GetSequenceAction(ID, recursive);
    public ASequenceAction? GetSequenceAction(string? stringID, bool recursive = false) => MainSequence.GetSequenceAction(stringID, recursive);
    public ASequenceAction? GetSequenceAction(object? objectID, bool recursive = false) => MainSequence.GetSequenceAction(objectID, recursive);

    public void AddSingleImmediate(ISequenceAction action)
    {
        // An action added during the pass lands behind its place and waits for the next frame.
        // Once the main sequence is disposed, it is ended at once instead.
        _immediateActions.Add(action);
        if (!MainSequence.IsActive)
            EndImmediate(action);
    }

    /// <summary>
    /// Takes the action out without disposing it; one that is not in the list is ignored.
    /// </summary>
    public void RemoveSingleImmediate(ISequenceAction action) => Remove(action);

    public void Pause(bool pause)
    {
        if (pause == IsPaused)
            return;
        if (pause)
            MainSequence.Pause();
        else
            MainSequence.Resume();
        // Callbacks may remove several actions at once, so the index is checked against the count
        // again before each use.
        for (var i = _immediateActions.Count - 1; i >= 0; i--)
            if (i < _immediateActions.Count && !_immediateActions[i].IsCompleted)
                Pause(_immediateActions[i], pause);
    }

    public void Update()
    {
        MainSequence.Update(Clock.Delta);
        // Asked after the main update, so a pause made during it holds back the immediate actions
        // in the same frame.
        if (IsPaused)
            return;
        for (_updateIndex = _immediateActions.Count - 1; _updateIndex >= 0; _updateIndex--)
        {
            var action = _immediateActions[_updateIndex];
            if (!action.IsActive)
            {
                EndImmediate(action);
                return;
            }
            if (!action.IsCompleted)
                Update(action, Clock.Delta * TimeScale);
            if (action.IsCompleted)
                EndImmediate(action);
        }
    }

    /// <summary>Nothing that it plays goes on, and nothing of it is heard of any more.</summary>
    public void Dispose()
    {
        // Goes first, so an immediate action that a callback adds during the loop below is ended
        // by AddSingleImmediate, though the copy does not contain it.
        MainSequence.Dispose();
        foreach (var action in _immediateActions.ToArray())
            EndImmediate(action);
    }

    private static void Pause(ISequenceAction action, bool pause)
    {
        if (pause)
            Guard.Tell(action, static action => action.Pause());
        else if (action is ASequenceAction own)
            own.Call(static (own, _) => own.Resume(), 0);
        else
            Guard.Tell(action, static action => action.Play());
    }

    private static void Update(ISequenceAction action, float deltaTime)
    {
        // A failure inside Call is logged and ends the action, so the pass can then remove it.
        if (action is ASequenceAction own)
            own.Call(static (own, deltaTime) => own.Update(deltaTime), deltaTime);
        else
            action.Update(deltaTime);
    }

    private void EndImmediate(ISequenceAction action)
    {
        // Removed before Dispose, so callbacks no longer find it in the list.
        Remove(action);
        Guard.Tell(action, static action => action.Dispose());
    }

    private void Remove(ISequenceAction action)
    {
        var index = _immediateActions.IndexOf(action);
        if (index < 0)
            return;
        _immediateActions.RemoveAt(index);
        // The pass runs downwards: at 2, removing index 0 gives 1, and the loop's step then
        // reaches 0, where the former 1 stands. Removing the current action needs no shift.
        if (index < _updateIndex)
            _updateIndex--;
    }
}
