/*
 * Gives drawable components a common base with materials, shadow switches and a sort order, and
 * leaves the shape and its Bounds to each subclass. A MeshRenderer takes no mesh itself but
 * requires a MeshFilter, which has one; a SkinnedRenderer carries mesh and joints directly.
 * Sprites, lines and trails are described by a few properties of their own instead of a mesh.
 */
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Draws a shape with materials.</summary>
public abstract class Renderer : Component
{
    /// <summary>
    /// Starts empty, not null. The setter keeps the very array it is given, so a later change to an
    /// element shows through each reference to that array, including in other renderers that were
    /// handed it.
    /// </summary>
    [Authored] public Material[] SharedMaterials { get; set; } = [];
    public Material? SharedMaterial { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    /// <summary>A copy of its own, made at first access.</summary>
    public Material Material { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    [Authored] public bool CastShadows { get; set; } = true;
    [Authored] public bool ReceiveShadows { get; set; } = true;
    [Authored] public int SortOrder { get; set; }
    public abstract Bounds Bounds { get; }
    public void ReadValues(PropertyBlock into) => throw new System.NotImplementedException();
    public void WriteValues(PropertyBlock? from) => throw new System.NotImplementedException();
}

public class MeshFilter : Component
{
    [Authored] public Mesh? SharedMesh { get; set; }
    /// <summary>A copy of its own, made at first access.</summary>
    public Mesh Mesh { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
}

[Requires(typeof(MeshFilter))]
public class MeshRenderer : Renderer
{
    public override Bounds Bounds => throw new System.NotImplementedException();
}

public class SkinnedRenderer : Renderer
{
    /// <summary>
    /// Held here because, unlike MeshRenderer, this class requires no MeshFilter. Neither the mesh
    /// nor Joints is marked Authored, as MeshFilter.SharedMesh is.
    /// </summary>
    public Mesh? SharedMesh { get; set; }
    public Transform[] Joints { get; set; } = [];
    public override Bounds Bounds => throw new System.NotImplementedException();
    /// <summary>Writes the present pose in its own space, times its world scale.</summary>
    public void Bake(Mesh into) => throw new System.NotImplementedException();
}

public class SpriteRenderer : Renderer
{
    [Authored] public Sprite? Sprite { get; set; }
    [Authored] public Color Color { get; set; } = Color.White;
    public override Bounds Bounds => throw new System.NotImplementedException();
}

public class LineRenderer : Renderer
{
    /// <summary>
    /// The getter hands out the list itself, so Points.Add changes this line without assigning the
    /// property again; a list assigned to two lines is shared by both.
    /// </summary>
    [Authored] public List<Vector3> Points { get; set; } = [];
    [Authored] public float Width { get; set; } = 0.1f;
    [Authored] public bool Loop { get; set; }
    [Authored] public Color Color { get; set; } = Color.White;
    public override Bounds Bounds => throw new System.NotImplementedException();
}

public class TrailRenderer : Renderer
{
    /// <summary>
    /// A trail has no list of points to set, only this span of time.
    /// </summary>
    [Authored] public float Seconds { get; set; } = 0.5f;
    [Authored] public float Width { get; set; } = 0.1f;
    [Authored] public Color Color { get; set; } = Color.White;
    public override Bounds Bounds => throw new System.NotImplementedException();
    public void Clear() => throw new System.NotImplementedException();
}
