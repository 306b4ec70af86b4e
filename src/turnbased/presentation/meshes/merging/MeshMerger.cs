using Engine.Rendering;
using Tavu.Render.MeshModification;

namespace Tavu.Render.MeshMerge;

/// <summary>
/// Draws many small meshes as a few large ones. Each piece has an id, by which it can be taken out again. What is queued takes
/// effect at the end of the frame.
/// </summary>
public sealed class MeshMerger : Component
{
    private readonly Dictionary<Material, MaterialMeshGroup> _materialGroups = [];
    private readonly Dictionary<ushort, MaterialMeshGroup> _groups = [];
    private readonly MeshArrays _arrays = new(0, 0);
    private bool _dirtyFlag;

    /// <summary>Merged vertices are placed in the space of the transform below instead of the merger's own.</summary>
    [Authored] public bool SpecifyTargetTransform;
    [Authored] public Transform? TargetTransform;
    /// <summary>The meshes will change often.</summary>
    [Authored] public bool MarkMeshDynamic = true;
    /// <summary>Without it somebody else calls <see cref="Apply"/>.</summary>
    [Authored] public bool AutoApply = true;
    /// <summary>Without it the vertices keep their places in the world.</summary>
    [Authored] public bool ApplyWorldToLocalMatrix = true;
    [Authored] public RendererSettings RendererSettings;
    [Authored] public MaterialRendererSettings[] CustomSettings = [];

    /// <summary>One for each material.</summary>
    public IReadOnlyCollection<MaterialMeshGroup> Groups => _materialGroups.Values;

    public Transform GetTargetTransform() => SpecifyTargetTransform ? TargetTransform! : Transform;

    /// <param name="localToWorldMatrix">Where the piece stands.</param>
    public MergedMeshID EnqueueMesh(Material material, Mesh mesh, Matrix4x4 localToWorldMatrix, IMeshModification? meshModification)
    {
        _dirtyFlag = true;
        return GetGroup(material).EnqueueMesh(mesh, localToWorldMatrix, meshModification);
    }

    /// <summary>Takes only models of the content that are drawn; all others answer the invalid id.</summary>
    public MergedMeshID EnqueueFilter(MeshFilter meshFilter, IMeshModification? meshModification)
    {
        if (meshFilter.SharedMesh is not { InstanceId: >= 0 } || meshFilter.Get<MeshRenderer>()?.SharedMaterial is not { } material)
            return MergedMeshID.GetInvalid();
        _dirtyFlag = true;
        return GetGroup(material).EnqueueMesh(meshFilter, meshModification);
    }

    /// <summary>False when there is no such piece.</summary>
    public bool EnqueueMeshRemoval(MergedMeshID mergedMeshID)
    {
        if (!_groups.TryGetValue(mergedMeshID.GroupID, out var group) || !group.EnqueueMeshRemoval(mergedMeshID))
            return false;
        _dirtyFlag = true;
        return true;
    }

    public void Apply(OnMergeAction onMergeAction)
    {
        if (!_dirtyFlag)
            return;
        _dirtyFlag = false;
        Matrix4x4? toContainer = ApplyWorldToLocalMatrix ? GetTargetTransform().WorldToLocal : null;
        foreach (var group in _materialGroups.Values)
            group.Apply(toContainer, onMergeAction, _arrays);
    }

    /// <summary>Makes the first mesh of a material ahead of its time.</summary>
    public void InitializeMaterialMergedMesh(Material material) => GetGroup(material, initializeFirstContainer: true);

    /// <summary>Adds to the given list, or to a new one.</summary>
    public List<MeshFilter>? GetMergedMeshes(List<MeshFilter>? destList)
    {
        foreach (var group in _materialGroups.Values)
            destList = AddMeshes(group, destList);
        return destList;
    }

    /// <inheritdoc cref="GetMergedMeshes"/>
    public List<MeshFilter>? GetMergedMeshForMaterial(Material material, List<MeshFilter>? destList) =>
        _materialGroups.TryGetValue(material, out var group) ? AddMeshes(group, destList) : destList;

    public MeshFilter DefaultMeshContainerFactory(Transform parentTransform, Material material)
    {
        var settings = RendererSettings;
        foreach (var custom in CustomSettings)
            if (custom.TargetMaterial == material)
            {
                settings = custom.Settings;
                break;
            }
        var container = new SceneObject("Merged", parentTransform);
        var filter = container.Add<MeshFilter>();
        filter.SharedMesh = new Mesh { Name = parentTransform.SceneObject.Name };
        if (MarkMeshDynamic)
            filter.SharedMesh.MarkDynamic();
        var renderer = container.Add<MeshRenderer>();
        renderer.SharedMaterial = settings.NewMaterial.OrNull() ?? material;
        (renderer.CastShadows, renderer.ReceiveShadows) = (settings.CastShadows, settings.ReceiveShadows);
        return filter;
    }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (AutoApply)
            Apply(OnMergeAction.None);
    }

    protected override void WhenDestroyed()
    {
        foreach (var filter in GetMergedMeshes(null) ?? [])
            Destroy(filter.SharedMesh);
        base.WhenDestroyed();
    }

    private MaterialMeshGroup GetGroup(Material material, bool initializeFirstContainer = false)
    {
        if (_materialGroups.TryGetValue(material, out var known))
            return known;
        var group = new MaterialMeshGroup(material, Transform, DefaultMeshContainerFactory, initializeFirstContainer);
        _materialGroups.Add(material, group);
        _groups.Add(group.ID, group);
        return group;
    }

    private static List<MeshFilter> AddMeshes(MaterialMeshGroup group, List<MeshFilter>? destList)
    {
        destList ??= new List<MeshFilter>(group.SubMeshContainers.Count);
        destList.AddRange(group.SubMeshContainers.Select(container => container.MeshFilter));
        return destList;
    }
}
