/*
 * Keeps the record of one piece, shared by reference between whoever queued it and the container
 * that holds it. MeshArrays writes the starts and the index at each rebuild, while the counts must
 * be set before.
 */
namespace Tavu.Render.MeshMerge;

/// <summary>Where one piece lies in the mesh that it was merged into.</summary>
public sealed class SubMeshDetail : IDisposable
{
    private static readonly TempPool<SubMeshDetail> Pool = new(() => new SubMeshDetail(), detail => detail.IsReleased = false);

    public MergedMeshID MergedMeshID { get; init; }
    public DoubleShortID PathID { get; private set; }

    /// <summary>
    /// Holds until the next rebuild. With pieces of 10, 4 and 6 vertices the third starts at 14,
    /// and at 10 once the second is gone.
    /// </summary>
    public int VertexStart { get; set; }
    public int VertexCount { get; set; }
    public int IndexStart { get; set; }
    public int IndexCount { get; set; }

    /// <summary>Its place among the pieces of the same mesh.</summary>
    public int MeshIndex { get; set; }

    public bool IsMerged { get; set; }
    public bool IsReleased { get; private set; }
    public bool IsMarkedForDeletion { get; private set; }

    public static SubMeshDetail GetMergedSubMeshInfo() => Pool.Get();

    public void SetValues(DoubleShortID pathID, int vertexStart, int vertexCount, int indexStart, int indexCount, int meshIndex)
    {
        PathID = pathID;
        (VertexStart, VertexCount) = (vertexStart, vertexCount);
        (IndexStart, IndexCount) = (indexStart, indexCount);
        MeshIndex = meshIndex;
    }

    /// <summary>
    /// Only sets the mark; the vertices stay in the mesh until an updater made afterwards rebuilds
    /// it.
    /// </summary>
    public void MarkForDeletion() => IsMarkedForDeletion = true;

    /// <summary>
    /// Drop all references after this, since the pool may hand the same object out for another
    /// piece.
    /// </summary>
    public void Dispose()
    {
        IsReleased = true;
        Pool.Return(this);
    }
}
