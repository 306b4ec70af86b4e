namespace Tavu.TurnBasedGame.Research;

/// <summary>Questions that several kinds of technology ask about a cell.</summary>
public static class OnCellRules
{
    /// <summary>Land of one of the player's cities.</summary>
    public static bool IsOnLandOf(this ABaseCell cell, int playerNumber) =>
        cell.TryGetMapEntityOnCell(out OwnedLand? land) && land.TryGetOwnerPlayer(out var owner) && owner.PlayerNumber == playerNumber;

    /// <summary>The first object of that kind, in the order in which they came.</summary>
    public static IMapObject? FindMapObject(this ABaseCell cell, AMapObjectPreset? preset)
    {
        for (var i = 0; i < cell.MapEntityContainer?.Count; i++)
            if (cell.MapEntityContainer[i] is IMapObject mapObject && mapObject.PersistentData.MapObjectPreset == preset)
                return mapObject;
        return null;
    }
}
