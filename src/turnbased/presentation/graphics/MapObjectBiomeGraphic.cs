/*
 * Chooses an object's model by the biome of its cell and fits the meshes to that biome. Both
 * classes fill in steps of the base's UpdateState: the first changes the mesh filters once, when
 * the model is made, while the second takes meshes from a cache, at creation and at each visible
 * update.
 */
using Engine.Rendering;
using Tavu.Render.MeshModification;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>The model fits the biome, and wears its colours.</summary>
public class MapObjectSinglePrefabBiomeGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabGraphic(worldGraphics)
{
    protected override void CreateNewGraphic(IMapObject mapObject)
    {
        var biome = BiomeOf(mapObject);
        Show((mapObject.PersistentData.MapObjectPreset as ISinglePrefabBiomeGraphic)?.GetPrefab(biome), mapObject);
        // There is no model if the preset offers none, and no biome if no cell holds the object.
        if (ModelTransform != null && biome != null)
            ApplyMeshModification(mapObject, biome);
    }

    protected virtual void ApplyMeshModification(IMapObject mapObject, BiomeTilePreset biomeTilePreset)
    {
        using var filters = TempList<MeshFilter>.GetList();
        // Parts that are switched off are included, as this class does not come back to them
        // later.
        ModelTransform!.GetAllBelow(filters, inactive: true);
        foreach (var filter in filters)
            biomeTilePreset.GetMeshUVModification().Apply(filter);
    }

    protected static BiomeTilePreset? BiomeOf(IMapObject mapObject) => (mapObject.ContainerLocation as ABaseCell)?.Data.BiomeTilePreset;
}

/// <summary>Equal models in equal colours share their mesh.</summary>
public class MapObjectBiomeGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabBiomeGraphic(worldGraphics)
{
    protected override void UpdateOnVisible(IMapObject mapObject)
    {
        base.UpdateOnVisible(mapObject);
        // Repeating this does not pile up changes, because each mesh is derived from OriginalMesh
        // and not from the one shown now.
        if (BiomeOf(mapObject) is { } biome)
            ApplyMeshModification(mapObject, biome);
    }

    protected override void ApplyMeshModification(IMapObject mapObject, BiomeTilePreset biomeTilePreset)
    {
        using var models = TempList<MeshModificationWrapper>.GetList();
        ModelTransform!.GetAllBelow(models, inactive: true);
        foreach (var model in models)
            model.SetModifiedMesh(CachedMeshModifications.GetModifiedMesh(model.OriginalMesh!, biomeTilePreset.GetMeshUVModification()));
    }
}
