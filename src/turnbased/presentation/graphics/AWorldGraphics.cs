namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Gives the graphics of the entities what they need of the scene.</summary>
public abstract class AWorldGraphics : Component
{
    /// <summary>Dust or leaves where something on the map goes or comes.</summary>
    public virtual void PlayOnCellActionParticles(Vector3 position) { }
}
