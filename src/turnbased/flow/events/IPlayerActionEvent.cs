namespace Tavu.TurnBasedGame.Flow;

/// <summary>What a player does. Humans, computer players and replays raise the same events; the rules judge them before anybody hears of them.</summary>
public interface IPlayerActionEvent : IEvent
{
    int SourcePlayerNumber { get; }

    /// <summary>The form in which it is recorded. Some kinds are not.</summary>
    ISerializedEvent? Serialize();
}

/// <summary>What a player does with a unit.</summary>
public interface IUnitActionEvent : IPlayerActionEvent
{
    ABaseUnit Actor { get; }
}
