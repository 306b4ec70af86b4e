using UI.LevelUI.Events;

namespace Map.Rules;

/// <summary>Who is out of the match, when it is over, and who has won. A defeat ends it only at the check after the turn.</summary>
public sealed class DefeatRules(ClassicGameStateController controller)
{
    private const int NaturePlayerNumber = 0;

    private GameWorld World => controller.GameWorld;

    public bool CheckPlayerDefeat(IPlayer player, IPlayer? byPlayer)
    {
        if (OwnsAnything(player))
            return false;
        // Two cities may have fallen at once.
        if (player.BaseData.IsDefeated)
            return true;
        player.BaseData.IsDefeated = true;
        World.MapEventAggregator.Trigger(new PlayerDefeatedEvent(player, byPlayer, World.Players));
        return true;
    }

    /// <summary>Hunger and poison defeat players as well, but nobody wins by them.</summary>
    public void HandlePlayerDefeatedEvent(PlayerDefeatedEvent evt)
    {
        controller.AddScore(evt.DefeatedBy, scores => scores.EnemyPlayerEliminated, null, 1);
        if (evt.Player.PlayerNumber > NaturePlayerNumber)
            World.MapEventAggregator.Trigger(new EnemyDefeatedNotificationEvent(evt.Player));
        if (evt.DefeatedBy is not { } winner)
            return;
        controller.IsThereAWinnerTeam = !evt.AllPlayers.Any(player =>
            player.PlayerNumber != NaturePlayerNumber && !player.BaseData.IsDefeated && player.TeamNumber != winner.TeamNumber);
        if (controller.IsThereAWinnerTeam)
            World.MapEventAggregator.Trigger(new WinnerTeamPreSelected(winner.TeamNumber));
    }

    /// <summary>Over are the turns, the humans, or all who are against them. Allies of the human have won with him.</summary>
    public bool IsMatchOver()
    {
        if (World.MapData is { MaxTurnsLimitEnabled: true } match && match.MaxTurnsLimit < match.TurnNumber)
            return true;
        var alive = World.Players.Where(player => player.PlayerNumber != NaturePlayerNumber && OwnsAnything(player)).ToList();
        return alive.Find(player => player.IsLocalPlayer) is not { } human || alive.TrueForAll(player => player.TeamNumber == human.TeamNumber);
    }

    /// <summary>The campaign remembers how its level ended. With the last one, the rivals of the next world are matched to the player.</summary>
    public void RecordResult()
    {
        if (!AGame.TryGetService(out LevelManager? levels) || levels.CurrentLevelContext is not WorldLevelContext { World: var world } level)
            return;
        var won = GlobalData.Get<GameMode>().IsLocalPlayerWinner(controller, localSurrender: false);
        levels.RecordResult(level, World.TurnNumber, won);
        if (world.WorldData.IsAllCompleted && AGame.TryGetService(out WorldManager? worlds) && worlds.GetNextWorldInOrder(world) is { } next
            && AGame.TryGetService(out AdaptiveDifficultyManager? difficulty))
            difficulty.TryToRecalculateOnWorldFinish(next.UniqueID, world.WorldModeDiff);
    }

    /// <summary>In the middle of a turn, as when a tutorial is skipped.</summary>
    public void HandleForceWinGame(ForceWinGameEvent evt)
    {
        foreach (var player in World.Players)
            if (player.PlayerNumber != evt.PlayerNumber)
                player.BaseData.IsDefeated = true;
        controller.GameEnded = true;
        controller.OnGameOver();
    }

    /// <summary>A unit that was brought back can act at once.</summary>
    public void HandleAfterReviveHealEvent(AfterReviveUnitHealEvent evt)
    {
        if (evt.Unit.SceneObject.Get<IUnitHealing>() is not { } healing)
            return;
        healing.Heal(World, UnitHealType.AfterRevive);
        var data = evt.Unit.BaseData;
        data.MovementPoints = new Fixed64(data.MaxMovementPoints);
        data.MovementActionPoints = data.MaxMovementActionPoints;
        data.ActionPoints = 1;
        data.RetaliatePoints = data.TotalRetaliatePoints;
        World.MapEventAggregator.Trigger(new LocalPlayerUpdateActionsEvent(Reselected: false));
    }

    /// <summary>Whoever does not is beaten.</summary>
    public static bool OwnsAnything(IPlayer player) =>
        player.GetCountOfOwnedEntitiesOfType<BaseCity>(recursive: true) > 0 || player.GetCountOfOwnedEntitiesOfType<ABaseUnit>(recursive: true) > 0;
}
