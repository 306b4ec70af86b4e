namespace Tavu.TurnBasedGame.Map;

public interface IConnectionValidator
{
    /// <summary>Whether a way leads from the first cell onto the second, its neighbour. Asked about one cell twice: whether it carries a way at all.</summary>
    bool IsConnected(ABaseCell cell1, ABaseCell cell2);
}

/// <summary>A port or another building that joins land and water.</summary>
public interface IWaterwayBuilding : IMapEntity
{
    ABaseCell BaseCell { get; }
}

/// <summary>Ways lead over roads and through the cities of players. Between ports they lead over water.</summary>
public sealed class RoadConnectionValidator(IReadOnlyCollection<TerrainTilePreset> waterTiles) : IConnectionValidator
{
    public bool IsConnected(ABaseCell cell1, ABaseCell cell2) =>
        cell1.ContainsMapEntity<IWaterwayBuilding>()
        || cell2.ContainsMapEntity<IWaterwayBuilding>()
        || (IsWater(cell1) ? IsWater(cell2) : cell2.ContainsMapEntity<Road>() || cell2.HasPlayerCity());

    private bool IsWater(ABaseCell cell) => cell.Data.TerrainTilePreset is { } terrain && waterTiles.Contains(terrain);
}
