using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;
using Engine.Ui;

namespace Engine.Rendering;

/// <summary>Draws a shape with materials; below a canvas at its element's place, over what lies behind it there.</summary>
public abstract class Renderer : Component
{
    private Material? _own;
    private PropertyBlock? _values;
    /// <summary>Its place on a canvas; without one the cameras draw it.</summary>
    private RectTransform? _place;

    /// <summary>One for each part of the mesh; without any the engine's own lit material is used.</summary>
    [Authored] public Material[] SharedMaterials { get; set; } = [];

    public Material? SharedMaterial
    {
        get => SharedMaterials.Length > 0 ? SharedMaterials[0].OrNull() : null;
        set
        {
            if (value == null)
                SharedMaterials = [];
            else if (SharedMaterials.Length == 0)
                SharedMaterials = [value];
            else
                SharedMaterials = [value, .. SharedMaterials[1..]];
        }
    }

    /// <summary>A copy of its own, made at first access.</summary>
    public Material Material
    {
        get
        {
            if (_own == null || _own != SharedMaterial)
                SharedMaterial = _own = new Material(SharedMaterial ?? DefaultMaterial);
            return _own;
        }
        set => SharedMaterial = _own = value;
    }

    [Authored] public bool CastShadows { get; set; } = true;
    [Authored] public bool ReceiveShadows { get; set; } = true;
    /// <summary>Among blended things a higher one is drawn later.</summary>
    [Authored] public int SortOrder { get; set; }
    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Values of this renderer alone; null while there are none.</summary>
    internal virtual PropertyBlock? Values => _values is { IsEmpty: false } ? _values : null;
    /// <summary>Its place in the list of enabled renderers.</summary>
    internal int ListIndex { get; set; }
    internal int SortId { get; set; }
    internal bool IsLit => (SharedMaterial ?? DefaultMaterial).Info.Program == ShaderProgram.Lit;
    internal virtual Material DefaultMaterial => RenderingModule.Current.Lit;

    public void ReadValues(PropertyBlock into)
    {
        into.Clear();
        if (_values != null)
            into.Values.CopyFrom(_values.Values);
    }

    public void WriteValues(PropertyBlock? from)
    {
        if (from == null)
            _values?.Clear();
        else
            (_values ??= new PropertyBlock()).Values.CopyFrom(from.Values);
    }

    /// <summary>Hands its meshes to a pass that sees its bounds.</summary>
    internal abstract void Collect(PassBuilder pass);

    /// <summary>Adds every part of a mesh with its material; materials beyond the parts draw the last part again.</summary>
    internal void CollectMesh(PassBuilder pass, Mesh mesh, in Matrix4x4 world, Matrix4x4[]? joints = null)
    {
        if (SharedMaterials.Length == 0)
        {
            for (var i = 0; i < mesh.SubMeshCount; i++)
                pass.Add(this, mesh, i, DefaultMaterial, world, joints);
            return;
        }
        for (var i = 0; i < SharedMaterials.Length; i++)
        {
            var material = SharedMaterials[i];
            if (material.Exists())
                pass.Add(this, mesh, System.Math.Min(i, mesh.SubMeshCount - 1), material, world, joints);
        }
    }

    /// <summary>Hands its meshes to the canvas that it stands on.</summary>
    internal void AddToCanvas(Camera camera, List<DrawItem> into)
    {
        if (this.Exists())
            RenderingModule.Current.OnCanvas.AddTo(into, this, camera);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Enter();
    }

    protected override void WhenParentChanged()
    {
        base.WhenParentChanged();
        if (!IsActiveAndEnabled)
            return;
        Leave();
        Enter();
    }

    protected override void WhenDisabled()
    {
        Leave();
        base.WhenDisabled();
    }

    private void Enter()
    {
        if (Transform is RectTransform rect && GetAbove<Canvas>(inactive: true) != null)
            SetOnCanvas(_place = rect, this);
        else
            RenderingModule.Current.Renderers.Add(this);
    }

    private void Leave()
    {
        if (_place == null)
            RenderingModule.Current.Renderers.Remove(this);
        else
            SetOnCanvas(_place, null);
        _place = null;
    }

    private static void SetOnCanvas(RectTransform place, Renderer? drawn)
    {
        place.Drawn = drawn;
        CanvasModule.Current.MarkOrder(place);
    }
}
