/*
 * Keeps an object's original mesh beside the one its MeshFilter shows, so that a changed mesh can
 * be swapped in and out. WhenCreated takes the filter and its current mesh, so the other methods
 * work only after it and before WhenDestroyed clears both.
 */
using Engine.Rendering;

namespace Tavu.Render.MeshModification;

/// <summary>Remembers the mesh that an object was made with, while it shows a changed one.</summary>
[Requires(typeof(MeshFilter))]
public sealed class MeshModificationWrapper : Component
{
    private MeshFilter? _meshFilter;

    public Mesh? OriginalMesh { get; private set; }

    public void SetModifiedMesh(Mesh modifiedMesh) => _meshFilter!.SharedMesh = modifiedMesh;

    public void RestoreOriginalMesh(bool destroyModifiedMesh)
    {
        // The reference check keeps the original from being destroyed when no changed mesh is
        // shown.
        if (destroyModifiedMesh && !ReferenceEquals(_meshFilter!.SharedMesh, OriginalMesh))
            Destroy(_meshFilter.SharedMesh);
        _meshFilter!.SharedMesh = OriginalMesh;
    }

    public void SetNewOriginalMesh(Mesh modifiedMesh)
    {
        // The mesh shown until now is replaced but not destroyed here.
        OriginalMesh = modifiedMesh;
        RestoreOriginalMesh(destroyModifiedMesh: false);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _meshFilter = Require<MeshFilter>();
        OriginalMesh = _meshFilter.SharedMesh;
    }

    protected override void WhenDestroyed()
    {
        (_meshFilter, OriginalMesh) = (null, null);
        base.WhenDestroyed();
    }
}
