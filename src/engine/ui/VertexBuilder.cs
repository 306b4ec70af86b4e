/*
 * Carries vertices and triangles from a graphic to its canvas: CanvasDrawing clears one builder,
 * lets the graphic and then its mesh effects work on it, and has the geometry take the result.
 */
using System.Numerics;

namespace Engine.Ui;

public struct UiVertex
{
    public Vector3 Position;
    public Vector3 Normal;
    public Vector4 Tangent;
    public Color32 Color;
    public Vector4 Uv0;
    public Vector4 Uv1;
    /// <summary>
    /// Like Normal, Tangent and Uv3, this reaches the mesh only for graphics with a Material.
    /// </summary>
    public Vector4 Uv2;
    public Vector4 Uv3;
}

public sealed class VertexBuilder
{
    public int Count => throw new System.NotImplementedException();
    public void Clear() => throw new System.NotImplementedException();
    /// <summary>
    /// Gives a struct by value, so changes to it must go back through Set.
    /// </summary>
    public UiVertex Get(int index) => throw new System.NotImplementedException();
    public void Set(int index, UiVertex vertex) => throw new System.NotImplementedException();
    public int Add(UiVertex vertex) => throw new System.NotImplementedException();
    public void AddTriangle(int a, int b, int c) => throw new System.NotImplementedException();
}
