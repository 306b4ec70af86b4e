namespace Tavu.TurnBasedGame.Flow;

/// <summary>Selects the next unit by itself after each action, if the player likes that.</summary>
public class ActorAutoCycler : Component
{
    /// <summary>Also while it pauses because a cell was selected.</summary>
    public bool Active { get; set; }
}
