/*
 * Waits for up to two tracks of the map sequencer, chosen by the constructor flags, and calls
 * OnActionEnd when neither is left unfinished. OnStateEnter listens for skip events and starts
 * WaitOrEnd; a completed track is dropped and WaitOrEnd looks again. Taps and skip events both
 * lead to SkipAnimation. OnStateExit detaches the handlers, so a track that completes later no
 * longer changes the state.
 */
using Tavu.Modules;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>Waits until the map has shown something, and lets the player hurry it with a tap.</summary>
/// <param name="skipTimeScale">How many times as fast the rest plays then.</param>
public class SkippableWaitForSequenceActions(AGameStateController gameStateController, bool waitForMapEvents, bool waitForRevealEvents, float skipTimeScale)
    : AGameState(gameStateController)
{
    /// <summary>
    /// Holds the tracks to which HandleTrackCompleted is attached, so that OnStateExit can detach
    /// it from them.
    /// </summary>
    private readonly List<Sequence> _awaited = [];

    public bool SkippingAnimation { get; set; }
    protected float SkipTimeScale { get; } = skipTimeScale;

    /// <summary>
    /// Null when the flag is off or there is no sequencer. If both tracks are null, the state ends
    /// while it is still being entered.
    /// </summary>
    private Sequence? MapEventTrack => waitForMapEvents ? GameStateController.MapSequencer?.GetMapEventTrack() : null;
    private Sequence? CellRevealTrack => waitForRevealEvents ? GameStateController.MapSequencer?.GetCellRevealTrack() : null;

    public override void OnStateEnter()
    {
        GameStateController.MapEventAggregator?.Register<SkipAnimationEvent>(HandleSkipAnimationEvent);
        WaitOrEnd();
    }

    public override void OnStateExit()
    {
        GameStateController.MapEventAggregator?.Unregister<SkipAnimationEvent>(HandleSkipAnimationEvent);
        foreach (var track in _awaited)
            track.OnComplete -= HandleTrackCompleted;
        _awaited.Clear();
    }

    public override void OnCellClicked(ABaseCell cell) => SkipAnimation();
    public override void OnUnitClicked(ABaseUnit unit) => SkipAnimation();

    /// <summary>Ends what is playing and lets the rest play faster, once.</summary>
    public virtual void SkipAnimation()
    {
        // Asks the sequencer directly, so a playing map event is ended even when this state waits
        // only for reveals. This part runs on every skip.
        if (GameStateController.MapSequencer?.GetMapEventTrack() is { IsPlaying: true } playing)
            playing.CompleteOnlyPlayingSequences();
        // The factor multiplies the present scale, so a second pass would compound it: with a
        // factor of 4, 1 becomes 4 and then 16.
        if (SkippingAnimation)
            return;
        if (MapEventTrack is { } mapEvents)
            mapEvents.LocalTimeScale *= SkipTimeScale;
        if (CellRevealTrack is { } reveals)
            reveals.LocalTimeScale *= SkipTimeScale;
        SkippingAnimation = true;
    }

    public virtual void OnActionEnd() => GameStateController.GameState = new WaitingForInputState(GameStateController);

    private void HandleSkipAnimationEvent(SkipAnimationEvent skipAnimation) => SkipAnimation();

    private void HandleTrackCompleted(ISequenceAction track)
    {
        // Detached and removed before looking again, because WaitOrEnd may await the same track
        // anew.
        track.OnComplete -= HandleTrackCompleted;
        _awaited.Remove((Sequence)track);
        WaitOrEnd();
    }

    /// <summary>Looks anew each time: one track may have given another something to show, or itself.</summary>
    private void WaitOrEnd()
    {
        Await(CellRevealTrack);
        Await(MapEventTrack);
        if (_awaited.Count == 0)
            OnActionEnd();
    }

    private void Await(Sequence? track)
    {
        // Passes over null, a completed track and one already awaited; a handler attached twice
        // would run twice.
        if (track is not { IsCompleted: false } || _awaited.Contains(track))
            return;
        _awaited.Add(track);
        track.OnComplete += HandleTrackCompleted;
    }
}
