using Engine.Hosting;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// The cycle of the turns. Over a whole turn it tells: turn ended (old player); a frame later player changed and, when the
/// rules are through with the start, next turn started (new player).
/// </summary>
public abstract partial class AGameStateController
{
    /// <summary>These three tell the number of the player.</summary>
    public event Action<int>? OnTurnEnded;
    public event Action<int>? OnPlayerChanged;
    public event Action<int>? OnNextTurnStarted;
    public event Action? OnGameEnded;

    /// <summary>From the end of a turn until everybody has heard of it.</summary>
    public bool TurnEnding { get; protected set; }

    /// <summary>The match is over: no turn ends or starts any more.</summary>
    public bool GameEnded { get; set; }

    public abstract bool IsThereAWinnerTeam { get; set; }
    public abstract bool IsLastTurn { get; set; }

    /// <summary>Up to when the time played has been counted, in seconds since 1970.</summary>
    public abstract long LastPlayTimeEpochProcessed { get; set; }

    /// <summary>The rules raise these while their own part of the step lasts. The cycle waits.</summary>
    protected bool StartingGame { get; set; }
    protected bool StartingNextTurn { get; set; }
    protected bool EndingTurn { get; set; }

    public void InitializeGame() => StartRoutine(StartGameRoutine());
    public void EndTurn(int playerNumber) => StartRoutine(EndTurnRoutine());

    /// <summary>Forgets the present state without leaving it.</summary>
    public void Reset()
    {
        _gameState = null;
        TurnEnding = false;
        GameEnded = false;
    }

    public virtual void PlayerChanged(int playerNumber) => Guard.Raise(OnPlayerChanged, playerNumber);

    public virtual void OnGameOver()
    {
        GameState = new GameOverState(this);
        Guard.Raise(OnGameEnded);
    }

    public IEnumerator StartGameRoutine()
    {
        var playerNumber = World.CurrentPlayerNumber;
        PlayerChanged(playerNumber);
        StartGame();
        while (StartingGame)
            yield return null;
        StartNextTurn(playerNumber);
        while (StartingNextTurn)
            yield return null;
        Guard.Raise(OnNextTurnStarted, playerNumber);
    }

    public IEnumerator EndTurnRoutine()
    {
        if (GameEnded)
            yield break;
        TurnEnding = true;
        EndTurn();
        while (EndingTurn)
            yield return null;
        if (!GameEnded)
            Guard.Raise(OnTurnEnded, World.CurrentPlayerNumber);
        TurnEnding = false;
        // A player may have given up in the meantime.
        if (GameEnded)
            yield break;
        if (CheckEndGame())
        {
            GameEnded = true;
            OnGameOver();
            yield break;
        }
        yield return null;
        StartRoutine(NextTurnRoutine());
    }

    public IEnumerator NextTurnRoutine()
    {
        if (GameEnded)
            yield break;
        var playerNumber = SelectNextPlayer();
        PlayerChanged(playerNumber);
        StartNextTurn(playerNumber);
        while (StartingNextTurn)
            yield return null;
        if (!GameEnded)
            Guard.Raise(OnNextTurnStarted, playerNumber);
    }

    protected abstract void StartGame();
    protected abstract void StartNextTurn(int playerNumber);

    /// <summary>Stores the next player in the world and answers its number.</summary>
    protected abstract int SelectNextPlayer();
    protected abstract void EndTurn();

    /// <summary>True when the match is over.</summary>
    protected abstract bool CheckEndGame();
}
