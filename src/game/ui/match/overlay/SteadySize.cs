using Engine.Rendering;
using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>Gives an element on the map the size that it would have on the screen. From far away it grows smaller, or it would cover what it belongs to.</summary>
public sealed class SteadySize : Component
{
    /// <summary>Half the height that is seen; beyond it, elements shrink.</summary>
    private const float Far = 14;

    private static readonly Vector2 Reference = new(1600, 900);

    /// <summary>Keeps it at a place in the space of this one, so that it stays at somebody's feet when the camera comes near.</summary>
    [Authored] private Transform? _anchor;
    [Authored] private Vector3 _place;

    private CameraController? _camera;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        AGame.TryGetService(out _camera);
        Fit();
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        Fit();
    }

    private void Fit()
    {
        if (_camera.OrNull()?.MainCamera is not { } camera || Transform.Parent is not { } parent)
            return;
        var around = parent.LossyScale.X;
        if (around == 0)
            return;
        var seen = camera.OrthographicSize <= Far ? camera.OrthographicSize : Far * MathF.Pow(camera.OrthographicSize / Far, 0.4f);
        var unit = 2 * seen / MathF.Max(Reference.Y, Reference.X / camera.Aspect) / around;
        if (!Maths.Near(Transform.LocalScale.X, unit))
            Transform.LocalScale = new Vector3(unit);
        if (!_anchor.Exists())
            return;
        var place = parent.ToLocal(_anchor.ToWorld(_place));
        if (Vector3.DistanceSquared(place, Transform.LocalPosition) > 1e-4f)
            Transform.LocalPosition = place;
    }
}
