using System.Collections.Generic;
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Base of all visible elements; one per object.</summary>
[Requires(typeof(RectTransform))]
public abstract class Graphic : Component
{
    private Color _color = Color.White;
    private Material? _material;

    [Authored]
    public virtual Color Color
    {
        get => _color;
        set => Change(ref _color, value);
    }

    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }

    /// <summary>Null draws with the interface's own material.</summary>
    [Authored]
    public Material? Material
    {
        get => _material.OrNull();
        set
        {
            if (ReferenceEquals(_material, value))
                return;
            _material = value;
            MarkMaterial();
        }
    }

    /// <summary>Whether the pointer hits it, even where it shows nothing.</summary>
    [Authored] public bool CatchesPointer { get; set; } = true;

    public virtual Texture MainTexture => Texture.White;
    public RectTransform RectTransform => (RectTransform)Transform;

    /// <summary>Not at all clear when the canvas was drawn last.</summary>
    public bool IsSeen => Geometry.Fade > 0;

    internal GraphicGeometry Geometry { get; } = new();

    /// <summary>Multiplied into all colours, which may first lose their own, by the control that the graphic belongs to.</summary>
    internal void SetTint(Color tint, bool isGrey)
    {
        if (Geometry.Tint == tint && Geometry.IsGrey == isGrey)
            return;
        (Geometry.Tint, Geometry.IsGrey) = (tint, isGrey);
        Geometry.NeedsWriting = true;
    }

    /// <summary>Has <see cref="Build"/> called again before the next picture.</summary>
    public void MarkGeometry() => Geometry.IsChanged = true;

    /// <summary>Tells that another material or texture is to be used.</summary>
    public void MarkMaterial() => Geometry.IsMaterialChanged = true;

    /// <summary>Fills the empty builder with triangles in the space of the own rectangle.</summary>
    public virtual void Build(VertexBuilder v) { }

    /// <summary>For members that the triangles depend on.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        MarkGeometry();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        RectTransform.Graphic = this;
        MarkGeometry();
        CanvasModule.Current.MarkOrder(Transform);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (RectTransform.Graphic == this)
            RectTransform.Graphic = null;
        CanvasModule.Current.MarkOrder(Transform);
    }
}

/// <summary>Changes the built geometry of the graphic beside it.</summary>
public interface IMeshEffect
{
    void Modify(VertexBuilder v);
}
