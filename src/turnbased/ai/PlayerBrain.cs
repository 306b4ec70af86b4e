using Engine.Rendering;
using Engine.Ui;
using Newtonsoft.Json;
using Tavu.Core.Debugging.HtmlBuilder;

namespace Tavu.TurnBasedGame.AI;

/// <summary>
/// Decides and plays the turns of one player. Each player of a match gets a copy. It acts only by the events that a human's taps
/// raise as well, and ends its turn with one.
/// </summary>
public class PlayerBrain : SavedDefinition
{
    private const int NoPlayer = -1;

    private bool _isPlaying;
    private string? _brainLogHeader;
    private Routine? _turn;
    private readonly OwnedSubBrains _subBrains = new();

    /// <summary>Names the brain in statistics.</summary>
    [Authored] private string _AnalyticsId = "";
    [Authored] private Sprite? _Icon;
    [Authored, Term] private string _Title = "";
    [Authored, Term] private string _Description = "";

    /// <summary>Told whenever it starts or stops, also when it did so already.</summary>
    public event Action<bool>? OnPlayingChangeEvent;

    public string AnalyticsId => _AnalyticsId;
    public Sprite? Icon => _Icon;
    public string Title => Localization.Translate(_Title);
    public string Description => Localization.Translate(_Description);

    /// <summary>-1 while it does not play.</summary>
    public int PlayerNumber { get; private set; } = NoPlayer;

    public virtual bool IsPlaying
    {
        get => _isPlaying;
        protected set
        {
            _isPlaying = value;
            OnPlayingChangeEvent?.Invoke(value);
        }
    }

    /// <summary>Whether the human before the screen plays.</summary>
    public virtual bool IsLocalPlayer => false;

    protected PlayerBrainParams? BrainParams { get; private set; }
    protected bool Initialized { get; private set; }

    /// <summary>These two are there while it plays.</summary>
    protected AGameStateController? GameStateController { get; private set; }
    protected IRandom? Rng { get; private set; }

    protected string BrainLogHeader => _brainLogHeader ??= $"[{GetType().Name}] ";

    /// <summary>Called once on the copy that each player gets. A brain made of others takes copies of them first.</summary>
    public virtual void Initialize(PlayerBrainParams? brainParams)
    {
        BrainParams = brainParams;
        Initialized = true;
    }

    /// <summary>Every brain calls this first and then begins its turn.</summary>
    /// <param name="rng">Without one it takes the game's own.</param>
    public virtual void Play(AGameStateController gameStateController, int playerNumber, IRandom? rng)
    {
        GameStateController = gameStateController;
        PlayerNumber = playerNumber;
        Rng = rng ?? RandomHelper.GlobalRng;
        IsPlaying = true;
    }

    public virtual void Stop()
    {
        _turn?.Stop();
        _turn = null;
        GameStateController = null;
        Rng = null;
        PlayerNumber = NoPlayer;
        IsPlaying = false;
    }

    /// <summary>The brain has stopped before anybody hears that the turn ends.</summary>
    public virtual void EndTurn()
    {
        var events = GameStateController!.MapEventAggregator;
        var playerNumber = PlayerNumber;
        Stop();
        events?.Trigger(new EndTurnPAEvent(playerNumber));
    }

    /// <summary>Plays the turn on the controller, until it is through or the brain is stopped. It may yield other routines.</summary>
    protected void StartTurn(IEnumerator turn)
    {
        AIDebug.ClearOffset();
        _turn?.Stop();
        _turn = GameStateController!.StartRoutine(PlayGuarded(new BrainRoutine(turn)));
    }

    /// <summary>The button was pressed: what the human has begun comes to its end first.</summary>
    protected void EndTurnAfterAction()
    {
        if (GameStateController!.GameState is WaitingForActionToEndState)
            StartTurn(EndTurnWhenShown());
        else
            EndTurn();
    }

    private IEnumerator EndTurnWhenShown()
    {
        while (GameStateController!.GameState is WaitingForActionToEndState)
            yield return null;
        EndTurn();
    }

    /// <summary>A copy that belongs to this brain alone and ends with it.</summary>
    [return: NotNullIfNotNull(nameof(subBrain))]
    protected T? Own<T>(T? subBrain, PlayerBrainParams? brainParams) where T : ABaseSubBrain => _subBrains.Own(subBrain, brainParams);

    protected T?[] Own<T>(T?[] subBrains, PlayerBrainParams? brainParams) where T : ABaseSubBrain =>
        Array.ConvertAll(subBrains, subBrain => Own(subBrain, brainParams));

    /// <summary>Until the map has shown all that was done.</summary>
    protected IEnumerator AwaitMap()
    {
        var sequencer = GameStateController!.MapSequencer;
        while (sequencer is { IsMapEventPlaying: true })
            yield return null;
    }

    protected void Log(string text) => AIDebug.Log(BrainLogHeader + text);

    protected override void WhenDestroyed()
    {
        if (Initialized)
            Debug.Log(BrainLogHeader + "Destroyed".Bold());
        base.WhenDestroyed();
        _subBrains.Destroy();
        _turn?.Stop();
        _turn = null;
        GameStateController = null;
        Rng = null;
        OnPlayingChangeEvent = null;
    }

    /// <summary>It begins in a frame of its own: the one before it has ended in this one.</summary>
    private IEnumerator PlayGuarded(BrainRoutine turn)
    {
        using (turn)
            do
                yield return null;
            while (TryStep(turn));
    }

    /// <summary>They are out of the match, which is over with this turn: the rest of it would only keep them waiting.</summary>
    private bool AreHumansBeaten => GameStateController!.World.Players is var players
        && players.Any(player => player.IsLocalPlayer) && !players.Any(player => player is { IsLocalPlayer: true, BaseData.IsDefeated: false });

    /// <summary>A brain that fails loses the rest of its turn: the match must not wait for it for ever.</summary>
    private bool TryStep(BrainRoutine turn)
    {
        try
        {
            if (!AreHumansBeaten)
                return turn.MoveNext();
            EndTurn();
            return false;
        }
        catch (Exception error)
        {
            Debug.LogException(error, this);
            if (IsPlaying)
                EndTurn();
            return false;
        }
    }
}

/// <summary>What differs from one player to the next with the same brain. Saved with the player.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class PlayerBrainParams
{
    /// <summary>How much worse than it could it chooses whom to attack, from 0 to 1.</summary>
    [JsonProperty("Stpd")] public float Stupidity { get; set; }
}

/// <summary>Finds the brain that a saved match names.</summary>
public sealed class PlayerBrainDefinitions : ADefinitionsTranslator<PlayerBrain>;
