/*
 * Shows a map object by copying its preset's model at the first visible update, and from then on
 * only moves that model and switches it on or off.
 */
namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Shows a plain object with the model of its preset.</summary>
public class MapObjectGraphic<TData>(AWorldGraphics worldGraphics) : AMapEntityGraphic<AMapObject<TData>> where TData : MapObjectPersistentData
{
    /// <summary>
    /// Needed until the model is made; Destroy clears it, so no update may follow.
    /// </summary>
    private AWorldGraphics? _worldGraphics = worldGraphics;

    /// <summary>
    /// Without a model, units need not step aside.
    /// </summary>
    public override bool TakesRoom => ModelTransform.Exists();

    public override void UpdateState(AMapObject<TData> mapObject)
    {
        var isVisible = IsVisible(mapObject);
        if (ModelTransform.OrNull() is { } model)
        {
            // A hidden model keeps its last place.
            if (isVisible)
                model.LocalPosition = mapObject.GetGroundPosition();
            model.SceneObject.SetActive(isVisible);
        }
        else if (isVisible && mapObject.Data.Preset is { } preset && preset.GetPrefab().Exists())
            ModelTransform = preset.Instantiate(_worldGraphics!.GetParentTransform(mapObject), mapObject.GetGroundPosition(), mapObject.Data.Direction);
    }

    public override void Destroy()
    {
        base.Destroy();
        _worldGraphics = null;
    }
}
