using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map;

/// <summary>
/// Plays the presentation of one match on three tracks, which run side by side: what the rules have done, clouds that drift
/// away, and what pops up over the map.
/// </summary>
public interface IMapSequencer : ISequencer
{
    void AppendMapEvent(ASequenceAction action);
    void AppendMapEvent(IReadOnlyList<ASequenceAction> actions);
    void PrependMapEvent(ASequenceAction action, bool afterCurrentlyPlayingAction = false);
    void PrependMapEvent(IReadOnlyList<ASequenceAction> actions, bool afterCurrentlyPlayingAction = false);
    bool IsMapEventPlaying { get; }

    /// <summary>Null while nothing is on the track.</summary>
    Sequence? GetMapEventTrack();

    void AppendCellReveal(ASequenceAction action);
    void AppendCellReveal(IReadOnlyList<ASequenceAction> actions);
    void PrependCellReveal(ASequenceAction action, bool afterCurrentlyPlayingAction = false);
    void PrependCellReveal(IReadOnlyList<ASequenceAction> actions, bool afterCurrentlyPlayingAction = false);
    bool IsCellRevealPlaying { get; }
    Sequence? GetCellRevealTrack();

    void AppendMapUI(ASequenceAction action);
    void AppendMapUI(IReadOnlyList<ASequenceAction> actions);
    void PrependMapUI(ASequenceAction action, bool afterCurrentlyPlayingAction = false);
    void PrependMapUI(IReadOnlyList<ASequenceAction> actions, bool afterCurrentlyPlayingAction = false);
    bool IsMapUIPlaying { get; }
    Sequence? GetMapUITrack();
}
