/*
 * Merges pieces of one material into shared meshes and lets single pieces be removed again by
 * their ID. EnqueueMesh and EnqueueMeshRemoval only note what is wanted and set DirtyFlag; Apply
 * does the work for all of it at once. There each waiting piece is placed in a container through
 * its updater, and then every updater rewrites its mesh. A piece's SubMeshDetail links the
 * dictionary, the queue and the merged mesh, so marking it is enough to remove the piece.
 */
using Engine.Rendering;
using Tavu.Render.MeshModification;

namespace Tavu.Render.MeshMerge;

/// <summary>What happens to the object whose mesh was merged.</summary>
public enum OnMergeAction { None, DisableRenderer, DeactivateParentGO, DestroyParentGO }

/// <summary>All that is merged with one material: as many meshes as it takes, and what waits to come in.</summary>
public sealed class MaterialMeshGroup
{
    private static ushort _lastID;

    /// <summary>
    /// Raised before use, so the first piece gets 1, and numbers of removed pieces are not given
    /// out again.
    /// </summary>
    private uint _currentSubMeshID;

    public MaterialMeshGroup(Material material, Transform parentTransform, Func<Transform, Material, MeshFilter> containerFactory, bool initializeFirstContainer)
    {
        (Material, ParentTransform, ContainerFactory) = (material, parentTransform, containerFactory);
        // The factory, parent and material must be assigned before this, as making a container
        // uses all three. Without a first container, Place makes one when it is needed.
        if (initializeFirstContainer)
            SubMeshContainers.Add(GetNewMaterialGroupContainer());
    }

    public ushort ID { get; } = ++_lastID;
    public Material Material { get; set; }
    public Transform ParentTransform { get; set; }
    public Func<Transform, Material, MeshFilter> ContainerFactory { get; }
    public bool DirtyFlag { get; private set; }

    /// <summary>Every piece that was queued and not removed.</summary>
    public Dictionary<uint, SubMeshDetail> SubMeshInfoDictionary { get; } = new(30);
    public List<SubMeshContainer> SubMeshContainers { get; } = [];
    public List<EnqueuedMesh> SubMeshAdditions { get; } = [];

    public MergedMeshID GetNewMeshID() => new(ID, ++_currentSubMeshID);
    public SubMeshContainer GetNewMaterialGroupContainer() => new(ContainerFactory(ParentTransform, Material));

    public MergedMeshID EnqueueMesh(MeshFilter meshFilter, IMeshModification? meshModification) =>
        RegisterEnqueuedMesh(new EnqueuedMesh(meshFilter, GetNewMeshID(), meshModification));

    public MergedMeshID EnqueueMesh(Mesh mesh, Matrix4x4 localToWorldMatrix, IMeshModification? meshModification) =>
        RegisterEnqueuedMesh(new EnqueuedMesh(mesh, localToWorldMatrix, GetNewMeshID(), meshModification));

    /// <summary>False when there is no such piece any more. What has not come in yet never does.</summary>
    public bool EnqueueMeshRemoval(MergedMeshID mergedMeshID)
    {
        // Taking the entry out makes a second removal of the same piece return false and leave the
        // flag alone.
        if (!SubMeshInfoDictionary.Remove(mergedMeshID.ID, out var detail))
            return false;
        detail.MarkForDeletion();
        DirtyFlag = true;
        return true;
    }

    /// <param name="meshArrays">Empty, and empty again afterwards.</param>
    public void Apply(Matrix4x4? containerWorldToLocal, OnMergeAction onMergeAction, MeshArrays meshArrays)
    {
        if (!DirtyFlag)
            return;
        // Containers without additions get an updater too, since pieces in them may have been
        // marked for removal.
        var updaters = SubMeshContainers.ConvertAll(container => new SubMeshContainerUpdater(container));
        foreach (var addition in SubMeshAdditions)
            if (!addition.SubMeshDetail.IsMarkedForDeletion)
            {
                // The source may be hidden or destroyed before the meshes are written, because the
                // queued piece holds its own mesh and matrix.
                Place(addition, updaters);
                Treat(addition.Filter, onMergeAction);
            }
        foreach (var updater in updaters)
        {
            updater.ApplyUpdate(containerWorldToLocal, meshArrays);
            // The arrays are shared by all containers, so nothing of one may be left when the next
            // begins.
            meshArrays.Reset();
        }
        SubMeshAdditions.Clear();
        DirtyFlag = false;
    }

    internal static void Treat(MeshFilter? source, OnMergeAction onMergeAction)
    {
        switch (onMergeAction)
        {
            case OnMergeAction.None:
                break;
            case OnMergeAction.DisableRenderer:
                // A bare mesh has no filter, and then there is nothing to switch off.
                if (source.OrNull()?.Get<MeshRenderer>() is { } renderer)
                    renderer.IsEnabled = false;
                break;
            case OnMergeAction.DeactivateParentGO:
                source.OrNull()?.SceneObject.SetActive(false);
                break;
            case OnMergeAction.DestroyParentGO:
                EngineObject.Destroy(source);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(onMergeAction), onMergeAction, null);
        }
    }

    private MergedMeshID RegisterEnqueuedMesh(EnqueuedMesh enqueuedMesh)
    {
        var detail = enqueuedMesh.SubMeshDetail;
        // Both checks come before anything is stored, so a refused mesh leaves the queue, the
        // dictionary and the flag as they were. Only its number is used up. The count is the one
        // after modification.
        if (detail.VertexCount > SubMeshContainer.MaxVertices)
            throw new ArgumentException("Model is too large (>65,535)");
        if (!enqueuedMesh.Mesh.HasUv(0))
            throw new ArgumentException($"The mesh '{enqueuedMesh.Mesh.Name}' has no texture coordinates");
        SubMeshAdditions.Add(enqueuedMesh);
        SubMeshInfoDictionary.Add(detail.MergedMeshID.ID, detail);
        DirtyFlag = true;
        return detail.MergedMeshID;
    }

    /// <summary>In the first mesh with room for it.</summary>
    private void Place(in EnqueuedMesh addition, List<SubMeshContainerUpdater> updaters)
    {
        foreach (var updater in updaters)
            if (updater.TryToAddNewMesh(addition))
                return;
        // The new container goes into both lists: the group keeps it, and Apply writes it and
        // offers it to the pieces that follow. The last result is not looked at; the limit checked
        // at queueing is what lets an empty mesh take any piece.
        var container = GetNewMaterialGroupContainer();
        SubMeshContainers.Add(container);
        var last = new SubMeshContainerUpdater(container);
        updaters.Add(last);
        last.TryToAddNewMesh(addition);
    }

    /// <summary>
    /// Numbering starts at 1 again, so groups from before a reset can share IDs with later ones and
    /// must not be used along with them.
    /// </summary>
    [ResetStatics]
    private static void ResetStatics() => _lastID = 0;
}
