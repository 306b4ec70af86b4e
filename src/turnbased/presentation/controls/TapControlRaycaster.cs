using Engine.Rendering;
using Engine.Ui;

namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>
/// Hands a tap to what lay under it on the map when the finger came down: the map may have moved since. Only the object that is hit
/// is asked, not those above it. The second tap of a hasty player does not reach the map when the first has closed the panel there.
/// </summary>
public class TapControlRaycaster : Component
{
    private const float DoubleTapTime = 0.4f;
    /// <summary>In pixels.</summary>
    private const float DoubleTapDistance = 12;

    private LevelControls _levelControls = null!;
    private RayHit? _pressed;
    private (float Time, Vector2 Place) _interfacePress = (float.NegativeInfinity, default);
    private bool _isMeantForInterface;

    [Authored] public Camera Camera = null!;

    public void OnTap(float screenX, float screenY)
    {
        if (_isMeantForInterface)
            return;
        var position = new Vector2(screenX, screenY);
        var hit = _pressed ?? Find(position);
        _pressed = null;
        if (hit is { Collider: var collider } && collider.Exists() && collider.SceneObject.Get<ITapHandler>() is { } handler)
            handler.OnTap(position, hit.Value);
        else
            MapEvents.Raise(new TappedBesideMapEvent());
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (!Input.PrimaryPressed)
            return;
        _pressed = Find(Input.Position);
        var isOverInterface = Pointers.IsOverInterface(Input.Position);
        _isMeantForInterface = !isOverInterface && Clock.UnscaledTime - _interfacePress.Time < DoubleTapTime
            && Vector2.Distance(Input.Position, _interfacePress.Place) < DoubleTapDistance;
        if (isOverInterface)
            _interfacePress = (Clock.UnscaledTime, Input.Position);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _levelControls = SceneObject.Require<LevelControls>();
        _levelControls.OnTapGesture += OnTap;
    }

    protected override void WhenDestroyed()
    {
        _levelControls.OnTapGesture -= OnTap;
        base.WhenDestroyed();
    }

    private RayHit? Find(Vector2 position) => Physics.RayCast(Camera.PointerRay(position), out var hit) ? hit : null;
}
