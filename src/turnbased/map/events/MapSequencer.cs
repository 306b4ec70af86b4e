/*
 * Splits the general Sequencer into three named tracks. Every member only forwards to an inherited
 * method with one of the track names, so queueing and playing stay in the base class and no state
 * is kept here. MapSequencerExtensionMethods uses the same names, which puts its callbacks in line
 * with the actions added here.
 */
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map;

public sealed class MapSequencer : Sequencer, IMapSequencer
{
    /// <summary>
    /// The names are the keys of the tracks and must differ from each other, or two tracks would
    /// share one queue.
    /// </summary>
    public const string MapEventTrack = "MapEvent";
    public const string CellRevealTrack = "CellReveal";
    public const string MapUITrack = "MapUI";

    /// <summary>
    /// Playing means that the base class holds a sequence under the track's name.
    /// </summary>
    public bool IsMapEventPlaying => ContainsTrackSequence(MapEventTrack);
    public bool IsCellRevealPlaying => ContainsTrackSequence(CellRevealTrack);
    public bool IsMapUIPlaying => ContainsTrackSequence(MapUITrack);

    public Sequence? GetMapEventTrack() => GetTrackSequence(MapEventTrack);
    public Sequence? GetCellRevealTrack() => GetTrackSequence(CellRevealTrack);
    public Sequence? GetMapUITrack() => GetTrackSequence(MapUITrack);

    public void AppendMapEvent(ASequenceAction action) => Append(action, MapEventTrack);
    public void AppendMapEvent(IReadOnlyList<ASequenceAction> actions) => Append(actions, MapEventTrack);
    /// <summary>
    /// The flag is handed on unchanged. By default it is false, so a caller has to ask for a place
    /// behind the action that is playing.
    /// </summary>
    public void PrependMapEvent(ASequenceAction action, bool afterCurrentlyPlayingAction = false) => Prepend(action, MapEventTrack, afterCurrentlyPlayingAction);
    public void PrependMapEvent(IReadOnlyList<ASequenceAction> actions, bool afterCurrentlyPlayingAction = false) =>
        Prepend(actions, MapEventTrack, afterCurrentlyPlayingAction);

    public void AppendCellReveal(ASequenceAction action) => Append(action, CellRevealTrack);
    public void AppendCellReveal(IReadOnlyList<ASequenceAction> actions) => Append(actions, CellRevealTrack);
    public void PrependCellReveal(ASequenceAction action, bool afterCurrentlyPlayingAction = false) => Prepend(action, CellRevealTrack, afterCurrentlyPlayingAction);
    public void PrependCellReveal(IReadOnlyList<ASequenceAction> actions, bool afterCurrentlyPlayingAction = false) =>
        Prepend(actions, CellRevealTrack, afterCurrentlyPlayingAction);

    public void AppendMapUI(ASequenceAction action) => Append(action, MapUITrack);
    public void AppendMapUI(IReadOnlyList<ASequenceAction> actions) => Append(actions, MapUITrack);
    public void PrependMapUI(ASequenceAction action, bool afterCurrentlyPlayingAction = false) => Prepend(action, MapUITrack, afterCurrentlyPlayingAction);
    public void PrependMapUI(IReadOnlyList<ASequenceAction> actions, bool afterCurrentlyPlayingAction = false) =>
        Prepend(actions, MapUITrack, afterCurrentlyPlayingAction);
}
