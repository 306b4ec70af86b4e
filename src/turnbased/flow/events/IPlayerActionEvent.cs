namespace Tavu.TurnBasedGame.Flow;

using Tavu.Core.Events;

/// <summary>What a player does. Humans, computer players and replays raise the same events; the rules judge and carry them out.</summary>
public interface IPlayerActionEvent : IEvent
{
    int SourcePlayerNumber { get; }

    /// <summary>The form in which it is recorded. None for cheats.</summary>
    ISerializedEvent? Serialize();
}
