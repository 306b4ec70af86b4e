namespace Tavu.TurnBasedGame.Research;

/// <summary>Questions that several kinds of technology ask about a cell.</summary>
public static class OnCellRules
{
    /// <summary>Land of one of the player's cities.</summary>
    public static bool IsOnLandOf(this ABaseCell cell, int playerNumber) =>
        cell.TryGetMapEntityOnCell(out OwnedLand? land) && land.TryGetOwnerPlayer(out var owner) && owner.PlayerNumber == playerNumber;

    /// <summary>A unit of the player that lives off the land and can still act. It may not on the land of others.</summary>
    public static bool TryGetForager(this ABaseCell cell, int playerNumber, [NotNullWhen(true)] out ABaseUnit? forager)
    {
        forager = cell.GetMapEntityOnCell<ABaseUnit>();
        return forager?.BaseData is ITechUnitData { CanGatherResourcesOutsideOfCity: true, ActionPoints: > 0 } data && data.MovementPoints > Fixed64.Zero
            && forager.TryGetOwnerPlayer(out var player) && player.PlayerNumber == playerNumber
            && (!cell.GetMapEntityOnCell<OwnedLand>().TryGetOwnerPlayer(out var landOwner) || landOwner.PlayerNumber == playerNumber);
    }

    /// <summary>The first object of that kind, in the order in which they came.</summary>
    public static IMapObject? FindMapObject(this ABaseCell cell, AMapObjectPreset? preset)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is IMapObject mapObject && mapObject.PersistentData.MapObjectPreset == preset)
                return mapObject;
        return null;
    }
}
