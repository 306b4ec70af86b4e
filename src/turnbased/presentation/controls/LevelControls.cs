using Engine.Ui;
using Tavu.View.Screen;

namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>
/// Owns the gestures on the map of a match and passes them on as plain numbers, in pixels and degrees. An interface object lets
/// touches through to the map, or swallows them, by the beginning of its name. The arrow keys and W, A, S, D drag the map, too.
/// </summary>
public class LevelControls : Component
{
    private const float TapThreshold = 0.2f;
    private const float DragThreshold = 0.06f;
    /// <summary>Heights of the window in a second.</summary>
    private const float KeySpeed = 1.2f, LeastKeySpeed = 0.01f;
    /// <summary>How fast the map gets up to speed, and comes to rest.</summary>
    private const float KeyGrip = 12;

    /// <summary>Where each key drags the map: the player sees what lies the other way.</summary>
    private static readonly (Key Arrow, Key Letter, Vector2 Way)[] DragKeys =
        [(Key.Left, Key.A, Vector2.UnitX), (Key.Right, Key.D, -Vector2.UnitX), (Key.Up, Key.W, -Vector2.UnitY), (Key.Down, Key.S, Vector2.UnitY)];

    private Vector2 _dragByKeys;

    /// <summary>How far since the last time.</summary>
    public event Action<float, float>? OnPanGesture;

    /// <summary>How many fingers are still down.</summary>
    public event Action<float>? OnPanEndedGesture;

    /// <summary>Two fingers side by side.</summary>
    public event Action<float, float>? OnPanRotateGesture;
    public event Action<float, float>? OnTapGesture;
    public event Action<float, float>? OnScaleXYGesture;
    public event Action<float>? OnScaleGesture;
    public event Action<float>? OnRotateGesture;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Gestures.Reset();
        Add(new TapGesture { Threshold = TapThreshold }, TapGestureCallback);
        Add(new PanGesture { Threshold = DragThreshold, MaxTouches = 1 }, PanGestureCallback);
        var scale = Add(new ScaleGesture { Threshold = DragThreshold }, ScaleGestureCallback);
        var rotate = Add(new RotateGesture { Threshold = DragThreshold }, RotateGestureCallback);
        var panRotate = Add(new PanGesture { MinTouches = 2 }, PanRotateGestureCallback);
        Gestures.AllowTogether(panRotate, scale);
        Gestures.AllowTogether(panRotate, rotate);
        Gestures.AllowTogether(scale, rotate);
        Gestures.CaptureHandler = CaptureGestureHandler;
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        var before = _dragByKeys;
        _dragByKeys = Vector2.Lerp(before, GetWayOfKeys() * KeySpeed, 1 - MathF.Exp(-KeyGrip * Clock.UnscaledDelta));
        if (_dragByKeys.Length() < LeastKeySpeed)
            _dragByKeys = Vector2.Zero;
        var step = _dragByKeys * Device.ScreenHeight * Clock.UnscaledDelta;
        if (step != Vector2.Zero)
            OnPanGesture?.Invoke(step.X, step.Y);
        else if (before != Vector2.Zero)
            OnPanEndedGesture?.Invoke(Input.Touches.Count);
    }

    /// <summary>None while something lies over the map, or the player writes.</summary>
    private static Vector2 GetWayOfKeys()
    {
        var way = Vector2.Zero;
        foreach (var (arrow, letter, step) in DragKeys)
            if (Input.IsDown(arrow) || Input.IsDown(letter))
                way += step;
        var isFree = way != Vector2.Zero && !Pointers.Selected.Exists() && !(AGame.TryGetService(out ScreenManager? screens) && !screens.IsPlayerFree);
        return isFree ? way : Vector2.Zero;
    }

    private static Gesture Add(Gesture gesture, Action<Gesture> callback)
    {
        gesture.StateChanged += callback;
        Gestures.Add(gesture);
        return gesture;
    }

    private static bool? CaptureGestureHandler(SceneObject touched) =>
        touched.Name.StartsWith("PassThrough", StringComparison.Ordinal) ? false
        : touched.Name.StartsWith("NoPass", StringComparison.Ordinal) ? true
        : null;

    private void TapGestureCallback(Gesture tap)
    {
        if (tap.State == GestureState.Ended)
            OnTapGesture?.Invoke(tap.FocusX, tap.FocusY);
    }

    private void PanGestureCallback(Gesture pan)
    {
        if (pan.State == GestureState.Executing)
            OnPanGesture?.Invoke(pan.DeltaX, pan.DeltaY);
        else if (pan.State == GestureState.Ended)
            OnPanEndedGesture?.Invoke(Input.Touches.Count - 1);
    }

    private void ScaleGestureCallback(Gesture gesture)
    {
        if (gesture is not ScaleGesture { State: GestureState.Executing } scale)
            return;
        OnScaleXYGesture?.Invoke(scale.ScaleX, scale.ScaleY);
        OnScaleGesture?.Invoke(scale.Scale);
    }

    private void RotateGestureCallback(Gesture gesture)
    {
        if (gesture is RotateGesture { State: GestureState.Executing } rotate)
            OnRotateGesture?.Invoke(rotate.RotationDegrees);
    }

    private void PanRotateGestureCallback(Gesture pan)
    {
        if (pan.State == GestureState.Executing)
            OnPanRotateGesture?.Invoke(pan.DeltaX, pan.DeltaY);
    }
}
