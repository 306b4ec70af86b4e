/*
 * Plays the reveal of the map as a state of its own and then hands over to waiting for input.
 * Entering starts the reveal and hooks onto the end of its track; a skip event only speeds that
 * track up, so the same ending is reached either way.
 */
namespace Map.Rules;

/// <summary>The known map appears like a wave. Taps wait for it; the player can only hurry it.</summary>
public sealed class AnimatingRevealState(AGameStateController gameStateController, CubeCoordinates fromCoordinates, HexGridType hexGridType, int observer)
    : AGameState(gameStateController)
{
    private const float SkipTimeScale = 15;

    private bool _skippingAnimation;

    private Sequence? Track => GameStateController.World.MapSequencer.GetCellRevealTrack();

    public override void OnStateEnter()
    {
        GameStateController.World.MapEventAggregator.Register<SkipAnimationEvent>(HandleAnimationSkipEvent);
        ((GameWorld)GameStateController.World).SpiralReveal(fromCoordinates, hexGridType, observer);
        // Looked up after the reveal was started. If that left no track, no completion would ever
        // come, so the state ends at once.
        if (Track is { } track)
            track.OnComplete += OnMapEventSequenceComplete;
        else
            OnActionEnd();
    }

    /// <summary>
    /// The completion callback stays on the track, which is why it checks the state itself.
    /// </summary>
    public override void OnStateExit() => GameStateController.World.MapEventAggregator.Unregister<SkipAnimationEvent>(HandleAnimationSkipEvent);

    public void SkipAnimation()
    {
        // Counts once: a second skip would multiply again, 15 times 15.
        if (_skippingAnimation)
            return;
        _skippingAnimation = true;
        if (Track is { } track)
            track.LocalTimeScale *= SkipTimeScale;
    }

    private void HandleAnimationSkipEvent(SkipAnimationEvent skipAnimation) => SkipAnimation();

    private void OnMapEventSequenceComplete(ISequenceAction track)
    {
        track.OnComplete -= OnMapEventSequenceComplete;
        // The turn may have ended meanwhile.
        if (GameStateController.GameState == this)
            OnActionEnd();
    }

    private void OnActionEnd()
    {
        // Raised while this state is still the present one.
        GameStateController.World.MapEventAggregator.Trigger(new LocalPlayerUpdateActionsEvent(Reselected: false));
        GameStateController.GameState = new WaitingForInputState(GameStateController);
    }
}
