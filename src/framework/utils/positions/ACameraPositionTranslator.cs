/*
 * Passes all four conversions straight to one camera, which must be authored or found in
 * WhenCreated before the first call.
 */
using Engine.Rendering;

namespace Tavu.Utils.PositionTranslator;

/// <summary>Translates by one camera, its own object's unless another is authored.</summary>
public abstract class ACameraPositionTranslator : APositionTranslator
{
    [Authored, AllowNull] public Camera Camera = null;

    public override Vector3 WorldToViewport(Vector3 point) => Camera.WorldToViewport(point);
    public override Vector3 ViewportToWorld(Vector3 point) => Camera.ViewportToWorld(point);
    public override Vector3 WorldToScreen(Vector3 point) => Camera.WorldToScreen(point);
    public override Vector3 ScreenToWorld(Vector3 point) => Camera.ScreenToWorld(point);

    protected override void WhenCreated()
    {
        // Comes before the base call, which may register this translator as a service, so that its
        // finders meet a camera already set.
        Camera ??= Require<Camera>();
        base.WhenCreated();
    }
}
