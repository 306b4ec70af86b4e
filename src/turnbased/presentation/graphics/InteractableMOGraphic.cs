/*
 * Adds a floating interface to the model of a place to discover. The base updates the model first;
 * then the controller is hidden, shown or, when there is none yet, asked of the map's interface.
 */
namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>A place to discover, with the interface that floats over it.</summary>
public class InteractableMOGraphic(AWorldGraphics worldGraphics) : MapObjectSinglePrefabTerrainGraphic(worldGraphics)
{
    public AMapObjectUIController? InteractableMOUIController { get; private set; }

    public override void UpdateState(IVisualMapEntity visualMapEntity)
    {
        base.UpdateState(visualMapEntity);
        // Other entities get the model alone.
        if (visualMapEntity is not IInteractableMO)
            return;
        if (!IsVisible(visualMapEntity))
            InteractableMOUIController.OrNull()?.OnHide();
        else if (InteractableMOUIController.OrNull() is { } controller)
            controller.OnShow();
        else
            InteractableMOUIController = (AMapObjectUIController?)WorldGraphics!.GetMapUI().OrNull()?.CreateMapUI(visualMapEntity);
    }

    public override void Destroy()
    {
        // The controller goes before the base removes the model and clears WorldGraphics, without
        // which no new one can be made.
        InteractableMOUIController.OrNull()?.Destroy();
        InteractableMOUIController = null;
        base.Destroy();
    }
}
