using Engine.Rendering;

namespace Tavu.Render.MeshModification;

/// <summary>
/// Changed meshes that are shared by all objects which show the same model in the same way: what is shared is drawn in one
/// call. Changes that the caller tells apart by a number have a place of their own.
/// </summary>
public static class CachedMeshModifications
{
    private static readonly Dictionary<Mesh, Mesh> ModifiedMeshes = [];
    private static readonly Dictionary<(Mesh Original, int Hash), Mesh> ModifiedMeshesAdvanced = [];

    public static void CacheModifiedMesh(Mesh originalMesh, Mesh modifiedMesh) => ModifiedMeshes[originalMesh] = modifiedMesh;

    public static bool TrySetCachedModifiedMesh(MeshModificationWrapper wrapper) => TrySet(wrapper, ModifiedMeshes.GetValueOrDefault(wrapper.OriginalMesh!));

    public static void CacheModifiedMeshAdvanced(Mesh originalMesh, Mesh modifiedMesh, int hash) => ModifiedMeshesAdvanced[(originalMesh, hash)] = modifiedMesh;

    public static bool TrySetCachedModifiedMeshAdvanced(MeshModificationWrapper wrapper, int hash) =>
        TrySet(wrapper, ModifiedMeshesAdvanced.GetValueOrDefault((wrapper.OriginalMesh!, hash)));

    /// <summary>The model in the colours of a biome, made when it is first asked for.</summary>
    public static Mesh GetModifiedMesh(Mesh originalMesh, MeshUVModification modification)
    {
        var key = (originalMesh, modification.OffsetIndex);
        if (ModifiedMeshesAdvanced.TryGetValue(key, out var known) && known.Exists())
            return known;
        var modified = EngineObject.Copy(originalMesh);
        modification.Apply(modified, null);
        return ModifiedMeshesAdvanced[key] = modified;
    }

    /// <summary>Forgets the changes without a number.</summary>
    public static void ClearCache(bool destroyMeshes)
    {
        if (destroyMeshes)
            foreach (var mesh in ModifiedMeshes.Values)
                EngineObject.Destroy(mesh);
        ModifiedMeshes.Clear();
    }

    /// <summary>The next game begins with models of its own.</summary>
    [ResetStatics]
    public static void ClearOnDomainReload()
    {
        ClearCache(destroyMeshes: false);
        ModifiedMeshesAdvanced.Clear();
    }

    private static bool TrySet(MeshModificationWrapper wrapper, Mesh? modifiedMesh)
    {
        if (!modifiedMesh.Exists())
            return false;
        wrapper.SetModifiedMesh(modifiedMesh);
        return true;
    }
}
