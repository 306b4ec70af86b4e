/*
 * Joins a discoverable object on the map to its saved record. The id, the preset and the turn of
 * discovery are read from or written to Data directly, so there is no second copy to keep in step.
 */
using Tavu.TurnBasedGame.Map.Graphics;

namespace Tavu.TurnBasedGame.Map;

/// <summary>A place on the map that players discover.</summary>
public interface IInteractableMO : IBuildableMapObject, IUniqueEntity
{
    ABaseInteractablePersistantData InteractableMOData { get; }
    IInteractableMOPreset? InteractableMOPreset { get; }
    void SetDiscoveryTurn(int turnNumber);
}

public abstract class ABaseInteractableMO<TData> : BuildableMapObjectTemplate<TData>, IInteractableMO where TData : ABaseInteractablePersistantData
{
    public int EntityID => Data.EntityID;
    public ABaseInteractablePersistantData InteractableMOData => Data;
    /// <summary>
    /// Null when the record has no preset or one that does not implement the interface.
    /// </summary>
    public IInteractableMOPreset? InteractableMOPreset => Data.BuildablePreset as IInteractableMOPreset;

    public override IMapEntityGraphic CreateGraphic(AWorldGraphics worldGraphics) => SetNewGraphic(new InteractableMOGraphic(worldGraphics));
    public void SetDiscoveryTurn(int turnNumber) => Data.DiscoveryTurn = turnNumber;
}

public sealed class InteractableWRewardMO : ABaseInteractableMO<InteractableWRewardMOPersistantData>
{
    /// <summary>
    /// Narrows the preset once more, so it is null for any other kind of interactable preset.
    /// </summary>
    public InteractableWRewardMOPreset? InteractableWRewardPreset => InteractableMOPreset as InteractableWRewardMOPreset;
}
