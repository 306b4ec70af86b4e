using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Utils.PositionTranslator;

/// <summary>Translates by the camera of a canvas; without a camera every answer is zero.</summary>
public abstract class ACanvasPositionTranslator : APositionTranslator
{
    [Authored, AllowNull] public Canvas Canvas = null;
    /// <summary>Points of the view and the screen land on the canvas's plane.</summary>
    [Authored] public bool ClampToPlane = true;

    public override Vector3 WorldToViewport(Vector3 point) => Camera?.WorldToViewport(point) ?? Vector3.Zero;
    public override Vector3 WorldToScreen(Vector3 point) => Camera?.WorldToScreen(point) ?? Vector3.Zero;
    public override Vector3 ViewportToWorld(Vector3 point) => ViewportToWorld(point, ClampToPlane);
    public override Vector3 ScreenToWorld(Vector3 point) => ScreenToWorld(point, ClampToPlane);

    public Vector3 ViewportToWorld(Vector3 point, bool clampToPlane) => Camera?.ViewportToWorld(OnPlane(point, clampToPlane)) ?? Vector3.Zero;
    public Vector3 ScreenToWorld(Vector3 point, bool clampToPlane) => Camera?.ScreenToWorld(OnPlane(point, clampToPlane)) ?? Vector3.Zero;

    protected override void WhenCreated()
    {
        Canvas ??= Require<Canvas>();
        base.WhenCreated();
    }

    private Camera? Camera => Canvas.Camera.OrNull();

    // Interface cameras stand at z 0 and look north, so the canvas's z is its distance.
    private Vector3 OnPlane(Vector3 point, bool clampToPlane) => clampToPlane ? point.WithZ(Canvas.Transform.LocalPosition.Z) : point;
}
