using Engine.Rendering;
using Engine.Ui;

namespace Tavu.CustomUI.CanvasMeshRendering;

/// <summary>Draws meshes as triangles of the canvas, flat and without a camera of their own. A mesh from -1 to 1 fills the smaller side.</summary>
public class CanvasMeshRenderer : Graphic
{
    private static readonly int MatCap = NameId.Of("_MatCap");

    private Vector3 _eulerRotation;
    private float _explicitScale = 1;

    /// <summary>The model that the providers show parts of; they keep their places in it.</summary>
    [Authored] private Transform? Root { get; set; }

    /// <summary>Drawn in this order.</summary>
    [Authored] public List<ACanvasMeshProvider> MeshProviders { get; private set; } = [];

    [Authored] public Vector3 EulerRotation { get => _eulerRotation; set => Change(ref _eulerRotation, value); }
    [Authored] public float ExplicitScale { get => _explicitScale; set => Change(ref _explicitScale, value); }

    /// <summary>Whoever sets it has all its meshes shown.</summary>
    public Transform? RootTransform { get => Root.OrNull(); set => SetRootTransform(value); }

    public override Texture MainTexture =>
        MeshProviders.Count > 0 && MeshProviders[0].OrNull()?.GetMainTexture() is { } texture ? texture : base.MainTexture;

    public void SetRootTransform(Transform? root)
    {
        Root = root;
        if (root.Exists())
            SetupSource(root);
    }

    /// <summary>Shows all meshes of a model, those that follow joints first.</summary>
    public void SetupSource(Transform root)
    {
        MeshProviders.Clear();
        Setup<SkinnedRenderer, CanvasSkinnedMeshProvider>(root);
        Setup<MeshRenderer, CanvasSceneMeshProvider>(root);
        MarkMaterial();
    }

    public override void Build(VertexBuilder v)
    {
        v.Clear();
        if (MeshProviders.Count == 0)
            return;
        if (Material is { } material && material.Has(MatCap) && MeshProviders[0].OrNull()?.Material is { } source && source.Has(MatCap))
            material.SetTexture(MatCap, source.GetTexture(MatCap));

        var placement = Placement();
        foreach (var provider in MeshProviders)
        {
            if (!provider.Exists())
                continue;
            var place = RootTransform is { } root
                ? provider.Transform.LocalToWorld * root.WorldToLocal * placement
                : placement;
            var normals = Matrix4x4.Invert(place, out var inverse) ? Matrix4x4.Transpose(inverse) : default;
            provider.Build(v, place, normals, Color);
        }
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (Material is { } shared)
            Material = new Material(shared);
    }

    /// <summary>Models move.</summary>
    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        MarkGeometry();
    }

    /// <summary>Turns a model and fits it into the rectangle.</summary>
    private Matrix4x4 Placement()
    {
        var size = RectTransform.Rect.Size;
        return Matrix4x4.CreateScale(Math.Min(size.X, size.Y) * 0.5f * ExplicitScale)
            * Matrix4x4.CreateFromQuaternion(Maths.Euler(EulerRotation));
    }

    private void Setup<TRenderer, TProvider>(Transform root) where TRenderer : Renderer where TProvider : ACanvasMeshProvider
    {
        var renderers = new List<TRenderer>();
        root.GetAllBelow(renderers);
        foreach (var renderer in renderers)
            MeshProviders.Add(renderer.SceneObject.GetOrAdd<TProvider>());
    }
}
