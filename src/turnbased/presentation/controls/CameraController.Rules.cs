using Engine.Animation;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>How the rules move the camera: it shakes under a blow, and makes sure that something can be seen.</summary>
public partial class CameraController
{
    private const float ShakeWidth = 0.52f;
    private const float EdgeShare = 0.32f;
    private const float AvoidTime = 0.15f;
    private const float NearCamera = 10;

    /// <summary>Shares of the screen around what players must see: panels and buttons stand there, and a unit's next steps need room.</summary>
    private static readonly Vector2 FreeLow = new(0.2f, 0.3f), FreeHigh = new(0.8f, 0.72f);

    private float _shake;

    /// <summary>In seconds; it also begins the stronger the longer it is. The component is enabled while it lasts.</summary>
    public void Shake(float value)
    {
        _shake = value;
        IsEnabled = true;
    }

    /// <summary>Where to look for a place to be seen well. Players lose their bearings when the map moves, so it moves no further than needed, or not at all.</summary>
    /// <param name="room">What must be seen around it, too, as far as the screen is large enough.</param>
    public Vector3 GetNearestView(Vector3 position, float room = 0)
    {
        if (MainCamera.OrNull() is not { Orthographic: true } eye)
            return position;
        var viewport = eye.WorldToViewport(position);
        var seen = new Vector2(viewport.X, viewport.Y);
        var size = new Vector2(Device.ScreenWidth, Device.ScreenHeight) * GetUnitsPerPixel();
        var margin = Vector2.Min(new Vector2(room) / size, (FreeHigh - FreeLow) / 2);
        var step = (seen - Vector2.Clamp(seen, FreeLow + margin, FreeHigh - margin)) * size;
        return LookAtPosition + Vector3.Transform(new Vector3(step.X, 0, step.Y), Transform.Rotation);
    }

    /// <summary>Before anything else that the map shows, brings a place near the side of the picture further in.</summary>
    public void MoveFromScreenEdge(Vector3 position)
    {
        var margin = EdgeShare * CameraScale;
        var lookAt = Transform.Position;
        var right = Transform.Right;
        var distance = Vector3.Dot(lookAt - position, right);
        if (Math.Abs(distance) <= margin || !AGame.TryGetService(out IMapSequencer? sequencer))
            return;
        var aim = lookAt + (Math.Sign(distance) * margin - distance) * right;
        sequencer.PrependMapEvent(GoTo(aim.X, aim.Z));
    }

    /// <summary>Brings a place up from under the panel at the bottom, if the map shows nothing else.</summary>
    /// <param name="unit">The panel of a unit is lower than that of a cell.</param>
    public void AvoidBottomGUI(Vector3 position, bool unit)
    {
        if (!AGame.TryGetService(out IMapSequencer? sequencer) || sequencer.IsMapEventPlaying)
            return;
        var share = unit ? 0.76f : 0.5f;
        var lookAt = Transform.Position;
        if (lookAt.Z - position.Z > share * CameraScale)
            sequencer.AppendMapEvent(GoTo(lookAt.X, position.Z + (share - 0.1f) * CameraScale));
    }

    protected override void EachFixedStep()
    {
        base.EachFixedStep();
        foreach (var camera in Cameras)
            camera.Transform.LocalPosition = _shake > 0 ? GlobalRandom.OnUnitSphere * _shake * ShakeWidth : Vector3.Zero;
        if (_shake <= 0)
            IsEnabled = false;
        _shake -= Clock.FixedDelta;
    }

    private static MoveCameraSAction GoTo(float x, float z) => new(new Vector3(x, 0, z), AvoidTime, NearCamera, Ease.InOutQuad);
}
