namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>How players move the camera: they drag the map, which glides on for a moment, zoom, turn and tilt.</summary>
public partial class CameraController
{
    private const int RememberedSteps = 5;
    private const float PixelsPerUnit = 25;
    private const float PixelsPerDegree = -25;
    private const float TurnSpeed = 12;
    private const float LeastTurn = 0.02f;

    private readonly Queue<Vector2> _lastPanSteps = new(RememberedSteps + 1);
    private LevelControls? _levelControls;
    private Routine? _glide;
    private Routine? _turn;
    private float _degreesToTurn;

    /// <summary>The player may turn and tilt the camera.</summary>
    [Authored] private bool _rotationEnabled;
    /// <summary>How fast the map comes to rest after a drag: 1 takes a second.</summary>
    [Authored] private float _inertiaFalloff = 1.7f;

    /// <summary>Switched off, it puts the camera straight.</summary>
    public bool RotationEnabled
    {
        get => _rotationEnabled;
        set
        {
            if (value == _rotationEnabled)
                return;
            if (!value)
            {
                CameraRotation = 0;
                CameraVerticalAngle = _firstState.CameraVerticalAngle;
            }
            _rotationEnabled = value;
        }
    }

    public void RegisterControls()
    {
        if (_levelControls.OrNull() is not { } controls)
            return;
        UnregisterControls();
        controls.OnPanGesture += HandlePan;
        controls.OnPanEndedGesture += HandlePanEnded;
        controls.OnRotateGesture += HandleRotate;
        controls.OnScaleGesture += HandleScale;
        controls.OnPanRotateGesture += HandlePanRotate;
    }

    public void UnregisterControls()
    {
        if (_levelControls is null)
            return;
        _levelControls.OnPanGesture -= HandlePan;
        _levelControls.OnPanEndedGesture -= HandlePanEnded;
        _levelControls.OnRotateGesture -= HandleRotate;
        _levelControls.OnScaleGesture -= HandleScale;
        _levelControls.OnPanRotateGesture -= HandlePanRotate;
    }

    /// <summary>The map still follows the player's last drag.</summary>
    internal bool IsComingToRest => _glide is { IsRunning: true };

    /// <summary>More than 1 comes nearer.</summary>
    public void Zoom(float scale)
    {
        if (Cameras is [{ Orthographic: true }, ..])
            CameraScale /= scale;
        else
            CameraDistance /= scale;
    }

    public void RotateAroundY() => RotateAroundY(10);
    public void RotateAroundY(float angleDelta) => CameraRotation += angleDelta;

    public void MoveLeft() => MoveRightOrLeft(2);
    public void MoveRight() => MoveRightOrLeft(-2);
    public void MoveUp() => MoveForwardsOrBackwards(-2);
    public void MoveDown() => MoveForwardsOrBackwards(2);

    /// <summary>In units of the world. The map follows the finger, so the camera goes the other way.</summary>
    public void MoveRightOrLeft(float displacement)
    {
        Move(Vector3.UnitX * displacement);
        OnCameraChangedEvent?.Invoke();
    }

    /// <summary>Tells nobody: what floats over the map must look at the camera in each frame.</summary>
    public void MoveForwardsOrBackwards(float displacement) => Move(Vector3.UnitZ * displacement);

    private void Move(Vector3 displacement)
    {
        var position = Transform.LocalPosition - Vector3.Transform(displacement, Transform.LocalRotation);
        if (LimitX)
            position.X = Limit(position.X, XAxisLimits);
        if (LimitZ)
            position.Z = Limit(position.Z, ZAxisLimits);
        Transform.LocalPosition = position;
    }

    private void HandlePan(float deltaX, float deltaY)
    {
        var step = new Vector2(deltaX, deltaY) * (IsOrthographic ? GetUnitsPerPixel() : new Vector2(1 / PixelsPerUnit));
        MoveForwardsOrBackwards(step.Y);
        MoveRightOrLeft(step.X);
        _lastPanSteps.Enqueue(step);
        if (_lastPanSteps.Count > RememberedSteps)
            _lastPanSteps.Dequeue();
        OnPlayerChangedCameraEvent?.Invoke();
    }

    private void HandlePanEnded(float remainingTouches)
    {
        if (remainingTouches > 0)
            return;
        _glide?.Stop();
        _glide = StartRoutine(Glide());
    }

    /// <summary>The map follows the fingers a little late and comes to rest softly.</summary>
    private void HandleRotate(float degrees)
    {
        if (!RotationEnabled)
            return;
        _degreesToTurn += degrees;
        if (_turn is not { IsRunning: true })
            _turn = StartRoutine(Turn());
    }

    /// <summary>What lies under the pointer stays there.</summary>
    private void HandleScale(float scale)
    {
        var pointer = Input.Position - new Vector2(Device.ScreenWidth, Device.ScreenHeight) / 2;
        var before = pointer * GetUnitsPerPixel();
        Zoom(scale);
        if (IsOrthographic)
        {
            var step = before - pointer * GetUnitsPerPixel();
            MoveForwardsOrBackwards(-step.Y);
            MoveRightOrLeft(-step.X);
        }
        OnPlayerChangedCameraEvent?.Invoke();
    }

    private void HandlePanRotate(float deltaX, float deltaY)
    {
        if (!RotationEnabled)
            return;
        CameraVerticalAngle += deltaY / PixelsPerDegree;
        OnPlayerChangedCameraEvent?.Invoke();
    }

    private IEnumerator Turn()
    {
        while (Math.Abs(_degreesToTurn) > LeastTurn)
        {
            var part = _degreesToTurn * (1 - MathF.Exp(-TurnSpeed * Clock.UnscaledDelta));
            _degreesToTurn -= part;
            CameraRotation += part;
            OnPlayerChangedCameraEvent?.Invoke();
            yield return null;
        }
        _degreesToTurn = 0;
    }

    /// <summary>The map goes on in the direction of the last steps and comes to rest, unless a finger stops it.</summary>
    private IEnumerator Glide()
    {
        yield return null;
        var (strength, direction) = GetMeanStep();
        for (var rest = 1f; rest >= 0 && Input.Touches.Count == 0; rest -= _inertiaFalloff * Clock.UnscaledDelta)
        {
            MoveRightOrLeft(rest * strength * direction.X);
            MoveForwardsOrBackwards(rest * strength * direction.Y);
            yield return null;
        }
        _lastPanSteps.Clear();
    }

    private (float Strength, Vector2 Direction) GetMeanStep()
    {
        var (length, sum) = (0f, Vector2.Zero);
        foreach (var step in _lastPanSteps)
        {
            length += step.Length();
            sum += step;
        }
        return sum == Vector2.Zero ? (0, sum) : (length / _lastPanSteps.Count, Vector2.Normalize(sum));
    }
}
