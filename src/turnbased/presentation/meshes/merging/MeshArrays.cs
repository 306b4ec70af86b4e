using System.Runtime.InteropServices;
using Engine.Rendering;

namespace Tavu.Render.MeshMerge;

/// <summary>
/// The channels of a merged mesh while it is rebuilt. Whatever stays is moved down over what goes, new pieces are added at the
/// end. The lists are kept for the next mesh.
/// </summary>
public sealed class MeshArrays(int vertexCount, int indexCount)
{
    private static readonly Color32 White = new(255, 255, 255);

    private List<Vector2>? _uvs2;
    private List<Vector2>? _uvs3;

    public List<Vector3> Vertices { get; } = new(vertexCount);
    public List<Vector3> Normals { get; } = new(vertexCount);
    public List<int> Triangles { get; } = new(indexCount);
    public List<Vector2> Uvs { get; } = new(vertexCount);
    public List<Color32> Color32 { get; } = [];
    public TempMeshData TempMeshData { get; } = new();

    /// <summary>Where the next vertex, the next index and the next piece go.</summary>
    public int VertexOffset { get; set; }
    public int TriangleOffset { get; set; }
    public int MeshOffset { get; set; }

    /// <summary>The second and third channel of texture coordinates, made by the first piece that has them.</summary>
    public List<Vector2> Uvs2 => _uvs2 ??= new(vertexCount);
    public List<Vector2> Uvs3 => _uvs3 ??= new(vertexCount);
    public List<Vector2> EmptyUvs2 => _uvs2 ??= [];
    public List<Vector2> EmptyUvs3 => _uvs3 ??= [];
    public bool IsUV2Set => _uvs2 is { Count: > 0 };
    public bool IsUV3Set => _uvs3 is { Count: > 0 };

    public void Reset()
    {
        (VertexOffset, TriangleOffset, MeshOffset) = (0, 0, 0);
        Vertices.Clear();
        Normals.Clear();
        Triangles.Clear();
        Uvs.Clear();
        Color32.Clear();
        _uvs2?.Clear();
        _uvs3?.Clear();
    }

    /// <summary>Adds a piece at the end, and says in its detail where.</summary>
    /// <param name="transform">From the piece into the merged mesh.</param>
    public void Add(Mesh mesh, SubMeshDetail detail, in Matrix4x4 transform)
    {
        var piece = TempMeshData;
        piece.Read(mesh);
        (detail.VertexStart, detail.IndexStart, detail.MeshIndex) = (VertexOffset, TriangleOffset, MeshOffset);
        foreach (ref var index in Extend(Triangles, piece.TempIndices))
            index += VertexOffset;
        foreach (ref var vertex in Extend(Vertices, piece.TempVertices))
            vertex = Vector3.Transform(vertex, transform);
        foreach (ref var normal in Extend(Normals, piece.TempNormals))
            normal = Maths.Normalized(Vector3.TransformNormal(normal, transform));
        Extend(Uvs, piece.TempUVs);
        if (piece.TempColor32.Count > 0)
        {
            FillUp(Color32, VertexOffset, White);
            Extend(Color32, piece.TempColor32);
        }

        TriangleOffset += piece.TempIndices.Count;
        VertexOffset += piece.TempVertices.Count;
        MeshOffset++;
    }

    /// <summary>Pieces may lack a channel that others have: they read as white, and as 0.</summary>
    public void FillUp()
    {
        FillUp(Normals, VertexOffset, Vector3.UnitY);
        if (Color32.Count > 0)
            FillUp(Color32, VertexOffset, White);
        if (IsUV2Set)
            FillUp(_uvs2!, VertexOffset, Vector2.Zero);
        if (IsUV3Set)
            FillUp(_uvs3!, VertexOffset, Vector2.Zero);
    }

    public static void FillUp<T>(List<T> list, int count, T value)
    {
        if (list.Count >= count)
            return;
        var start = list.Count;
        CollectionsMarshal.SetCount(list, count);
        CollectionsMarshal.AsSpan(list)[start..].Fill(value);
    }

    /// <summary>Moves a piece down to where the next one goes.</summary>
    public void CopyMeshToCurrentOffset(SubMeshDetail detail)
    {
        if (VertexOffset != detail.VertexStart)
        {
            CopyVerticesDownwards(detail.VertexStart, VertexOffset, detail.VertexCount);
            CopyDownwardsAndAdd(Triangles, detail.IndexStart, TriangleOffset, detail.IndexCount, VertexOffset - detail.VertexStart);
        }
        (detail.VertexStart, detail.IndexStart, detail.MeshIndex) = (VertexOffset, TriangleOffset, MeshOffset);
        VertexOffset += detail.VertexCount;
        TriangleOffset += detail.IndexCount;
        MeshOffset++;
    }

    /// <summary>Cuts off what lies beyond the last piece.</summary>
    public void CutToOffset()
    {
        Cut(Vertices, VertexOffset);
        Cut(Normals, VertexOffset);
        Cut(Uvs, VertexOffset);
        Cut(Color32, VertexOffset);
        Cut(_uvs2, VertexOffset);
        Cut(_uvs3, VertexOffset);
        Cut(Triangles, TriangleOffset);
    }

    public static void CopyDownwards<T>(List<T> list, int fromIndex, int toIndex, int count)
    {
        if (toIndex > fromIndex)
            throw new ArgumentException($"{toIndex} lies above {fromIndex}", nameof(toIndex));
        var items = CollectionsMarshal.AsSpan(list);
        items.Slice(fromIndex, count).CopyTo(items[toIndex..]);
    }

    public static void CopyDownwardsAndAdd(List<int> list, int fromIndex, int toIndex, int count, int addValueToEachItem)
    {
        CopyDownwards(list, fromIndex, toIndex, count);
        foreach (ref var item in CollectionsMarshal.AsSpan(list).Slice(toIndex, count))
            item += addValueToEachItem;
    }

    private void CopyVerticesDownwards(int from, int to, int count)
    {
        CopyDownwards(Vertices, from, to, count);
        CopyDownwards(Normals, from, to, count);
        CopyDownwards(Uvs, from, to, count);
        if (Color32.Count > 0)
            CopyDownwards(Color32, from, to, count);
        if (IsUV2Set)
            CopyDownwards(_uvs2!, from, to, count);
        if (IsUV3Set)
            CopyDownwards(_uvs3!, from, to, count);
    }

    private static Span<T> Extend<T>(List<T> list, List<T> added)
    {
        list.AddRange(added);
        return CollectionsMarshal.AsSpan(list)[^added.Count..];
    }

    private static void Cut<T>(List<T>? list, int count)
    {
        if (list?.Count > count)
            CollectionsMarshal.SetCount(list, count);
    }
}

/// <summary>Lists into which one piece after the other is read.</summary>
public sealed class TempMeshData
{
    public List<Vector3> TempVertices { get; } = [];
    public List<Vector3> TempNormals { get; } = [];
    public List<int> TempIndices { get; } = [];
    public List<Vector2> TempUVs { get; } = [];
    public List<Color32> TempColor32 { get; } = [];

    public void Read(Mesh mesh)
    {
        mesh.GetVertices(TempVertices);
        mesh.GetNormals(TempNormals);
        mesh.GetTriangles(0, TempIndices);
        mesh.GetUv(0, TempUVs);
        mesh.GetColors(TempColor32);
    }
}
