using Engine.Rendering;

namespace Tavu.Render;

/// <summary>
/// Merges a set of models once and for all. No piece can be taken out again, but each vertex knows the number of its piece, by
/// which a jointed renderer could move it. What changes during a match is merged by the <see cref="MeshMerge.MeshMerger"/>.
/// </summary>
public sealed class MergedMesh : Component
{
    private readonly Dictionary<Material, MaterialMergedGroup> _materialGroups = [];

    [Authored] public MeshFilter[] Filters = [];
    /// <summary>The merged meshes stand in the space of the transform below instead of the component's own.</summary>
    [Authored] public bool SpecifyTargetTransform;
    [Authored] public Transform? TargetTransform;

    public IReadOnlyCollection<MaterialMergedGroup> Groups => _materialGroups.Values;

    public Transform GetTargetTransform() => SpecifyTargetTransform ? TargetTransform! : Transform;

    public void MergeMeshFilters() => MergeCustomOldschool(Filters, MeshMerge.OnMergeAction.None);
    public void MergeChildren() => MergeChildren(MeshMerge.OnMergeAction.None);
    public void MergeChildrenAndDisableRenderer() => MergeChildren(MeshMerge.OnMergeAction.DisableRenderer);
    public void MergeChildrenAndDeactivate() => MergeChildren(MeshMerge.OnMergeAction.DeactivateParentGO);
    public void MergeChildrenAndDestroy() => MergeChildren(MeshMerge.OnMergeAction.DestroyParentGO);

    public void MergeCustomOldschool(IEnumerable<MeshFilter> meshFilters, MeshMerge.OnMergeAction onMergeAction)
    {
        foreach (var filter in meshFilters)
            EnqueueFilter(filter);
        MergeEnqueued(onMergeAction);
    }

    /// <summary>Takes only models of the content that are drawn.</summary>
    public MergedMesh EnqueueFilter(MeshFilter meshFilter)
    {
        if (meshFilter.SharedMesh is not { InstanceId: >= 0 } || meshFilter.Get<MeshRenderer>()?.SharedMaterial is not { } material)
            return this;
        if (!_materialGroups.TryGetValue(material, out var group))
            _materialGroups.Add(material, group = new MaterialMergedGroup(GetTargetTransform(), material));
        group.EnqueueMesh(meshFilter);
        return this;
    }

    /// <summary>Takes all models of the object and what is active below it.</summary>
    public MergedMesh EnqueueFilter(SceneObject? sceneObject)
    {
        using var filters = TempList<MeshFilter>.GetList();
        sceneObject.OrNull()?.GetAllBelow(filters);
        foreach (var filter in filters)
            EnqueueFilter(filter);
        return this;
    }

    public void MergeEnqueued(MeshMerge.OnMergeAction onMergeAction)
    {
        foreach (var group in _materialGroups.Values)
            group.AddMeshes(onMergeAction);
    }

    public void Clear()
    {
        foreach (var group in _materialGroups.Values)
            group.Clear();
        _materialGroups.Clear();
        Filters = [];
    }

    private void MergeChildren(MeshMerge.OnMergeAction onMergeAction) => EnqueueFilter(SceneObject).MergeEnqueued(onMergeAction);
}
