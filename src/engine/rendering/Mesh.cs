using System.Collections.Generic;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>A shape of triangles, at most 65,535 vertices. Lists are copied in and out.</summary>
public sealed class Mesh : EngineObject
{
    public string Name { get; set; } = "";
    public int VertexCount => throw new System.NotImplementedException();
    public int SubMeshCount { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public Bounds Bounds => throw new System.NotImplementedException();
    public void Clear() => throw new System.NotImplementedException();
    public void MarkDynamic() => throw new System.NotImplementedException();

    public void GetVertices(List<Vector3> into) => throw new System.NotImplementedException();
    public void SetVertices(List<Vector3> from) => throw new System.NotImplementedException();
    public void GetNormals(List<Vector3> into) => throw new System.NotImplementedException();
    public void SetNormals(List<Vector3> from) => throw new System.NotImplementedException();
    public void GetTangents(List<Vector4> into) => throw new System.NotImplementedException();
    public void SetTangents(List<Vector4> from) => throw new System.NotImplementedException();
    public void GetColors(List<Color32> into) => throw new System.NotImplementedException();
    public void SetColors(List<Color32> from) => throw new System.NotImplementedException();
    public void GetUv(int channel, List<Vector2> into) => throw new System.NotImplementedException();
    public void GetUv(int channel, List<Vector4> into) => throw new System.NotImplementedException();
    public void SetUv(int channel, List<Vector2> from) => throw new System.NotImplementedException();
    public void SetUv(int channel, List<Vector4> from) => throw new System.NotImplementedException();
    public void GetTriangles(int subMesh, List<int> into) => throw new System.NotImplementedException();
    public void SetTriangles(int subMesh, List<int> from) => throw new System.NotImplementedException();
}
