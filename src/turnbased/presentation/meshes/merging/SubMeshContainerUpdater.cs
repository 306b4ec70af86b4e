/*
 * Rebuilds one container's mesh in a single pass from a plan made beforehand. The constructor sums
 * up the pieces present, TryToAddNewMesh books new ones against the vertex limit, and ApplyUpdate
 * reads the mesh into the arrays, closes the gaps, appends the additions and writes all back. The
 * offsets in the arrays and the container's SubMeshInfos advance together, so that the list keeps
 * the order of the mesh. The plan is not emptied afterwards: an updater serves one rebuild.
 */
namespace Tavu.Render.MeshMerge;

/// <summary>Plans what stays in one merged mesh, what goes and what comes, and then rebuilds it.</summary>
public sealed class SubMeshContainerUpdater
{
    private readonly SubMeshContainer _targetContainer;
    private readonly List<EnqueuedMesh> _additions = [];

    /// <summary>
    /// The marks are counted here and not again, so pieces must be marked before the updater is
    /// made.
    /// </summary>
    public SubMeshContainerUpdater(SubMeshContainer container)
    {
        _targetContainer = container;
        foreach (var piece in container.SubMeshInfos)
            if (piece.IsMarkedForDeletion)
            {
                RemovingVertexCount += piece.VertexCount;
                RemovingIndexCount += piece.IndexCount;
                RemovingMeshCount++;
            }
            else
                Count(piece);
        NeedsUpdate = RemovingMeshCount > 0;
    }

    /// <summary>What the mesh will hold.</summary>
    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }
    public int MeshCount { get; private set; }

    /// <summary>What leaves it. The room is free for new pieces at once.</summary>
    public int RemovingVertexCount { get; }
    public int RemovingIndexCount { get; }
    public int RemovingMeshCount { get; }

    public bool NeedsUpdate { get; private set; }

    /// <summary>False when the mesh has no room for it.</summary>
    public bool TryToAddNewMesh(in EnqueuedMesh enqueuedMesh)
    {
        // Marked pieces are already left out of VertexCount. With 60000 vertices held and 5000 of
        // them marked, it is 55000: a piece of 9534 just fits, one of 9535 is refused. The detail
        // must carry its vertex count by now.
        if (VertexCount + enqueuedMesh.SubMeshDetail.VertexCount > SubMeshContainer.MaxVertices)
            return false;
        _additions.Add(enqueuedMesh);
        Count(enqueuedMesh.SubMeshDetail);
        NeedsUpdate = true;
        return true;
    }

    /// <param name="containerWorldToLocal">None leaves the pieces where they are in the world.</param>
    /// <param name="meshArrays">Empty; used again for the next mesh.</param>
    public void ApplyUpdate(Matrix4x4? containerWorldToLocal, MeshArrays? meshArrays)
    {
        if (!NeedsUpdate)
            return;
        meshArrays ??= new MeshArrays(VertexCount, IndexCount);
        // A container without pieces is not read, and the offsets stay at 0.
        if (_targetContainer.SubMeshInfos.Count > 0)
            ReadPresentPieces(meshArrays);
        // Gaps close before anything is added, because Add appends to the lists but records the
        // offsets as the place of the piece; both must mean the same end.
        if (RemovingMeshCount > 0)
            CloseGaps(meshArrays);
        foreach (var addition in _additions)
            AddMeshToContainer(addition, containerWorldToLocal, meshArrays);
        // Only after the last addition is the final vertex count known to which the shorter
        // channels are stretched.
        meshArrays.FillUp();
        Write(meshArrays);
        NeedsUpdate = false;
    }

    private void Count(SubMeshDetail piece)
    {
        VertexCount += piece.VertexCount;
        IndexCount += piece.IndexCount;
        MeshCount++;
    }

    private void ReadPresentPieces(MeshArrays arrays)
    {
        var mesh = _targetContainer.MergedMesh;
        mesh.GetVertices(arrays.Vertices);
        mesh.GetNormals(arrays.Normals);
        mesh.GetTriangles(0, arrays.Triangles);
        mesh.GetColors(arrays.Color32);
        mesh.GetUv(0, arrays.Uvs);
        // A list that stays empty here leaves IsUV2Set false, and Write then skips the channel.
        mesh.GetUv(1, arrays.EmptyUvs2);
        mesh.GetUv(2, arrays.EmptyUvs3);
        (arrays.VertexOffset, arrays.TriangleOffset, arrays.MeshOffset) = (arrays.Vertices.Count, arrays.Triangles.Count, _targetContainer.SubMeshInfos.Count);
    }

    /// <summary>Moves what stays down over what goes, from the first gap on.</summary>
    private void CloseGaps(MeshArrays arrays)
    {
        var pieces = _targetContainer.SubMeshInfos;
        // Pieces before the first gap keep their place. ApplyUpdate comes here only when a piece
        // was marked, so the search finds one.
        var first = pieces.FindIndex(piece => piece.IsMarkedForDeletion);
        (arrays.VertexOffset, arrays.TriangleOffset, arrays.MeshOffset) = (pieces[first].VertexStart, pieces[first].IndexStart, first);
        for (var i = first + 1; i < pieces.Count; i++)
            if (!pieces[i].IsMarkedForDeletion)
            {
                arrays.CopyMeshToCurrentOffset(pieces[i]);
                // The copy has already raised MeshOffset, hence the -1. For A, B, C, D, E with B
                // and D marked, C goes to slot 1 and E to slot 2, then two entries are cut from
                // slot 3 on. The slot written lies below i, so no unread piece is lost.
                pieces[arrays.MeshOffset - 1] = pieces[i];
            }
        pieces.RemoveRange(arrays.MeshOffset, pieces.Count - arrays.MeshOffset);
        arrays.CutToOffset();
    }

    private void AddMeshToContainer(in EnqueuedMesh added, Matrix4x4? containerWorldToLocal, MeshArrays arrays)
    {
        var (mesh, detail, place) = (added.Mesh, added.SubMeshDetail, added.LocalToWorldMatrix);
        // The left matrix acts first: from the piece into the world, then into the container.
        if (added.MeshModification is not { } modification)
            arrays.Add(mesh, detail, containerWorldToLocal is { } toContainer ? place * toContainer : place);
        else if (containerWorldToLocal is { } toContainer)
            modification.Apply(mesh, detail, arrays, place, toContainer);
        else
            modification.Apply(mesh, detail, arrays, place);
        // Listed only after its data was appended, at the same position that Add wrote into
        // MeshIndex.
        _targetContainer.SubMeshInfos.Add(detail);
        detail.IsMerged = true;
    }

    private void Write(MeshArrays arrays)
    {
        var mesh = _targetContainer.MergedMesh;
        // Colours and the further channels are set only if present, so the old ones must go first.
        mesh.Clear();
        mesh.SetVertices(arrays.Vertices);
        mesh.SetNormals(arrays.Normals);
        if (arrays.Color32.Count > 0)
            mesh.SetColors(arrays.Color32);
        mesh.SetUv(0, arrays.Uvs);
        if (arrays.IsUV2Set)
            mesh.SetUv(1, arrays.Uvs2);
        if (arrays.IsUV3Set)
            mesh.SetUv(2, arrays.Uvs3);
        mesh.SetTriangles(0, arrays.Triangles);
        _targetContainer.SetValues(arrays.VertexOffset, arrays.TriangleOffset, arrays.MeshOffset);
    }
}
