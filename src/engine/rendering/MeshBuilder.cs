using System.Numerics;

namespace Engine.Rendering;

/// <summary>Joins coloured primitives into one mesh; each face keeps one normal.</summary>
public sealed class MeshBuilder
{
    /// <summary>Placement of the primitives added from now on.</summary>
    public Matrix4x4 Matrix { get; set; } = Matrix4x4.Identity;
    public Color Color { get; set; } = Color.White;
    public int VertexCount => throw new System.NotImplementedException();
    public void Clear() => throw new System.NotImplementedException();
    public void Box(Vector3 size) => throw new System.NotImplementedException();
    /// <summary>A column that narrows to <paramref name="top"/> of its foot: prism at 1, cone at 0.</summary>
    public void Frustum(float radius, float height, float top, int sides) => throw new System.NotImplementedException();
    public void Ball(float radius, int sides) => throw new System.NotImplementedException();
    public void Roof(Vector3 size) => throw new System.NotImplementedException();
    public void HexTile(float radius, float height, float bevel, Color side) => throw new System.NotImplementedException();
    public void AddTo(Mesh mesh) => throw new System.NotImplementedException();
    public Mesh ToMesh(string name) => throw new System.NotImplementedException();
}
