namespace Tavu.Modules;

/// <summary>
/// Plays its actions one after another, or all at once, and its tracks beside them. Actions may add, remove, complete
/// and kill one another at any time, also while they are being updated.
/// </summary>
public partial class Sequence : ASequenceAction, ISequenceContainer
{
    private bool _isUpdating;

    public bool RunActionsInParallel { get; set; }

    public bool HasActions() => _actions.Count > 0 || _tracks.Count > 0;

    public override void Update(float parentDeltaTime)
    {
        if (!Active || IsPaused || IsCompleted || _isUpdating)
            return;
        var deltaTime = parentDeltaTime * LocalTimeScale;
        if (!IsPlaying)
        {
            if (ConsumeDelay(deltaTime))
                return;
            // What a derived sequence prepares may fail; what it holds plays all the same.
            if (!Try(static sequence => sequence.Play()) && !IsPlaying)
                base.Play();
            deltaTime = 0;
        }
        if (IsPlaying)
            UpdateParts(deltaTime);
    }

    public override void Pause()
    {
        base.Pause();
        using var parts = GetParts();
        foreach (var part in parts)
            if (part.IsPlaying || IsInFront(part))
                part.Try(static part => part.Pause());
    }

    /// <summary>Completes everything that is in it now. What callbacks add to it plays on.</summary>
    public override void Complete(bool withCallbacks = true)
    {
        SkipDelay();
        using (var parts = GetParts())
            foreach (var part in parts)
                if (Holds(part))
                    part.Call(static (part, withCallbacks) => part.Complete(withCallbacks), withCallbacks);
        Update(0);
    }

    public override void Kill(bool complete = false)
    {
        using (var parts = GetParts())
        {
            foreach (var part in parts)
            {
                if (!Holds(part))
                    continue;
                part.Try(static (part, complete) => part.Kill(complete), complete);
                Release(part);
            }
        }
        base.Kill(complete);
    }

    /// <summary>Skips what is to be seen now: the action that is playing and the tracks beside it.</summary>
    public void CompleteOnlyPlayingSequences()
    {
        if (!IsPlaying)
            return;
        var playing = _actions.Where(action => action.IsPlaying);
        var skipped = RunActionsInParallel ? playing.Reverse() : playing.Take(1);
        foreach (var part in skipped.Concat(_tracks.Values.Where(track => track.IsPlaying)).ToArray())
            if (Holds(part))
                part.Call(static (part, withCallbacks) => part.Complete(withCallbacks), true);
    }

    /// <summary>Takes along all that it holds.</summary>
    public override void Dispose()
    {
        base.Dispose();
        using var parts = GetParts();
        foreach (var part in parts)
            Release(part);
    }

    /// <summary>After a pause, all that was paused goes on. What is new starts in its own update.</summary>
    protected override void WhenPlaying()
    {
        using var parts = GetParts();
        foreach (var part in parts)
            if (part.IsPaused)
                part.Call(static (part, _) => part.Resume(), 0);
    }

    protected override void OnTimeScaleChanged()
    {
        using var parts = GetParts();
        foreach (var part in parts)
            part.SetParentTimeScale(TimeScale);
    }

    private void UpdateParts(float deltaTime)
    {
        _isUpdating = true;
        try
        {
            if (RunActionsInParallel)
                UpdateAll(deltaTime);
            else
                UpdateFirst(deltaTime);
            UpdateTracks(deltaTime);
        }
        finally
        {
            _isUpdating = false;
        }
        if (IsPlaying && Active && !HasActions())
            End();
    }

    /// <summary>Several short actions can end within one frame.</summary>
    private void UpdateFirst(float deltaTime)
    {
        while (IsPlaying && _actions.Count > 0)
        {
            var action = _actions[0];
            if (action.IsActive && !action.IsCompleted)
                Update(action, deltaTime);
            if (action.IsActive && !action.IsCompleted)
                return;
            Release(action);
        }
    }

    private void UpdateAll(float deltaTime)
    {
        for (_updateIndex = 0; IsPlaying && _updateIndex < _actions.Count; _updateIndex++)
        {
            var action = _actions[_updateIndex];
            if (action.IsActive && !action.IsCompleted)
                Update(action, deltaTime);
            if (!action.IsActive || action.IsCompleted)
                Release(action);
        }
        _updateIndex = -1;
    }

    private void UpdateTracks(float deltaTime)
    {
        if (_tracks.Count == 0)
            return;
        using var tracks = TempList<Sequence>.GetList(_tracks.Count);
        tracks.AddRange(_tracks.Values);
        foreach (var track in tracks)
            if (IsPlaying)
                Update(track, deltaTime);
        // Only now, since an action of one track may have added to another that was over.
        foreach (var track in tracks)
            if (track.IsCompleted)
                Release(track);
    }

    private static void Update(ASequenceAction part, float deltaTime) =>
        part.Call(static (part, deltaTime) => part.Update(deltaTime), deltaTime);
}
