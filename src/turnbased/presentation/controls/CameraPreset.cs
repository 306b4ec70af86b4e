namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>How the camera of the map stands, wherever it looks. Angles are in degrees.</summary>
/// <param name="CameraScale">Half the height that an orthographic camera shows, in units of the world.</param>
public readonly record struct CameraState(float CameraVerticalAngle, float CameraDistance, float CameraRotation, float CameraScale)
{
    public static CameraState Default() => new(35, 80, 0, 18);
}

/// <summary>A player's whole view of the map.</summary>
/// <param name="Position">Where the camera looks.</param>
public readonly record struct CameraPreset(CameraState State, Vector3 Position)
{
    public CameraPreset(Vector3 position) : this(CameraState.Default(), position) { }
}
