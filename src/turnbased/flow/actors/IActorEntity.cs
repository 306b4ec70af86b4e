namespace Tavu.TurnBasedGame.Flow;

/// <summary>Something that can act once in a while and asks for the player's attention: a unit.</summary>
public interface IActorEntity
{
    /// <summary>Looks whether it can still act this turn, keeps the answer and gives it.</summary>
    bool UpdateActionAvailable(IGameWorld gameWorld);
    bool IsActionAvailable { get; }
    event System.EventHandler? OnActionAvailableChanged;
    bool IsSelected { get; }
    void Select();
}

public static class ActorExtensions
{
    /// <summary>Whether the player is still to be asked what to do with it: it can act, and keeps no guard.</summary>
    public static bool AwaitsOrders(this IActorEntity actor, IGameWorld world) =>
        actor.UpdateActionAvailable(world) && actor is not ABaseUnit { BaseData.BaseUnitPersistentData.DefensiveStanceActive: true };
}
