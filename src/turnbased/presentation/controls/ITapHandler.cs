namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>Something on the map that can be tapped.</summary>
public interface ITapHandler
{
    void OnTap(Vector2 screenPosition, RayHit hit);
}
