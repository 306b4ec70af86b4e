using Engine.Rendering;

namespace Tavu.Render.MeshMerge;

/// <summary>One merged mesh, and which pieces lie in it.</summary>
public sealed class SubMeshContainer(MeshFilter meshFilter)
{
    /// <summary>Indices have 16 bits.</summary>
    public const int MaxVertices = 65534;

    private static int _count;

    public ushort ID { get; } = (ushort)_count++;
    public MeshFilter MeshFilter => meshFilter;
    public Mesh MergedMesh => meshFilter.SharedMesh!;

    /// <summary>In the order in which they lie in the mesh.</summary>
    public List<SubMeshDetail> SubMeshInfos { get; } = [];

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public int MeshCount { get; private set; }

    public void SetValues(int vertCount, int triCount, int meshCount) => (VertexCount, IndexCount, MeshCount) = (vertCount, triCount, meshCount);
    public void AddValues(int vertCount, int triCount, int meshCount) => SetValues(VertexCount + vertCount, IndexCount + triCount, MeshCount + meshCount);

    [ResetStatics]
    private static void ResetStatics() => _count = 0;
}
