using System;
using System.Numerics;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Where a copy of a template stands alone before a camera, far from all that scenes show. For one picture; <see cref="ModelImage"/> shows what moves.</summary>
public sealed class Studio : IDisposable
{
    private const int Layer = 30;
    private static readonly Vector3 ForOnePicture = new(0, -7000, 0);

    public Studio(SceneObject template) : this(template, ForOnePicture) { }

    internal Studio(SceneObject template, Vector3 place, Scene? scene = null)
    {
        Root = new SceneObject("Studio of " + template.Name);
        if (scene != null)
            SceneManager.MoveTo(Root, scene);
        Root.Transform.Position = place;
        Model = EngineObject.Copy(template, Root.Transform);
        Model.Transform.LocalPosition = default;
        Model.SetActive(true);
        using var parts = TempList<Transform>.GetList();
        Model.GetAllBelow(parts, true);
        foreach (var part in parts)
            part.SceneObject.Layer = Layer;
        Camera = Model.GetBelow<Camera>() ?? AddCamera();
        Camera.Layers = LayerMask.Of(Layer);
        Camera.IsEnabled = false;
    }

    internal SceneObject Root { get; }
    public SceneObject Model { get; }

    /// <summary>The template's own, or a new one that leaves the ground of the picture clear.</summary>
    public Camera Camera { get; }

    /// <summary>The picture belongs to the caller.</summary>
    public RenderTexture Take(int width, int height)
    {
        var picture = new RenderTexture(width, height) { Name = Root.Name };
        Camera.Target = picture;
        Camera.Render();
        picture.DropDepth();
        return picture;
    }

    /// <summary>For a template that is needed only for its picture. Large lands take some megabytes.</summary>
    public void ForgetShapes()
    {
        using var shapes = TempList<MeshFilter>.GetList();
        using var figures = TempList<SkinnedRenderer>.GetList();
        Model.GetAllBelow(shapes, true);
        Model.GetAllBelow(figures, true);
        shapes.ForEach(shape => shape.SharedMesh?.Forget());
        figures.ForEach(figure => figure.SharedMesh?.Forget());
    }

    public void Dispose() => EngineObject.DestroyNow(Root);

    private Camera AddCamera()
    {
        var camera = new SceneObject("Camera", Root.Transform).Add<Camera>();
        camera.Background = Color.Clear;
        return camera;
    }
}
