namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Gives the graphics of the entities what they need of the scene.</summary>
public abstract class AWorldGraphics : Component;
