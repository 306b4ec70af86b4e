/*
 * Passes the turn from player to player and counts the rounds. SelectNextPlayer moves the current
 * number on past beaten players and begins a round when it wraps. StartNextTurn works off the
 * events of the player's entities through _priorityEvents, where one event can hold up the rest
 * until it calls back. EndTurn lets the playing map events run out first. StartingNextTurn and
 * EndingTurn mark a phase in progress, so a path that raises one must also lower it.
 */
using Engine.Hosting;
using UI.LevelUI;

namespace Map.Rules;

/// <summary>The turns: who is next, what happens between two players, and how long the match goes on.</summary>
public sealed partial class ClassicGameStateController
{
    private const int LeastBonusTurns = 5;
    private const float BonusTurnsShare = 0.15f;

    /// <summary>
    /// The event being carried out stays last in the list until it has finished.
    /// </summary>
    private readonly List<PriorityEvent> _priorityEvents = [];

    public override long LastPlayTimeEpochProcessed { get; set; }
    public override bool IsLastTurn { get; set; }

    public IPlayer? GetCurrentPlayer() => World.CurrentPlayer;
    /// <summary>
    /// Of four players, 3 is followed by 0. Beaten players are not skipped here, unlike in
    /// SelectNextPlayer.
    /// </summary>
    public IPlayer? GetNextPlayer(IGameWorld gameWorld) => gameWorld.GetPlayerByItsNumber((gameWorld.CurrentPlayerNumber + 1) % gameWorld.Players.Count);

    /// <summary>The player who comes next, if that is a human who still plays.</summary>
    public IPlayer? GetNextActiveLocalPlayer(IGameWorld gameWorld) =>
        GetNextPlayer(gameWorld) is { IsLocalPlayer: true, BaseData.IsDefeated: false } next && next.PlayerNumber != gameWorld.CurrentPlayerNumber ? next : null;

    /// <summary>The match is saved whenever a human takes over. On a full disk it goes on without.</summary>
    public override void PlayerChanged(int playerNumber)
    {
        if (GameStarted && World.CurrentPlayer is { IsLocalPlayer: true })
            Guard.Tell(World, world =>
            {
                // Comes first, so that a save that throws leaves the turn unkept.
                world.SaveWorld();
                LevelManager.KeepTurn(world.TurnNumber);
            });
        base.PlayerChanged(playerNumber);
    }

    protected override int SelectNextPlayer()
    {
        var start = World.CurrentPlayerNumber;
        // With four players and 2 beaten, 1 passes to 3, and 3 passes to 0.
        do
            World.CurrentPlayerNumber = (World.CurrentPlayerNumber + 1) % World.Players.Count;
        while (World.CurrentPlayerNumber != start && World.CurrentPlayer!.BaseData.IsDefeated);
        // Nobody else can play, so the end of the match has to be noticed before this call.
        if (World.CurrentPlayerNumber == start)
            throw new InvalidOperationException("Game ended state not detected correctly!");
        // A lower number means that the count has wrapped, as from 3 to 0.
        if (World.CurrentPlayerNumber < start)
            BeginRound();
        return World.CurrentPlayerNumber;
    }

    protected override void StartNextTurn(int playerNumber)
    {
        StartingNextTurn = true;
        World.GetPlayerByItsNumber(playerNumber)?.ExecuteOnOwnedEntitiesOfType<IStartTurnPriorityListener>(listener => listener.GetEventsWithPriorities(_priorityEvents));
        // Ascending, because events are taken from the end. Equal priorities keep no fixed order.
        _priorityEvents.Sort((one, other) => one.Priority.CompareTo(other.Priority));
        ContinueNextTurn();
    }

    protected override void EndTurn()
    {
        EndingTurn = true;
        GameState = new TurnChangingState(this);
        // Before the routine starts, so that it also waits for map events queued here.
        _world.OnTurnEnded();
        StartRoutine(FinishTurn());
    }

    private static long GetEpochSeconds() => new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds();

    private void BeginRound()
    {
        World.TurnNumber++;
        UpdateLastTurn();
        World.MapEventAggregator.Trigger(new TurnNumberChangeEvent(World.TurnNumber));
        // A clock that goes from 1000 back to 940 adds nothing, and the next round counts from
        // 940.
        var now = GetEpochSeconds();
        // The clock of a device can be set back.
        World.WorldPlayTime += Math.Max(0, now - LastPlayTimeEpochProcessed);
        LastPlayTimeEpochProcessed = now;
        // With a limit of 20 this holds from turn 21 on, until the offer is accepted once.
        if (_world.MapData is SinglePlayerMapData { MaxTurnsLimitEnabled: true, BonusTurnsClaimed: false } match && match.MaxTurnsLimit < match.TurnNumber
            && World.Players.Any(player => player is { IsLocalPlayer: true, BaseData.IsDefeated: false }))
            OfferBonusTurns(match);
    }

    /// <summary>The highest priority is last, and comes first.</summary>
    private void ContinueNextTurn()
    {
        while (_priorityEvents.Count > 0)
        {
            var next = _priorityEvents[^1];
            // True means that the event is still running and will call back; false means that it
            // is done and is removed here.
            if (next.MapObject.InvokeEvent(next, OnPriorityEventFinished))
                return;
            _priorityEvents.RemoveAt(_priorityEvents.Count - 1);
        }
        EndNextTurnPhase();
    }

    private void OnPriorityEventFinished()
    {
        _priorityEvents.RemoveAt(_priorityEvents.Count - 1);
        ContinueNextTurn();
    }

    private void EndNextTurnPhase()
    {
        _world.OnTurnStarted();
        StartingNextTurn = false;
    }

    /// <summary>Wounds and deaths that the end of the turn brings belong to it.</summary>
    private IEnumerator FinishTurn()
    {
        while (World.MapSequencer.IsMapEventPlaying)
            yield return null;
        EndingTurn = false;
    }

    /// <summary>Before anybody plays the round that would be one too many.</summary>
    private void OfferBonusTurns(SinglePlayerMapData match)
    {
        StartingNextTurn = true;
        // A limit of 60 gives 9 more turns; 20 would give 3, which is raised to 5.
        var bonusTurns = Math.Max(LeastBonusTurns, (int)MathF.Round(match.MaxTurnsLimit * BonusTurnsShare));
        OpenWindow(AddBonusTurnsWindow, new IngameBonusTurnsContext(match.MaxTurnsLimit, bonusTurns), answer =>
        {
            if (answer is true)
            {
                match.MaxTurnsLimit += bonusTurns;
                match.BonusTurnsClaimed = true;
                UpdateLastTurn();
                World.MapEventAggregator.Trigger(new MaxTurnsLimitChangeEvent(match.MaxTurnsLimit));
            }
            StartingNextTurn = false;
        });
    }

    private void UpdateLastTurn()
    {
        // Equality, so the flag falls again once the limit is passed or raised. Without a limit it
        // is left as it was.
        if (_world.MapData is { MaxTurnsLimitEnabled: true } match)
            IsLastTurn = match.TurnNumber == match.MaxTurnsLimit;
    }
}
