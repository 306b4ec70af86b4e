using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>How what stands on the map turns to a camera that looks at it from above.</summary>
internal static class FacingCamera
{
    /// <summary>The root takes the camera's heading, what is shown in it the tilt.</summary>
    public static void Turn(Transform root, Transform offsetContainer, bool orthographic, Vector3 lookAtCameraVector)
    {
        if (!orthographic)
            return;
        var angles = Maths.ToEuler(Maths.LookRotation(lookAtCameraVector, Vector3.UnitY));
        root.EulerAngles = new Vector3(0, angles.Y, 0);
        offsetContainer.LocalEulerAngles = new Vector3(angles.X, 0, angles.Z);
    }

    /// <summary>For what is gone before the camera turns.</summary>
    public static void Turn(Transform transform)
    {
        if (AGame.TryGetService(out CameraController? camera) && camera.IsOrthographic)
            transform.Rotation = camera.RootCameraTransform!.Rotation;
    }
}
