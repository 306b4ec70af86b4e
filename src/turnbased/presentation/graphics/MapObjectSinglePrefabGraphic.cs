/*
 * Shows a map object with a single model and leaves the choice of that model to subclasses.
 * UpdateState sets the order: CreateNewGraphic puts the model into ModelTransform by way of Show,
 * the shared material is set once, and then the colour and UpdateOnVisible follow at each visible
 * update. If no model comes of it, these steps are skipped and the next visible update tries
 * again.
 */
using Engine.Rendering;
using Tavu.Render;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Shows an object with one model, which its preset chooses.</summary>
public class MapObjectSinglePrefabGraphic(AWorldGraphics worldGraphics) : AMapEntityGraphic
{
    private const string FlagTag = "Flag";

    public override bool TakesRoom => true;
    protected AWorldGraphics? WorldGraphics { get; private set; } = worldGraphics;

    public override void UpdateState(IVisualMapEntity visualMapEntity)
    {
        // Entities of another kind are passed over without an error.
        if (visualMapEntity is not IMapObject mapObject)
            return;
        var isVisible = IsVisible(mapObject);
        if (ModelTransform.OrNull() is { } model)
        {
            if (isVisible)
                model.LocalPosition = GetPlace(mapObject);
            model.SceneObject.SetActive(isVisible);
        }
        else if (isVisible)
        {
            CreateNewGraphic(mapObject);
            if (ModelTransform != null)
                UpdateMaterial(mapObject);
        }
        // ModelTransform can still be null here, when the preset had nothing to copy.
        if (!isVisible || ModelTransform == null)
            return;
        // The pattern also fails for a preset that is no ISinglePrefabGraphic, so such objects are
        // not coloured here.
        if (mapObject.PersistentData.MapObjectPreset is ISinglePrefabGraphic { UpdateColor: true })
            UpdateColor(mapObject);
        UpdateOnVisible(mapObject);
    }

    /// <summary>The model wears the colour of its owner, and so do its flags.</summary>
    public void UpdateColor(IVisualMapEntity entity)
    {
        // The model itself must carry a MeshRenderer; without one its flags are not coloured
        // either.
        if (entity is not IOwnedEntity owned || !owned.TryGetOwnerPlayer(out var owner) || ModelTransform.OrNull() is not { } model || model.Get<MeshRenderer>() is not { } renderer)
            return;
        RendererHelper.SetPerRendererColor(renderer, owner.BaseData.Color);
        // Looks at direct children only, so a flag further down is not reached.
        for (var i = 0; i < model.ChildCount; i++)
            if (model.Child(i) is { SceneObject.Tag: FlagTag } child && child.Get<MeshRenderer>() is { } flag)
                RendererHelper.SetPerRendererColor(flag, owner.BaseData.Color);
    }

    public override void Destroy()
    {
        base.Destroy();
        WorldGraphics = null;
    }

    /// <summary>
    /// Asked when a model that exists is moved; Show sets a new one on the ground position itself.
    /// </summary>
    protected virtual Vector3 GetPlace(IMapObject mapObject) => mapObject.GetGroundPosition();
    protected virtual void CreateNewGraphic(IMapObject mapObject) => Show((mapObject.PersistentData.MapObjectPreset as ISinglePrefabGraphic)?.GetPrefab(), mapObject);

    /// <summary>
    /// Called only after a model has been made, so ModelTransform is not null in either overload.
    /// </summary>
    protected virtual void UpdateMaterial(IMapObject mapObject)
    {
        if (WorldGraphics!.GetSharedMaterial(this) is { } material)
            UpdateMaterial(mapObject, material);
    }

    protected virtual void UpdateMaterial(IMapObject mapObject, Material material)
    {
        using var renderers = TempList<MeshRenderer>.GetList();
        ModelTransform!.GetAllBelow(renderers);
        foreach (var renderer in renderers)
            renderer.SharedMaterial = material;
    }

    /// <summary>
    /// Called last, and only while the object is visible and has a model, so overrides may use
    /// ModelTransform without a check.
    /// </summary>
    protected virtual void UpdateOnVisible(IMapObject mapObject) { }

    /// <summary>Turned only by the object's own direction, however the model was authored.</summary>
    protected void Show(SceneObject? template, IMapObject mapObject)
    {
        if (template.Exists())
            ModelTransform = EngineObject.Copy(template, mapObject.GetGroundPosition(), mapObject.PersistentData.Direction.ToQuaternion(),
                WorldGraphics!.GetParentTransform(mapObject)).Transform;
    }
}

/// <summary>The model fits the terrain.</summary>
public class MapObjectSinglePrefabTerrainGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabGraphic(worldGraphics)
{
    /// <summary>
    /// The terrain passed on is null when the object's container is no cell.
    /// </summary>
    protected override void CreateNewGraphic(IMapObject mapObject) =>
        Show((mapObject.PersistentData.MapObjectPreset as ISinglePrefabTerrainGraphic)?.GetPrefab((mapObject.ContainerLocation as ABaseCell)?.Data.TerrainTilePreset), mapObject);
}
