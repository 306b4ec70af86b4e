/*
 * Keeps a sequence's ordered list and named tracks consistent, even when callbacks change them in
 * the middle of an update. Append and Prepend first ask Takes, then follow the track path one name
 * at a time, adding missing tracks, until Insert puts the actions into the list where the path
 * ends. Parts are linked by Attach and unlinked by TakeOut; Release also disposes them. Insert and
 * TakeOut correct _updateIndex, which the parallel update pass shares with them.
 */
namespace Tavu.Modules;

/// <summary>What a sequence holds: its list of actions and its named tracks.</summary>
public partial class Sequence
{
    public const char Separator = '.';

    private readonly List<ASequenceAction> _actions = [];
    private readonly OrderedDictionary<string, Sequence> _tracks = [];

    // The place of a pass over actions that play side by side. It moves along when the list changes before it.
    private int _updateIndex = -1;

    public IReadOnlyList<ASequenceAction> Actions => _actions;

    public static Sequence GetSequence() => new();

    public virtual void Append(ASequenceAction sequenceAction, string? track = null) => Append([sequenceAction], track);

    public virtual void Append(IReadOnlyList<ASequenceAction> actions, string? track = null)
    {
        if (!Takes(actions))
            return;
        // An empty path means this sequence's own list. "a.b" goes to track a with rest "b", then
        // to its track b with rest "", where the actions are added.
        if (string.IsNullOrEmpty(track))
            Insert(_actions.Count, actions);
        else
            GetOrAddTrack(track, out var rest).Append(actions, rest);
    }

    public virtual void Prepend(ASequenceAction sequenceAction, string? track = null, bool afterPlayingAction = false) =>
        Prepend([sequenceAction], track, afterPlayingAction);

    public virtual void Prepend(IReadOnlyList<ASequenceAction> actions, string? track = null, bool afterPlayingAction = false)
    {
        if (!Takes(actions))
            return;
        // Index 1 puts them right behind a first action that is playing, without interrupting it.
        // If that one has not started or is paused, they go before it at 0.
        if (string.IsNullOrEmpty(track))
            Insert(afterPlayingAction && _actions.Count > 0 && _actions[0].IsPlaying ? 1 : 0, actions);
        else
            GetOrAddTrack(track, out var rest).Prepend(actions, rest, afterPlayingAction);
    }

    /// <summary>
    /// Looks for a track held directly here. Keys are cut at the separator, so a dotted path
    /// matches none.
    /// </summary>
    public virtual bool ContainsTrackSequence(string track) => _tracks.ContainsKey(track);
    public virtual Sequence? GetTrackSequence(string track) => _tracks.GetValueOrDefault(track);

    public virtual ASequenceAction? GetSequenceAction(int ID, bool recursive = false) => Find(new CompareIntIDs(ID), recursive);
    public virtual ASequenceAction? GetSequenceAction(string? stringID, bool recursive = false) => Find(new CompareStringIDs(stringID), recursive);
    public virtual ASequenceAction? GetSequenceAction(object? objectID, bool recursive = false) => Find(new CompareObjectIDs(objectID), recursive);

    /// <summary>Takes the action out without ending it. Looks on the tracks too, and inside sequences of the lists if recursive.</summary>
    public bool RemoveAction(ASequenceAction action, bool recursive = false) =>
        TakeOut(action)
        || (recursive && _actions.OfType<Sequence>().Any(inner => inner.RemoveAction(action, true)))
        || _tracks.Values.Any(track => track.RemoveAction(action, recursive));

    public void RemoveTrack(string track)
    {
        if (_tracks.TryGetValue(track, out var sequence))
            Release(sequence);
    }

    /// <summary>Nobody would ever play what comes to a disposed sequence, so it ends at once.</summary>
    private bool Takes(IReadOnlyList<ASequenceAction> actions)
    {
        // Checked before anything changes, so a null in the batch adds neither actions nor tracks.
        foreach (var action in actions)
            ArgumentNullException.ThrowIfNull(action);
        if (!WarnIfDisposed())
            return true;
        foreach (var action in actions)
            action.Try(static action => action.Dispose());
        return false;
    }

    private Sequence GetOrAddTrack(string path, out string rest)
    {
        var end = path.IndexOf(Separator);
        var name = end < 0 ? path : path[..end];
        // "a.b.c" gives name "a" and rest "b.c"; without a separator the rest is "", which ends
        // the descent.
        rest = end < 0 ? "" : path[(end + 1)..];
        if (_tracks.TryGetValue(name, out var track))
            return track;
        _tracks.Add(name, track = GetSequence());
        Attach(track);
        return track;
    }

    private void Insert(int index, IReadOnlyList<ASequenceAction> actions)
    {
        _actions.InsertRange(index, actions);
        // Keeps the pass on the action it is updating: at 2, three actions inserted at 0 move it
        // to 5. What is inserted behind it can still be reached in the same pass.
        if (index <= _updateIndex)
            _updateIndex += actions.Count;
        foreach (var action in actions)
            Attach(action);
        // Whoever was over plays again.
        for (var sequence = this; sequence != null; sequence = sequence.ParentSequence)
            sequence.Reopen();
    }

    private void Attach(ASequenceAction part)
    {
        part.ParentSequence = this;
        part.OnDisposed += DisposeAction;
        part.SetParentTimeScale(TimeScale);
    }

    private void DisposeAction(ISequenceAction part) => TakeOut((ASequenceAction)part);

    /// <summary>Takes a part out and ends it, unless it has been disposed already, which clears its parent.</summary>
    private void Release(ASequenceAction part)
    {
        // Comes first because it drops the subscription, so Dispose does not call back in here. A
        // part that a callback has added to another sequence has a new parent and is left alone.
        TakeOut(part);
        if (part.ParentSequence == this)
            part.Try(static part => part.Dispose());
    }

    private bool TakeOut(ASequenceAction part)
    {
        var index = _actions.IndexOf(part);
        if (index >= 0)
        {
            _actions.RemoveAt(index);
            // If the action under the pass at 2 goes, this gives 1, and the loop's own step
            // returns to 2, where the next action now stands.
            if (index <= _updateIndex)
                _updateIndex--;
        }
        else if (!IsTrack(part, out var name) || !_tracks.Remove(name))
        {
            return false;
        }
        part.OnDisposed -= DisposeAction;
        return true;
    }

    /// <summary>
    /// Returns the first match: each listed action, then its contents if recursive, then the
    /// tracks. Tracks are searched even without recursive.
    /// </summary>
    private ASequenceAction? Find<T>(T id, bool recursive) where T : struct, IActionIDEquality
    {
        foreach (var action in _actions)
        {
            if (id.IsEqual(action))
                return action;
            if (recursive && action is Sequence inner && inner.Find(id, true) is { } found)
                return found;
        }
        foreach (var track in _tracks.Values)
            if (track.Find(id, recursive) is { } found)
                return found;
        return null;
    }

    /// <summary>A copy of all that it holds, for walks whose callbacks change the lists.</summary>
    private TempList<ASequenceAction> GetParts()
    {
        var parts = TempList<ASequenceAction>.GetList(_actions.Count + _tracks.Count);
        parts.AddRange(_actions);
        parts.AddRange(_tracks.Values);
        return parts;
    }

    /// <summary>
    /// Walks over a copy ask this before each call, since an earlier part may have removed a later
    /// one.
    /// </summary>
    private bool Holds(ASequenceAction part) => _actions.Contains(part) || IsTrack(part, out _);
    /// <summary>
    /// Pausing uses this to reach the first action and the tracks even while they still wait for
    /// their delay.
    /// </summary>
    private bool IsInFront(ASequenceAction part) => (_actions.Count > 0 && _actions[0] == part) || IsTrack(part, out _);

    private bool IsTrack(ASequenceAction part, [NotNullWhen(true)] out string? name)
    {
        foreach (var (trackName, track) in _tracks)
        {
            name = trackName;
            if (track == part)
                return true;
        }
        name = null;
        return false;
    }
}
