namespace Tavu.TurnBasedGame.Map;

public readonly record struct PlayerDefeatedEvent(IPlayer Player, IPlayer? DefeatedBy, IReadOnlyList<IPlayer> AllPlayers) : IEvent;

/// <summary>Only one team is left, though the match may go on.</summary>
public readonly record struct WinnerTeamPreSelected(int TeamNumber) : IEvent;
