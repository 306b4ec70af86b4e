using Engine.Rendering;
using Engine.Ui;

namespace Tavu.CustomUI.CanvasMeshRendering;

/// <summary>Brings meshes into the triangles of a canvas. What it reads them into is shared by all, so that drawing takes no memory.</summary>
public abstract class ACanvasMeshProvider : Component
{
    private static readonly int ColorName = NameId.Of("_Color");
    private static readonly List<Vector3> TempVertices = [], TempNormals = [];
    private static readonly List<Vector4> TempTangents = [];
    private static readonly List<Vector2> TempUVs = [];
    private static readonly List<Color32> TempColors = [];
    private static readonly List<int> TempIndices = [];
    private static readonly List<Triangle> TempTriangles = [];
    private static readonly Comparison<Triangle> FarthestFirst = static (a, b) => b.Depth.CompareTo(a.Depth);
    private static UiVertex _tempVertex;
    private static Color _drawColor;

    /// <summary>Which of the mesh's texture coordinates are used.</summary>
    [Authored] public int UVChannel { get; set; }

    public abstract Material? Material { get; set; }

    public virtual Texture? GetMainTexture() => Material?.MainTexture;

    /// <param name="place">Leads from the provider's own space to the canvas.</param>
    /// <param name="normals">The same for directions that stand on a face.</param>
    public abstract void Build(VertexBuilder v, Matrix4x4 place, Matrix4x4 normals, Color tint);

    /// <summary>Takes its references from its own object, as soon as code adds it.</summary>
    public virtual void Reset() { }

    protected override void WhenAdded()
    {
        base.WhenAdded();
        Reset();
    }

    protected void UpdateDrawColor(Color tint) =>
        _drawColor = tint * (Material is { } material && material.Has(ColorName) ? material.GetColor(ColorName) : Color.White);

    protected void AddMesh(VertexBuilder v, Mesh mesh, Matrix4x4 place, Matrix4x4 normals)
    {
        var first = v.Count;
        Read(mesh);
        for (var i = 0; i < TempVertices.Count; i++)
        {
            var position = TempVertices[i] = Vector3.Transform(TempVertices[i], place);
            _tempVertex.Position = position with { Z = 0 };
            _tempVertex.Normal = Vector3.TransformNormal(TempNormals[i], normals);
            _tempVertex.Tangent = Vector4.Transform(TempTangents[i], place);
            _tempVertex.Uv0 = new Vector4(TempUVs[i], 0, 0);
            _tempVertex.Color = _drawColor * TempColors[i];
            v.Add(_tempVertex);
        }

        for (var part = 0; part < mesh.SubMeshCount; part++)
        {
            mesh.GetTriangles(part, TempIndices);
            TempTriangles.Clear();
            for (var i = 0; i < TempIndices.Count; i += 3)
                TempTriangles.Add(new Triangle(TempIndices[i], TempIndices[i + 1], TempIndices[i + 2]));
            TempTriangles.Sort(FarthestFirst);
            foreach (var triangle in TempTriangles)
                if (triangle.Normal.Z <= 0)
                    v.AddTriangle(triangle.V1 + first, triangle.V2 + first, triangle.V3 + first);
        }
    }

    /// <summary>Channels that the mesh lacks are filled up.</summary>
    private void Read(Mesh mesh)
    {
        mesh.GetVertices(TempVertices);
        mesh.GetNormals(TempNormals);
        mesh.GetTangents(TempTangents);
        mesh.GetUv(UVChannel, TempUVs);
        mesh.GetColors(TempColors);
        while (TempNormals.Count < TempVertices.Count)
            TempNormals.Add(Vector3.UnitZ);
        while (TempTangents.Count < TempVertices.Count)
            TempTangents.Add(Vector4.UnitX);
        while (TempUVs.Count < TempVertices.Count)
            TempUVs.Add(Vector2.Zero);
        while (TempColors.Count < TempVertices.Count)
            TempColors.Add(Color.White);
    }

    /// <summary>Measured from the vertices that lie on the canvas already.</summary>
    private readonly struct Triangle
    {
        public readonly int V1, V2, V3;
        public readonly float Depth;
        /// <summary>Away from the viewer on faces that he sees from behind.</summary>
        public readonly Vector3 Normal;

        public Triangle(int v1, int v2, int v3)
        {
            (V1, V2, V3) = (v1, v2, v3);
            Vector3 a = TempVertices[v1], b = TempVertices[v2], c = TempVertices[v3];
            Depth = a.Z + b.Z + c.Z;
            Normal = Vector3.Cross(b - a, c - a);
        }
    }
}
