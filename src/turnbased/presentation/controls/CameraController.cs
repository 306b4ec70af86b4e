using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>
/// The camera of the map. It stands on a pivot, which is the place it looks at and turns with it; below the pivot a root tilts
/// the cameras and holds them at their distance. This side holds its values, the others how players and rules move it.
/// </summary>
public partial class CameraController : Component
{
    private const float ThumbShift = 0.69f;
    private const float LeastSine = 0.01f;

    /// <summary>How the rig stands as it was authored.</summary>
    [Authored] private CameraState _cameraState = CameraState.Default();
    /// <summary>How the rig stands for everybody who has not moved it yet.</summary>
    private CameraState _firstState;

    /// <summary>Found by others as the service of the map.</summary>
    [Authored] public bool RegInGlobalManager = true;
    /// <summary>Keep the pivot between the limits from west to east, in units of the world.</summary>
    [Authored] public bool LimitX;
    [Authored] public Vector2 XAxisLimits = new(0, 100);
    /// <summary>Keep the pivot between the limits from south to north, in units of the world.</summary>
    [Authored] public bool LimitZ;
    [Authored] public Vector2 ZAxisLimits = new(0, 100);
    /// <summary>How far the camera may stand from the pivot, in units of the world.</summary>
    [Authored] public bool LimitDistance;
    [Authored] public Vector2 DistanceLimits = new(0, 100);
    /// <summary>How much of the map may be seen: half the height, in units of the world.</summary>
    [Authored] public bool LimitScale;
    [Authored] public Vector2 CameraScaleLimits = new(2, 10);
    /// <summary>How steeply it may look down, in degrees.</summary>
    [Authored] public bool LimitAngle;
    [Authored] public Vector2 CameraAngleLimits = new(5, 90);
    /// <summary>Below the pivot.</summary>
    [Authored] public Transform? RootCameraTransform;
    /// <summary>All below the root.</summary>
    [Authored] public Camera[] Cameras = [];
    /// <summary>The one whose picture is measured.</summary>
    [Authored] public Camera? MainCamera;

    /// <summary>The player has moved the camera by hand.</summary>
    public event Action? OnPlayerChangedCameraEvent;
    public event Action? OnCameraChangedEvent;
    public event Action<float>? OnYRotationChangedEvent;
    public event Action<float>? OnVerticalRotationChangedEvent;

    /// <summary>The width and height that an orthographic camera sees, in units of the world.</summary>
    public event Action<float, float>? OnOrthographicSizeChangedEvent;

    /// <summary>Degrees around the upright axis.</summary>
    public float CameraRotation
    {
        get => _cameraState.CameraRotation;
        set
        {
            _cameraState = _cameraState with { CameraRotation = value };
            Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(value));
            OnYRotationChangedEvent?.Invoke(value);
            OnCameraChangedEvent?.Invoke();
        }
    }

    /// <summary>Degrees below the horizon.</summary>
    public float CameraVerticalAngle
    {
        get => _cameraState.CameraVerticalAngle;
        set
        {
            _cameraState = _cameraState with { CameraVerticalAngle = LimitAngle ? Limit(value, CameraAngleLimits) : value };
            if (RootCameraTransform.OrNull() is { } root)
                root.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(CameraVerticalAngle));
            PlaceRoot();
            TellSize();
            OnVerticalRotationChangedEvent?.Invoke(CameraVerticalAngle);
            OnCameraChangedEvent?.Invoke();
        }
    }

    public float CameraDistance
    {
        get => _cameraState.CameraDistance;
        set
        {
            _cameraState = _cameraState with { CameraDistance = LimitDistance ? Limit(value, DistanceLimits) : value };
            PlaceRoot();
            OnCameraChangedEvent?.Invoke();
        }
    }

    /// <summary>Half the height that is seen, in units of the world.</summary>
    public float CameraScale
    {
        get => _cameraState.CameraScale;
        set
        {
            _cameraState = _cameraState with { CameraScale = LimitScale ? Limit(value, CameraScaleLimits) : value };
            foreach (var camera in Cameras)
                camera.OrthographicSize = CameraScale;
            TellSize();
            OnCameraChangedEvent?.Invoke();
        }
    }

    public bool IsOrthographic => MainCamera!.Orthographic;

    public Vector3 LookAtPosition
    {
        get => Transform.Position;
        set
        {
            Transform.Position = value;
            OnCameraChangedEvent?.Invoke();
        }
    }

    public CameraPreset GetLookAtCameraPreset(Vector3 position) => new(_firstState, position);
    public CameraPreset GetCameraPreset() => new(_cameraState, Transform.Position);

    public void SetCameraPreset(CameraPreset preset)
    {
        CameraScale = preset.State.CameraScale;
        CameraDistance = preset.State.CameraDistance;
        CameraRotation = preset.State.CameraRotation;
        CameraVerticalAngle = preset.State.CameraVerticalAngle;
        Transform.Position = preset.Position;
    }

    /// <summary>Only notes the values: whatever is set next applies its own.</summary>
    public void SetCameraState(CameraState state) => _cameraState = state;

    /// <summary>The smallest and the largest value along each axis. Whether they hold is authored.</summary>
    public void SetUpLimits(Vector2 xLimit, Vector2 zLimit)
    {
        XAxisLimits = xLimit;
        ZAxisLimits = zLimit;
    }

    /// <summary>Where the camera must look for the place to lie under the player's thumb.</summary>
    public Vector3 GetPosUnderThumb(Vector3 position) => position + new Vector3(0, 0, ThumbShift * CameraScale);

    /// <summary>The neighbour that the player sees behind a cell. Null at the rim of the map.</summary>
    public ABaseCell? GetCellBehind(ABaseCell cell) => cell.GetCachedNeighbours()?[(int)Transform.Forward.GetClosestHeading()];

    /// <summary>The opposite one, nearer to the player: what rises there covers a part of the cell.</summary>
    public ABaseCell? GetCellBefore(ABaseCell cell) => cell.GetCachedNeighbours()?[(int)(-Transform.Forward).GetClosestHeading()];

    /// <summary>The width and height that an orthographic camera sees, in units of the world.</summary>
    public Vector2 GetOrthoViewportWindowSize() => new Vector2(MainCamera!.Aspect, 1) * 2 * MainCamera.OrthographicSize;

    public void ToggleOrthographic()
    {
        var orthographic = !Cameras[0].Orthographic;
        foreach (var camera in Cameras)
            camera.Orthographic = orthographic;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _firstState = _cameraState;
        _levelControls = SceneObject.Get<LevelControls>();
        RegisterControls();
        TellSize();
        if (RegInGlobalManager)
            AGame.RegisterService(this);
    }

    protected override void WhenDestroyed()
    {
        UnregisterControls();
        if (RegInGlobalManager)
            AGame.UnregisterService(this);
        base.WhenDestroyed();
    }

    private void PlaceRoot()
    {
        if (RootCameraTransform.OrNull() is { } root)
            root.LocalPosition = -Vector3.Transform(Vector3.UnitZ, root.LocalRotation) * CameraDistance;
    }

    /// <summary>Units of the world that a pixel covers to the side and forwards. The window may have another size each time.</summary>
    private Vector2 GetUnitsPerPixel()
    {
        var size = GetOrthoViewportWindowSize();
        var sine = Math.Max(MathF.Sin(float.DegreesToRadians(CameraVerticalAngle)), LeastSine);
        return new Vector2(size.X / Device.ScreenWidth, size.Y / (sine * Device.ScreenHeight));
    }

    private void TellSize()
    {
        if (!MainCamera.Exists())
            return;
        var size = GetOrthoViewportWindowSize();
        OnOrthographicSizeChangedEvent?.Invoke(size.X, size.Y);
    }

    private static float Limit(float value, Vector2 limits) => MathHelper.Limit(value, limits.X, limits.Y);
}
