namespace Tavu.TurnBasedGame.Flow;

/// <summary>
/// An action as it is recorded: numbers, places and names of assets only. In a match that was loaded from the same saved match
/// it becomes the living action again, which the rules judge like any other.
/// </summary>
public interface ISerializedEvent
{
    /// <summary>False, with an error in the log, when something that it names is not there.</summary>
    bool TryDeserialize(AGameStateController gameStateController, [NotNullWhen(true)] out IEvent? evt);

    /// <summary>Raises the action on the event bus of the match. False when it could not be rebuilt.</summary>
    bool Trigger(AGameStateController gameStateController)
    {
        if (!TryDeserialize(gameStateController, out var evt))
            return false;
        gameStateController.MapEventAggregator!.Trigger(evt);
        return true;
    }
}

public interface ISerializedPlayerEvent : ISerializedEvent
{
    int SourcePlayerNumber { get; }
}

public static class SerializedEventExtensionMethods
{
    /// <summary>Also false when the action is of another kind.</summary>
    public static bool TryDeserialize<T>(this ISerializedEvent serializedEvent, AGameStateController gameStateController, [NotNullWhen(true)] out T? evt) where T : IEvent
    {
        evt = serializedEvent.TryDeserialize(gameStateController, out var rebuilt) && rebuilt is T wanted ? wanted : default;
        return evt != null;
    }
}
