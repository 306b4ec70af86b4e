/*
 * Stretches a flat square with the orthographic view, measured once at creation and then followed
 * through the controller's size event until destruction.
 */
using Engine.Rendering;
using Tavu.TurnBasedGame.Map.Controls;

namespace Tavu.TurnBasedGame.UI;

/// <summary>A sheet before the map that always fills the camera's view.</summary>
[Requires(typeof(MeshFilter))]
public sealed class CoverAlphaQuad : Component
{
    private readonly Mesh _quad = CreateQuad();

    /// <summary>For each unit of the view.</summary>
    [Authored] public Vector2 BaseScale = Vector2.One;
    [Authored] public CameraController CameraController = null!;

    public void SetSize(float width, float height) =>
        Transform.LocalScale = new Vector3(BaseScale * new Vector2(width, height), Transform.LocalScale.Z);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        CameraController.OnOrthographicSizeChangedEvent += SetSize;
        // The controller may have told its size before this subscribed, so the first is read here,
        // which needs its MainCamera.
        var size = CameraController.GetOrthoViewportWindowSize();
        SetSize(size.X, size.Y);
        Require<MeshFilter>().SharedMesh = _quad;
    }

    protected override void WhenDestroyed()
    {
        CameraController.OnOrthographicSizeChangedEvent -= SetSize;
        // Each sheet makes its own mesh, so it goes with it.
        Destroy(_quad);
        base.WhenDestroyed();
    }

    private static Mesh CreateQuad()
    {
        var quad = new Mesh { Name = "Cover" };
        // Corners lie 1 from the middle: at BaseScale 1, a view 16 wide gives scale 16 and a sheet
        // 32 wide, before its parents' scale.
        quad.SetVertices([new(1, 1, 0), new(1, -1, 0), new(-1, -1, 0), new(-1, 1, 0)]);
        quad.SetUv(0, new List<Vector2> { new(1, 1), new(1, 0), new(0, 0), new(0, 1) });
        quad.SetTriangles(0, [0, 1, 2, 2, 3, 0]);
        return quad;
    }
}
