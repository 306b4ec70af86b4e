using Tavu.Currency;
using Tavu.TurnBasedGame.Map.GameActions;

namespace Tavu.TurnBasedGame.Research;

/// <summary>Takes an object off its cell. The rules charge the price first.</summary>
public abstract class ARemoveMapObjectTechnologyPreset : OnCellTechnologyPreset
{
    /// <summary>Not while one of these is there too.</summary>
    [Authored] public AMapObjectPreset[] ForbiddingObjects = [];
    /// <summary>The price of every use.</summary>
    [Authored] private CurrencyAmountInt[] _baseCost = [];

    public override CurrencyAmountInt[]? BaseCost => _baseCost;
    public override TechnologyType Type => TechnologyType.Resource;

    public abstract IMapObject? GetMapObjectToRemove(ABaseCell cell);
    public abstract void ApplyTechnology(IGameWorld gameWorld, ABaseCell onCell);

    public override bool IsValidFor(IGameWorld gameWorld, ABaseCell cell, int playerNumber) =>
        !Array.Exists(ForbiddingObjects, preset => cell.FindMapObject(preset) != null) && GetMapObjectToRemove(cell) != null;

    /// <summary>Nobody finds it on its cell any more; it is seen there until its turn on the track comes.</summary>
    protected static void QueueRemoval(IMapObject? mapObject, IGameWorld gameWorld)
    {
        if (mapObject?.ContainerLocation is ABaseCell cell)
            cell.MapEntityContainer!.Remove(mapObject);
        gameWorld.MapSequencer.PrependMapEvent(new DestroyOnMapSAction(mapObject, gameWorld.Graphics, 0, true), afterCurrentlyPlayingAction: true);
    }
}

/// <summary>Clears away one kind of object.</summary>
public class RemoveMapObjectTechnologyPreset : ARemoveMapObjectTechnologyPreset
{
    [Authored] public AMapObjectPreset? RemovableObjectPreset;

    public override IMapObject? GetMapObjectToRemove(ABaseCell cell) => cell.FindMapObject(RemovableObjectPreset);
    public override void ApplyTechnology(IGameWorld gameWorld, ABaseCell onCell) => QueueRemoval(GetMapObjectToRemove(onCell), gameWorld);
}

/// <summary>Clears away the first object of several kinds.</summary>
public sealed class RemoveMapObjectsTechnologyPreset : ARemoveMapObjectTechnologyPreset
{
    [Authored] public AMapObjectPreset[] RemovableObjects = [];

    public override IMapObject? GetMapObjectToRemove(ABaseCell cell)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is IMapObject mapObject && RemovableObjects.Contains(mapObject.PersistentData.MapObjectPreset))
                return mapObject;
        return null;
    }

    public override void ApplyTechnology(IGameWorld gameWorld, ABaseCell onCell) => QueueRemoval(GetMapObjectToRemove(onCell), gameWorld);
}
