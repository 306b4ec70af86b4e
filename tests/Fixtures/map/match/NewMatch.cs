/*
 * Creates the saved records of a small match from the game's assets and from presets made in
 * memory. The constructor gathers both kinds of preset in one dictionary, which Open passes to the
 * stores of the match. Create fills the records in a fixed order: settings and sizes, players,
 * cells, and at last a unit with land for each player, which needs the players and cells to be
 * there. It does not call Save, so that is left to the caller.
 */
using Tavu.TurnBasedGame.AI;
using Tavu.TurnBasedGame.Research;

namespace Larkmere.Tests.Map;

/// <summary>A new match on the game's own land, with one people and one kind of unit made for the tests.</summary>
public sealed class NewMatch
{
    public NewMatch()
    {
        Settings = Assets.Load<MapSettingsPreset>("MapSettingsMain")!;
        UnitPreset = Make<BaseUnitPreset>("UnitTest");
        UnitPreset.Tags = ["_Unit"];
        People = Make<PlayerPreset>("PeopleTest");
        People.ResearchTree = Make<ResearchTree>("TreeTest");
        // One object serves both properties, so a change made through CityPreset also holds for
        // the people.
        People.CityPreset = CityPreset = Make<CityPreset>("CityTest");
        CityPreset.BaseIncome = new CurrencyAmountInt(Settings.Settings.MainCurrency, 2);
        // The game's dictionary does not know the four presets made above, so they are added by
        // hand to be found along with its own.
        Settings.Settings.MapObjectDictionary!.FillPresetsToDictionary(Presets);
        foreach (DataAsset asset in new DataAsset[] { UnitPreset, People, People.ResearchTree, CityPreset })
            Presets.AddEntry(asset);
    }

    public DataAssetDictionary Presets { get; } = new();
    public MapSettingsPreset Settings { get; }
    public BaseUnitPreset UnitPreset { get; }
    public PlayerPreset People { get; }
    public CityPreset CityPreset { get; }

    public TestMapData Open(string saveName) => new(saveName, Presets);

    /// <summary>A third of the cells is wooded, every player has a unit with land around it.</summary>
    public TestMapData Create(string saveName, int width, int height, int players, HexGridType gridType = HexGridType.even_q)
    {
        var match = Open(saveName);
        var map = match.Map;
        map.MapSettingsPreset = Settings;
        map.Size = new Size(width, height);
        map.GridType = gridType;
        map.Version = new Version(1, 0, 0, 0).ToBaseString();
        map.TeamRelationsManager.DefaultRelation = EntityRelation.Enemy;
        match.Fog.Version = map.Version;
        match.Fog.SetSize(map.Size);
        for (var number = 0; number < players; number++)
            map.Players.Add(NewPlayer(map, number));
        // Row by row: with a width of 6, index 10 becomes x 4, y 1. Settle picks its cell by index
        // and relies on this order.
        for (var i = 0; i < width * height; i++)
            map.CellDataList.Add(NewCell(map, new Position2D(i % width, i / width)));
        // Spreads the players evenly over the cell list. With 6 by 5 cells and three players, 30 *
        // number / 3 gives the indices 0, 10 and 20, which are the cells (0, 0), (4, 1) and (2,
        // 3).
        for (var number = 0; number < players; number++)
            Settle(match, map.Players[number], width * height * number / players);
        return match;
    }

    /// <summary>
    /// The number also serves as team and as colour index, so each player is a team of its own and,
    /// by the default relation, an enemy of the others.
    /// </summary>
    private TestPlayerPersistentData NewPlayer(MapPersistentData map, int number)
    {
        var wallet = new PlayerWalletData();
        wallet.WriteDefaults();
        wallet.PlayerNumber = number;
        return new TestPlayerPersistentData(map.GetNewUniqueEntityID())
        {
            PlayerNumber = number,
            TeamNumber = number,
            PlayerPreset = People,
            PlayerName = Assets.Load<PlayerNamesPool>("NamesMain")!.GetRandomPlayerName([]),
            Color = Assets.Load<PlayersColorScheme>("ColoursMain")!.GetColor(number),
            BrainParams = new PlayerBrainParams(),
            PlayerWalletData = wallet,
            ResearchTreePreset = People.ResearchTree,
            ResearchPersistentData = ResearchSaveHelper.InitializeTreePersistentData(People.ResearchTree!),
        };
    }

    private static BaseCellPersistentData NewCell(MapPersistentData map, Position2D position)
    {
        // The two arrays run side by side and one draw picks from both, so hills always come with
        // dunes. Entries must be added to both at the same place, and index 0 has to stay the
        // wooded kind.
        string[] terrains = ["TerrainPlain", "TerrainHills", "TerrainShallows"];
        string[] biomes = ["BiomeMeadow", "BiomeDunes", "BiomeShallows"];
        var kind = map.Rng.NextInt(0, terrains.Length);
        var cell = new BaseCellPersistentData
        {
            OffsetPosition = position,
            Terrain = MapDataUtils.PickRandomPrefabs(Assets.Load<TerrainTilePreset>(terrains[kind])!, Assets.Load<BiomeTilePreset>(biomes[kind]), map.Rng),
        };
        if (kind == 0)
            cell.Add(Assets.Load<ForestPreset>("ObjectForest")!.GetPersistentData(map, RandomHeading.Get(map.Rng)));
        return cell;
    }

    /// <summary>
    /// Builds a chain of ownership: the player owns the unit and the unit owns the land. Both are
    /// also added to the cell, because loading finds entities through the cells and then looks up
    /// the owned ids among them.
    /// </summary>
    private void Settle(TestMapData match, IPlayerPersistentData player, int cellIndex)
    {
        var cell = match.Map.CellDataList[cellIndex];
        var unit = new BaseUnitPersistentData(match.Map.GetNewUniqueEntityID())
        {
            UnitPreset = UnitPreset,
            HitPoints = 10,
            MovementPoints = Fixed64.One / (Fixed64)3,
            Direction = Direction.S,
        };
        var land = new OwnedLandPersistentData(match.Map.GetNewUniqueEntityID());
        cell.Add(unit);
        cell.Add(land);
        player.RegisterOwnedObject(unit);
        unit.RegisterOwnedObject(land);
        // Reveals just the unit's own cell to its player, not the cells around it.
        match.Fog.SetStateAt(cell.OffsetPosition.x, cell.OffsetPosition.y, player.PlayerNumber, true);
    }

    private static T Make<T>(string name) where T : DataAsset => DataAsset.Make<T>(name);
}
