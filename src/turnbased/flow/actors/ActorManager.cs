namespace Tavu.TurnBasedGame.Flow;

/// <summary>Knows what the local player can still act with, and selects one after the other, the nearest first.</summary>
public class ActorManager : Component
{
    /// <summary>Answers how many units and cities are left.</summary>
    public int UpdateActors() => throw new NotImplementedException();
    public virtual int UpdateActors(IOwnerEntity owner) => throw new NotImplementedException();
}
