using Engine.Rendering;
using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>Gives what floats free over the map the size that it would have on the screen. What stands on a cell is a <see cref="CellSign"/>.</summary>
public sealed class SteadySize : Component
{
    /// <summary>Half the height that is seen; beyond it, elements shrink.</summary>
    internal const float Far = 14;

    private static readonly Vector2 Reference = new(1600, 900);

    private CameraController? _camera;

    /// <summary>How large a canvas unit is in the world. From far away signs grow smaller, or they would cover what they belong to.</summary>
    internal static float UnitFor(Camera camera)
    {
        var seen = camera.OrthographicSize <= Far ? camera.OrthographicSize : Far * MathF.Pow(camera.OrthographicSize / Far, 0.4f);
        return 2 * seen / MathF.Max(Reference.Y, Reference.X / camera.Aspect);
    }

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
        if (_camera.OrNull()?.MainCamera is not { } camera || Transform.Parent is not { LossyScale.X: not 0 and var around })
            return;
        var unit = UnitFor(camera) / around;
        if (!Maths.Near(Transform.LocalScale.X, unit))
            Transform.LocalScale = new Vector3(unit);
    }
}
