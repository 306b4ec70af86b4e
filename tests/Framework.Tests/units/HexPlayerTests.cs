/*
 * Checks the prices a HexPlayer pays, the terrain its units may enter and its score. NewRecord
 * builds the stored data, Initialize connects it to a player, and Load does so on a new scene
 * object; NewPlayer joins them. The tests of units use NewRecord and Initialize as well, so a
 * change to either reaches beyond this class.
 */
using Map.Rules;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Units;

public sealed class HexPlayerTests : GameFixture
{
    private static MapSettings Settings => Assets.Load<MapSettingsPreset>("MapSettingsMain")!.Settings;

    [Theory]
    [InlineData(0, 16, 10)]
    [InlineData(20, 13, 8)] // 12.8 goes up
    [InlineData(100, 0, 0)]
    public void Talents_make_units_and_research_cheaper(float talent, int unitCost, int researchCost)
    {
        // One percentage goes into two talents, one for units and one for research. At 20 the unit
        // costs 16 × 0.8 = 12.8, so 13, and the research 10 × 0.8 = 8. At 100 the price is 0, but
        // its entry must still be in the list.
        var player = NewPlayer(new HexPlayerAttributesCollection(0, 0, talent, talent, 0, 0));
        var training = new TrainSwordsman();
        var research = new Research { BaseCost = new CurrencyAmountInt(Settings.MainCurrency, 10) };

        Assert.Equal(unitCost, player.GetTechnologyUseCost(training)![0].Value);
        Assert.Equal(researchCost, ((CurrencyAmountInt)player.GetResearchCost(0, research)).Value);
    }

    [Fact]
    public void Boats_and_land_units_learn_their_ways_apart()
    {
        var player = NewPlayer(default);

        player.AllowShipUnitMovementOn(TerrainTag.Ocean);
        player.AllowLandUnitMovementOn(TerrainTag.Mountains);

        // Each kind sees only its own permission. A preset that gets neither, like the wolf, and
        // null both yield the default mask and no exception.
        Assert.Equal(TerrainTag.Ocean, player.GetAllowUnitMovementMaskFor(Assets.Load<BaseUnitPreset>("UnitShipRaft")));
        Assert.Equal(TerrainTag.Mountains, player.GetAllowUnitMovementMaskFor(Assets.Load<BaseUnitPreset>("UnitSwordsman")));
        Assert.Equal(default, player.GetAllowUnitMovementMaskFor(Assets.Load<BaseUnitPreset>("UnitWolf")));
        Assert.Equal(default, player.GetAllowUnitMovementMaskFor(null));
    }

    [Fact]
    public void The_score_adds_up_and_shows_in_the_treasury_after_the_next_load()
    {
        // The manager is set up before any player is loaded, as it names the currency in which the
        // score shows in the wallet.
        var scores = new SceneObject("Scores").Add<ScoreManager>();
        scores.ScoreCurrency = Assets.Load<CurrencyDefinitionInt>("CurrencyScore");
        var player = NewPlayer(default);
        var village = new ScoreAction("VlgCap", 10);

        player.AddScore(village, 2);
        player.AddScore(new ScoreAction("TlRvl", 5), 3);

        // Points times count: 10 × 2 = 20 for the village, and with 5 × 3 = 15 the total is 35.
        Assert.Equal((20, 35), (player.GetScore(village), player.GetTotalScore()));
        var text = JsonNetDataStorageUtils.Serialize(player.Score);
        // The exact text pins down the stored form: sums by action name, without the total, which
        // is added up again after reading.
        Assert.Equal("""{"ScoreDict":{"VlgCap":20,"TlRvl":15}}""", text);
        Assert.Equal(35, JsonNetDataStorageUtils.Deserialize<PlayerScoreData>(text)!.GetTotalScore());
        // A second player is loaded from the same record, and its wallet must now hold the score.
        var again = Load(player.Data);
        Assert.Equal(35, again.Wallet.GetCurrencyPocket<int>(scores.ScoreCurrency)!.Value);
    }

    internal static HexPlayerPersistentData NewRecord(HexPlayerAttributesCollection talents)
    {
        // The wallet gets its defaults before the record takes it, so a loaded player starts with
        // a filled-in wallet.
        var wallet = new PlayerWalletData();
        wallet.WriteDefaults();
        return new HexPlayerPersistentData(777)
        {
            Attributes = talents,
            PlayerPreset = Assets.Load<PlayerPreset>("PeopleVale"),
            PlayerWalletData = wallet,
            ResearchTreePreset = DataAsset.Make<ResearchTree>("TreeEmpty"),
        };
    }

    /// <summary>
    /// Separate from Load so that a test can bring its own player object. Each call makes a new
    /// relations manager, so players set up here share no teams.
    /// </summary>
    internal static void Initialize(HexPlayer player, HexPlayerPersistentData record) =>
        player.Initialize(record, new CurrencySO(), [.. Settings.Currencies], new TeamRelationsManager());

    private static HexPlayer NewPlayer(HexPlayerAttributesCollection talents) => Load(NewRecord(talents));

    internal static HexPlayer Load(HexPlayerPersistentData record)
    {
        var player = new SceneObject("Player").Add<HexPlayer>();
        Initialize(player, record);
        return player;
    }

    private sealed class TrainSwordsman : ABuildUnitTechnologyPreset
    {
        public override BaseUnitPreset? UnlockedUnitPreset => Assets.Load<BaseUnitPreset>("UnitSwordsman");
    }
}
