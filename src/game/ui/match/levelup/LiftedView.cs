using Engine.Animation;
using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>Brings a place into the upper half of the screen, above the cards that are dealt for it, and back once they are gone.</summary>
public sealed class LiftedView : Component
{
    private const float Seconds = 0.4f;

    /// <summary>How far above the middle, in halves of the screen's height.</summary>
    [Authored] private float _height = 0.36f;

    private CameraController? _camera;
    private Vector3 _before, _lifted;

    public void Lift(Vector3 place)
    {
        if (!AGame.TryGetService(out _camera) || !_camera.IsOrthographic)
            return;
        var step = _height * _camera.CameraScale / MathF.Sin(float.DegreesToRadians(_camera.CameraVerticalAngle));
        _before = _camera.LookAtPosition;
        _lifted = (place with { Y = _before.Y }) - _camera.Transform.Forward * step;
        Look(_camera, _lifted);
    }

    protected override void WhenDisabled()
    {
        // Who has moved the map meanwhile stays where he is.
        if (_camera.Exists() && Vector3.Distance(_camera.LookAtPosition, _lifted) < 0.1f)
            Look(_camera, _before);
        _camera = null;
        base.WhenDisabled();
    }

    private static void Look(CameraController camera, Vector3 target) =>
        Tweens.To(() => camera.LookAtPosition, value => camera.LookAtPosition = value, target, Seconds).Eased(Ease.OutQuad).On(camera);
}
