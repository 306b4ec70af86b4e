using Engine.Animation;
using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>Brings a place into the upper half of the screen, above the cards that are dealt for it.</summary>
public sealed class LiftedView : Component
{
    private const float Seconds = 0.4f;

    /// <summary>How far above the middle, in halves of the screen's height.</summary>
    [Authored] private float _height = 0.36f;

    public void Lift(Vector3 place)
    {
        if (!AGame.TryGetService(out CameraController? camera) || !camera.IsOrthographic)
            return;
        var step = _height * camera.CameraScale / MathF.Sin(float.DegreesToRadians(camera.CameraVerticalAngle));
        var target = (place with { Y = camera.LookAtPosition.Y }) - camera.Transform.Forward * step;
        Tweens.To(() => camera.LookAtPosition, value => camera.LookAtPosition = value, target, Seconds).Eased(Ease.OutQuad).On(camera);
    }
}
