using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>
/// While the camera glides by itself, a tap counts for what lay under the pointer when that began: nobody can follow so fast. Whoever
/// has not moved the pointer since means the same for a moment longer. In a long glide people see where they tap.
/// </summary>
public sealed class SteadyPointer : Component
{
    private const float ReactionTime = 0.2f;
    private const float LongestSurprise = 0.5f;

    private CameraController _controller = null!;
    /// <summary>Where the camera stood in the picture that the player sees, and before it began to glide.</summary>
    private Viewpoint _shown, _before;
    private Vector2 _pointer;
    private float _lastGlide = float.NegativeInfinity, _glideBegan;
    private bool _isMoving, _isMovedByPlayer, _isHeld;

    [Authored] public Camera Camera = null!;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        _controller = SceneObject.Require<CameraController>();
        _controller.OnPlayerChangedCameraEvent += HandlePlayerMoves;
        _shown = Camera.Viewpoint;
    }

    protected override void WhenDisabled()
    {
        _controller.OnPlayerChangedCameraEvent -= HandlePlayerMoves;
        Camera.PointersFrom = null;
        _isHeld = _isMoving = false;
        base.WhenDisabled();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        var now = Camera.Viewpoint;
        _isMovedByPlayer |= _controller.IsComingToRest;
        // A camera that jumps shows another place at once, and is at rest in the next picture.
        var isMoving = now != _shown && !_isMovedByPlayer && Vector3.Distance(now.Position, _shown.Position) < now.OrthographicSize;
        if (isMoving && !_isMoving && !_isHeld)
            (_before, _pointer, _glideBegan) = (_shown, Input.Position, Clock.UnscaledTime);
        else if (isMoving)
            (_isHeld, _lastGlide) = (Clock.UnscaledTime - _glideBegan <= LongestSurprise, Clock.UnscaledTime);
        else if (_isMovedByPlayer || Input.Touches.Count == 0 && (Input.Position != _pointer || Clock.UnscaledTime - _lastGlide > ReactionTime))
            _isHeld = false;
        (_shown, _isMoving, _isMovedByPlayer) = (now, isMoving, false);
        Camera.PointersFrom = _isHeld ? _before : now;
    }

    private void HandlePlayerMoves() => _isMovedByPlayer = true;
}
