using Engine.Rendering;

namespace Tavu.TurnBasedGame.Map.Controls;

/// <summary>Hands a tap to what lies under it on the map. Only the object that is hit is asked, not those above it.</summary>
public class TapControlRaycaster : Component
{
    private LevelControls _levelControls = null!;

    [Authored] public Camera Camera = null!;

    public void OnTap(float screenX, float screenY)
    {
        var position = new Vector2(screenX, screenY);
        if (Physics.RayCast(Camera.ScreenRay(position), out var hit) && hit.Collider.SceneObject.Get<ITapHandler>() is { } handler)
            handler.OnTap(position, hit);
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
}
