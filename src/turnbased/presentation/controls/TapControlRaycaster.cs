using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>
/// Hands a tap to what lay under it on the map when the finger came down: the map may have moved since. Only the object that is hit
/// is asked, not those above it.
/// </summary>
public class TapControlRaycaster : Component
{
    private LevelControls _levelControls = null!;
    private RayHit? _pressed;

    [Authored] public Camera Camera = null!;

    public void OnTap(float screenX, float screenY)
    {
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
        if (Input.PrimaryPressed)
            _pressed = Find(Input.Position);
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
