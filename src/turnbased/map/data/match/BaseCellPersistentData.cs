using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

public interface IBaseCellPersistentData : IMapEntityDataContainer
{
    Position2D OffsetPosition { get; set; }
    TerrainTilePreset? TerrainTilePreset { get; set; }
    BiomeTilePreset? BiomeTilePreset { get; set; }
    ModularObjectPersistentData? MainTile { get; }
    ModularObjectPersistentData? AdditionalTile { get; }

    bool IsRevealedForPlayer(int playerNumber);
    void SetRevealedForPlayer(int playerNumber, bool revealed);
}

/// <summary>One cell of a saved match, with the records of all that stands there.</summary>
public class BaseCellPersistentData : MapEntityDataContainer, IBaseCellPersistentData
{
    [JsonProperty("Ter")] private TerrainPersistentData _terrain;

    [JsonProperty("OP")] public Position2D OffsetPosition { get; set; }
    public TerrainPersistentData Terrain { get => _terrain; set => _terrain = value; }

    /// <summary>The fog of the match, which is saved apart; whoever makes or loads the match sets it.</summary>
    public IRevealedAreaPersistentData? RevealedAreaPersistentData { get; set; }

    public TerrainTilePreset? TerrainTilePreset { get => _terrain.TerrainTilePreset; set => _terrain.TerrainTilePreset = value; }
    public BiomeTilePreset? BiomeTilePreset { get => _terrain.BiomeTilePreset; set => _terrain.BiomeTilePreset = value; }
    public ModularObjectPersistentData? MainTile => _terrain.MainTile;
    public ModularObjectPersistentData? AdditionalTile => _terrain.AdditionalTile;

    public bool IsRevealedForPlayer(int playerNumber) => RevealedAreaPersistentData!.GetStateAt(OffsetPosition.x, OffsetPosition.y, playerNumber);

    public void SetRevealedForPlayer(int playerNumber, bool revealed) =>
        RevealedAreaPersistentData!.SetStateAt(OffsetPosition.x, OffsetPosition.y, playerNumber, revealed);
}

/// <param name="MainTile">Which of the terrain's models stands here, and how it is turned.</param>
/// <param name="AdditionalTile">The same for what lies on top of it.</param>
[JsonObject(MemberSerialization.OptIn)]
public record struct TerrainPersistentData(
    [property: JsonProperty("P")] TerrainTilePreset? TerrainTilePreset,
    [property: JsonProperty("B")] BiomeTilePreset? BiomeTilePreset,
    [property: JsonProperty("T")] ModularObjectPersistentData? MainTile,
    [property: JsonProperty("A")] ModularObjectPersistentData? AdditionalTile);
