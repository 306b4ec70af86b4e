/*
 * Records which mesh is to be merged, where it stands and how large it will be, all read when it
 * is queued, so that a later move of its object has no effect on the merge.
 */
using Engine.Rendering;
using Tavu.Render.MeshModification;

namespace Tavu.Render.MeshMerge;

/// <summary>A piece that waits to be merged.</summary>
/// <param name="Filter">Where the mesh was found; none for a bare mesh.</param>
public readonly record struct EnqueuedMesh(MeshFilter? Filter, Mesh Mesh, Matrix4x4 LocalToWorldMatrix, SubMeshDetail SubMeshDetail, IMeshModification? MeshModification)
{
    public EnqueuedMesh(MeshFilter filter, MergedMeshID id, IMeshModification? modification)
        : this(filter, filter.SharedMesh!, filter.Transform.LocalToWorld, GetSubMeshDetail(filter.SharedMesh!, id, modification), modification) { }

    public EnqueuedMesh(Mesh mesh, Matrix4x4 localToWorldMatrix, MergedMeshID id, IMeshModification? modification)
        : this(null, mesh, localToWorldMatrix, GetSubMeshDetail(mesh, id, modification), modification) { }

    /// <summary>
    /// The counts are those after the modification. Without one they are the mesh's own, with the
    /// indices of submesh 0 alone.
    /// </summary>
    public static SubMeshDetail GetSubMeshDetail(Mesh mesh, MergedMeshID id, IMeshModification? modification) => new()
    {
        MergedMeshID = id,
        VertexCount = modification?.GetFinalVertexCount(mesh) ?? mesh.VertexCount,
        IndexCount = modification?.GetFinalIndexCount(mesh) ?? mesh.IndexCount(0),
    };
}
