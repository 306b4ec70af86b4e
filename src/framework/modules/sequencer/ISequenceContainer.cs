namespace Tavu.Modules;

/// <summary>
/// Takes actions to be played one after another. A track is a path like "Map.Clouds": every track plays beside the
/// others and is made when its first action comes. Without a track, the action goes into the container's own list.
/// </summary>
public interface ISequenceContainer
{
    void Append(ASequenceAction sequenceAction, string? track = null);
    void Append(IReadOnlyList<ASequenceAction> actions, string? track = null);

    /// <summary>Puts the action at the front, or behind the one that is playing there.</summary>
    void Prepend(ASequenceAction sequenceAction, string? track = null, bool afterPlayingAction = false);
    void Prepend(IReadOnlyList<ASequenceAction> actions, string? track = null, bool afterPlayingAction = false);

    /// <summary>Knows direct tracks only: a track inside another one is asked for there.</summary>
    bool ContainsTrackSequence(string track);
    Sequence? GetTrackSequence(string track);

    /// <summary>The first action with the id, in the own list or on a track; also inside sequences of the lists if recursive.</summary>
    ASequenceAction? GetSequenceAction(int ID, bool recursive = false);
    ASequenceAction? GetSequenceAction(string? stringID, bool recursive = false);
    ASequenceAction? GetSequenceAction(object? objectID, bool recursive = false);
}
