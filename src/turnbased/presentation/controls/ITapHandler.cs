namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>Something on the map that can be tapped.</summary>
public interface ITapHandler
{
    void OnTap(Vector2 screenPosition, RayHit hit);
}

/// <summary>How a player last looked at the map.</summary>
/// <param name="VerticalAngle">In degrees.</param>
public readonly record struct CameraPreset(float VerticalAngle, float Distance, float Rotation, float Scale, Vector3 LookAtPosition);
