using Engine.Animation;
using Tavu.Modules;
using Tavu.TurnBasedGame.Map.Controls;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>
/// Leads the player's eye to an entity or a place, and may zoom, turn and tilt the camera on the way. Where there is no camera,
/// or where the entity cannot be seen, the presentation goes on at once.
/// </summary>
public class MoveCameraSAction : CustomTweenSequenceAction, IMakeInstantAction
{
    private const float UsualTime = 0.3f;

    /// <summary>From nearer than this the usual way takes less time.</summary>
    private const float Near = 10;

    private readonly IMapEntity? _toMapEntity;
    private readonly Vector3? _positionPreset;
    private readonly bool _underThumb;
    private readonly float _shortenTimeUnderDistance;
    private readonly Ease _ease;
    private readonly float _time;
    private bool _goesNoFurtherThanNeeded;
    private float _room;
    private Vector3? _targetPosition;
    private TweenSequence? _sequence;

    /// <param name="time">In seconds.</param>
    /// <param name="shortenTimeUnderDistance">From nearer than this the way takes less time.</param>
    public MoveCameraSAction(float time, float shortenTimeUnderDistance, Ease ease)
    {
        StringID = "MoveCamera";
        _time = time;
        _shortenTimeUnderDistance = shortenTimeUnderDistance;
        _ease = ease;
    }

    public MoveCameraSAction(IMapEntity mapEntity, float time, float shortenTimeUnderDistance, Ease ease)
        : this(mapEntity, false, time, shortenTimeUnderDistance, ease) { }

    /// <param name="underThumb">The entity ends below the middle, where a thumb holds it.</param>
    public MoveCameraSAction(IMapEntity mapEntity, bool underThumb, float time, float shortenTimeUnderDistance, Ease ease) : this(time, shortenTimeUnderDistance, ease)
    {
        _toMapEntity = mapEntity;
        _underThumb = underThumb;
    }

    public MoveCameraSAction(Vector3 positionPreset, float time, float shortenTimeUnderDistance, Ease ease) : this(time, shortenTimeUnderDistance, ease) =>
        _positionPreset = positionPreset;

    public bool IsInstant { get; set; }
    public bool SkipBlockingWindows { get; set; }

    /// <summary>These four play beside the way there. The action lasts as long as the longest of them.</summary>
    public MoveCameraSAction AddTranslateAction(Vector3 toPosition, float time, Ease ease) =>
        Add(camera => Tweens.To(() => camera.LookAtPosition, value => camera.LookAtPosition = value, toPosition, time), ease);

    public MoveCameraSAction AddScaleAction(float toScale, float time, Ease ease) =>
        Add(camera => Tweens.To(() => camera.CameraScale, value => camera.CameraScale = value, toScale, time), ease);

    public MoveCameraSAction AddRotateAction(float toRotation, float time, Ease ease) =>
        Add(camera => Tweens.To(() => camera.CameraRotation, value => camera.CameraRotation = value, toRotation, time), ease);

    public MoveCameraSAction AddVerticalAngleAction(float toAngle, float time, Ease ease) =>
        Add(camera => Tweens.To(() => camera.CameraVerticalAngle, value => camera.CameraVerticalAngle = value, toAngle, time), ease);

    /// <summary>Brings to the player's eye what happens there. What is seen well already moves nothing.</summary>
    /// <param name="room">How far around it the player wants to look, too.</param>
    public static MoveCameraSAction Show(IMapEntity mapEntity, float time = UsualTime, float room = 0) =>
        new(mapEntity, time, Near, Ease.InOutQuad) { _goesNoFurtherThanNeeded = true, _room = room };
    public static MoveCameraSAction Show(Vector3 position, float time = UsualTime) => new(position, time, Near, Ease.InOutQuad) { _goesNoFurtherThanNeeded = true };

    /// <summary>Brings the place to the middle.</summary>
    public static MoveCameraSAction GoTo(Vector3 position, float time = UsualTime) => new(position, time, Near, Ease.InOutQuad);

    public virtual bool TryGetPosition(out Vector3 position)
    {
        position = _positionPreset ?? Vector3.Zero;
        if (_toMapEntity == null)
            return _positionPreset != null;
        if (_toMapEntity is not IVisualMapEntity visual)
            return _toMapEntity.TryGetParentContainerPosition(out position);
        if (!visual.IsGraphicVisible())
            return false;
        position = visual.GetPosition();
        if (_underThumb && AGame.TryGetService(out CameraController? camera))
            position = camera.GetPosUnderThumb(position);
        return true;
    }

    protected override bool TryGetAnimation([NotNullWhen(true)] out Tween? tween)
    {
        tween = null;
        if (!TryGetPosition(out var target) || !AGame.TryGetService(out CameraController? camera))
            return false;
        if (_goesNoFurtherThanNeeded)
            target = camera.GetNearestView(target, _room);
        _targetPosition = target;
        if (IsInstant)
            return false;
        if (_sequence != null)
        {
            AddTranslateAction(target, _time, _ease);
            tween = _sequence;
            return true;
        }
        var time = _time;
        if (_shortenTimeUnderDistance > 0)
            time *= Math.Min(1, Vector3.Distance(target, camera.LookAtPosition) / _shortenTimeUnderDistance);
        tween = Tweens.To(() => camera.LookAtPosition, value => camera.LookAtPosition = value, target, time).Eased(_ease).On(camera);
        tween.Pause();
        return true;
    }

    protected override void HandleActionCompleted()
    {
        if (Tween == null && _targetPosition is { } target && AGame.TryGetService(out CameraController? camera))
            camera.LookAtPosition = target;
    }

    private MoveCameraSAction Add(Func<CameraController, Tween> createTween, Ease ease)
    {
        if (!AGame.TryGetService(out CameraController? camera))
            return this;
        if (_sequence == null)
        {
            _sequence = new TweenSequence();
            _sequence.On(camera).Pause();
        }
        _sequence.Insert(0, createTween(camera).Eased(ease));
        return this;
    }
}
