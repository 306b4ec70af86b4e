/*
 * Gives visible interface elements their common colour, material, pointer and geometry members,
 * with virtual ones that subclasses override, and declares the interface for effects that modify
 * built geometry.
 */
using Engine.Rendering;

namespace Engine.Ui;

/// <summary>Base of all visible elements.</summary>
public abstract class Graphic : Component
{
    [Authored] public virtual Color Color { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>
    /// Writes the whole colour back through the virtual Color, so an override of its setter sees
    /// alpha changes too.
    /// </summary>
    public float Alpha { get => Color.A; set => Color = Color with { A = value }; }
    [Authored] public Material? Material { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public bool CatchesPointer { get; set; } = true;
    public virtual Texture MainTexture => Texture.White;
    /// <summary>
    /// The cast throws InvalidCastException when the object has a plain Transform.
    /// </summary>
    public RectTransform RectTransform => (RectTransform)Transform;
    public void MarkGeometry() => throw new System.NotImplementedException();
    public void MarkMaterial() => throw new System.NotImplementedException();
    public virtual void Build(VertexBuilder v) { }
}

/// <summary>Changes the built geometry of the graphic beside it.</summary>
public interface IMeshEffect
{
    void Modify(VertexBuilder v);
}
