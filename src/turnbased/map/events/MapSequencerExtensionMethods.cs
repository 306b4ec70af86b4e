/*
 * Lets a caller queue a plain callback without building an action for it. The type of the argument
 * decides: an Action comes here, while an ASequenceAction goes to the methods of IMapSequencer
 * with the same name. Both use the track names of MapSequencer and so share a queue.
 */
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map;

/// <summary>Puts a callback among the actions of a track. The delay is in seconds.</summary>
public static class MapSequencerExtensionMethods
{
    public static void AppendMapEvent(this IMapSequencer sequencer, Action callback, float delay = 0) => sequencer.Append(callback, delay, MapSequencer.MapEventTrack);
    public static void AppendCellReveal(this IMapSequencer sequencer, Action callback, float delay = 0) =>
        sequencer.Append(callback, delay, MapSequencer.CellRevealTrack);
    public static void AppendMapUI(this IMapSequencer sequencer, Action callback, float delay = 0) => sequencer.Append(callback, delay, MapSequencer.MapUITrack);

    /// <summary>
    /// Here the flag comes before the track name, the other way round from the Prepend that takes
    /// an action.
    /// </summary>
    public static void PrependMapEvent(this IMapSequencer sequencer, Action callback, float delay = 0, bool afterPlayingAction = false) =>
        sequencer.Prepend(callback, delay, afterPlayingAction, MapSequencer.MapEventTrack);

    public static void PrependCellReveal(this IMapSequencer sequencer, Action callback, float delay = 0, bool afterPlayingAction = false) =>
        sequencer.Prepend(callback, delay, afterPlayingAction, MapSequencer.CellRevealTrack);

    public static void PrependMapUI(this IMapSequencer sequencer, Action callback, float delay = 0, bool afterPlayingAction = false) =>
        sequencer.Prepend(callback, delay, afterPlayingAction, MapSequencer.MapUITrack);
}
