namespace Tavu.TurnBasedGame.AI;

using Tavu.DataStructures.Observables.BaseTypes;

/// <summary>A brain that can hand its turns to a computer player. The interface switches it on and off.</summary>
public interface IStrategyAutoplaySupportBrain
{
    bool IsPlaying { get; }
    event Action<bool>? OnPlayingChangeEvent;
    bool AutoplayEnabled { get; set; }

    /// <summary>One turn was given away and has not begun: what the human has done is still being shown. False calls it off.</summary>
    bool IsOneTurnAwaited { get; set; }

    /// <summary>Plays in the human's place. Setting it takes a copy.</summary>
    PlayerBrain? SlavePlayerBrain { get; set; }
}

/// <summary>
/// Stands for the human before the screen, who may let a computer player play the turn or the rest of it. Switched off in the
/// middle, that one still finishes the turn.
/// </summary>
public class HumanWithAutoplayBrain : PlayerBrain, IStrategyAutoplaySupportBrain
{
    private OBool? _oAutoplay;
    private PlayerBrain? _slaveSlavePlayerBrain;

    public override bool IsLocalPlayer => true;
    public OBool? OAutoplay => _oAutoplay;
    public bool AutoplayEnabled { get => _oAutoplay?.Value ?? false; set => _oAutoplay?.Value = value; }

    public bool IsOneTurnAwaited { get; set; }

    /// <summary>Every turn begins by hand.</summary>
    public bool PauseOnTurnStart { get; set; }

    public PlayerBrain? SlavePlayerBrain { get => _slaveSlavePlayerBrain; set => SetSlave(value); }

    private bool IsSlavePlaying => _slaveSlavePlayerBrain is { IsPlaying: true };

    public override void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        base.Play(gameStateController, playerNumber, rng);
        StartPlaying(gameStateController, playerNumber, rng);
    }

    public void StartPlaying(AGameStateController gameStateController, int playerNumber, IRandom? customRandom)
    {
        gameStateController.World.LookThroughEyesOf(playerNumber);
        if (PauseOnTurnStart)
            AutoplayEnabled = false;
        if (AutoplayEnabled)
        {
            gameStateController.MapEventAggregator?.Trigger(new ToggleAutoplayPAEvent(playerNumber, true));
            PlayTurnWithAI();
        }
        if (IsSlavePlaying || !IsPlaying)
            return;
        BeginByHand(gameStateController, playerNumber);
        gameStateController.MapEventAggregator?.Register<EndTurnClickedEvent>(HandleEndTurnClickedEvent);
    }

    public override void Stop()
    {
        GameStateController?.MapEventAggregator?.Unregister<EndTurnClickedEvent>(HandleEndTurnClickedEvent);
        base.Stop();
        IsOneTurnAwaited = false;
        if (IsSlavePlaying)
            _slaveSlavePlayerBrain!.Stop();
    }

    /// <summary>From now on taps play the turn.</summary>
    protected virtual void BeginByHand(AGameStateController gameStateController, int playerNumber) =>
        gameStateController.GameState = new WaitingForInputState(gameStateController);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _oAutoplay = new OBool(false, OnAutoplayChange);
    }

    protected override void WhenDisabled()
    {
        _oAutoplay?.Dispose();
        _oAutoplay = null;
        base.WhenDisabled();
    }

    protected override void WhenDestroyed()
    {
        SetSlave(null);
        base.WhenDestroyed();
    }

    private void SetSlave(PlayerBrain? brain)
    {
        if (_slaveSlavePlayerBrain != null)
        {
            _slaveSlavePlayerBrain.OnPlayingChangeEvent -= OnSlaveBrainPlayingChange;
            Destroy(_slaveSlavePlayerBrain);
        }
        _slaveSlavePlayerBrain = brain.Exists() ? Copy(brain) : null;
        if (_slaveSlavePlayerBrain == null)
            return;
        _slaveSlavePlayerBrain.Initialize(BrainParams);
        _slaveSlavePlayerBrain.OnPlayingChangeEvent += OnSlaveBrainPlayingChange;
    }

    private void PlayTurnWithAI()
    {
        if (_slaveSlavePlayerBrain == null)
            AIDebug.LogWarning($"{BrainLogHeader} ! StrategyPlayerBrain is null");
        else
            _slaveSlavePlayerBrain.Play(GameStateController!, PlayerNumber, Rng);
    }

    /// <summary>
    /// What the human has begun comes to its end first: a city that grows still waits for his choice. Meanwhile he may change his mind,
    /// but a switch that went off in the frame in which it came on asks for this one turn.
    /// </summary>
    private IEnumerator PlayRestOfTurnWithAI()
    {
        IsOneTurnAwaited = !AutoplayEnabled;
        // The buttons show it.
        IsPlaying = true;
        yield return AwaitMap();
        var isWanted = IsOneTurnAwaited || AutoplayEnabled;
        IsOneTurnAwaited = false;
        if (isWanted)
            PlayTurnWithAI();
    }

    private void OnSlaveBrainPlayingChange(bool playing)
    {
        if (!playing && IsPlaying)
            Stop();
    }

    private void OnAutoplayChange(bool newValue, bool oldValue)
    {
        if (newValue && IsPlaying && GameStateController!.GameState is not AITurnState)
            StartTurn(PlayRestOfTurnWithAI());
        GameStateController?.MapEventAggregator?.Trigger(new ToggleAutoplayPAEvent(PlayerNumber, newValue));
    }

    /// <summary>The button means nothing to a computer player, who ends the turn itself.</summary>
    private void HandleEndTurnClickedEvent(EndTurnClickedEvent endTurnClicked)
    {
        if (!IsSlavePlaying)
            EndTurnAfterAction();
    }
}
