/*
 * Checks where a structure technology lets a player build, which way the building faces, what it
 * would destroy, and how upgrades, hidden ore and remote prices behave. The constructor clears the
 * site and its neighbours to plain, gives player 1 land on two of them and points _technology at a
 * port. A test then sets one rule after another on that shared technology and asks again, so the
 * order of the steps within a test matters: earlier rules stay in force until they are reset.
 */
using Larkmere.Tests.Map;
using Larkmere.Tests.Modules;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Technologies;

/// <summary>Player 1 has a city with land at the site and north of it. All around is bare plain.</summary>
public class StructureTests : CityFixture
{
    private readonly TestCity _city;
    private readonly TestCell _site, _north, _south;
    private readonly TestPortPreset _port = Make<TestPortPreset>("PortTest");
    private readonly BuildStructureTechnologyPreset _technology = Make<BuildStructureTechnologyPreset>("TechTest");

    public StructureTests()
    {
        _site = CellAt(World, 4, 3);
        (_north, _south) = ((TestCell)_site.Neighbors!.N!, (TestCell)_site.Neighbors.S!);
        // The neighbours are cleared along with the site because several rules look at the cells
        // around it.
        foreach (var cell in _site.Neighbors.OfType<TestCell>().Append(_site))
        {
            cell.RemoveEntitiesFromGameWorld();
            cell.Data.TerrainTilePreset = Terrain("Plain");
        }
        // The city stands two rows from the site, so the site has land of the city but does not
        // touch the city itself.
        _city = NewCity(4, 1, Player);
        World.AddLand(_city, _site);
        World.AddLand(_city, _north);
        _technology.BuildablePreset = _port;
    }

    /// <summary>
    /// Evaluated afresh at each read for player 1, so it reflects the rules and the board as they
    /// are at that moment.
    /// </summary>
    private bool CanBuild => _technology.IsValidFor(World, _site, 1);

    [Fact]
    public void It_is_built_on_land_that_the_rules_allow()
    {
        // With Owned, player 1 may build on the site, but player 2 may not, and nobody's land to
        // the south is refused as well.
        _technology.AllowedRelationMask = EntityRelationGroupMask.Owned;
        Assert.True(CanBuild);
        Assert.False(_technology.IsValidFor(World, _site, 2));
        Assert.False(_technology.IsValidFor(World, _south, 1));

        _technology.UnownedLandAllowed = true;
        Assert.True(_technology.IsValidFor(World, _south, 1));
        // All opens the land of player 1 to player 2.
        _technology.AllowedRelationMask = EntityRelationGroupMask.All;
        Assert.True(_technology.IsValidFor(World, _site, 2));
    }

    [Fact]
    public void It_needs_its_terrain_and_its_resource_and_nothing_in_the_way()
    {
        // One match in the list is enough: plain is the second entry.
        _technology.AllowedTilePresets = [Terrain("Hills"), Terrain("Plain")];
        Assert.True(CanBuild);
        _site.Data.TerrainTilePreset = Terrain("Shallows");
        Assert.False(CanBuild);
        // The site stays shallow from here on; the empty list puts no limit on terrain, or the
        // later True checks would fail.
        _technology.AllowedTilePresets = [];

        // Here too one of the listed objects suffices: the forest alone satisfies the rule without
        // any grain.
        _technology.RequiredMapObjectPresets = [Object("ObjectGrain"), Object("ObjectForest")];
        Assert.False(CanBuild);
        PlantForest(_site);
        Assert.True(CanBuild);

        // The forest does not match the first tag but does match the second, and a single match
        // forbids the site.
        _technology.ForbiddenTags = ["_Res"];
        Assert.True(CanBuild);
        _technology.ForbiddenTags = ["_Res", "_Trees"];
        Assert.False(CanBuild);
    }

    [Fact]
    public void A_city_may_have_one_only_and_some_cling_to_others_of_their_kind()
    {
        _technology.OnlyNextToCityOrSameStructure = true;
        Assert.False(CanBuild);
        Build(_port, _north);
        Assert.True(CanBuild);
        // The port in the north is on land of the same city, so it now blocks the very site that
        // it had just made valid.
        _technology.OnlyOnePerCity = true;
        Assert.False(CanBuild);

        // Another structure is not held back by the port under the one-per-city rule, but neither
        // does the port count as its own kind, so the site lacks a suitable neighbour.
        _technology.BuildablePreset = Make<TestMillPreset>("OtherTest");
        Assert.False(CanBuild);
        var neighbour = World.CreateNewCity(Match.CityPreset, _south, 0, World.Players[2], Direction.N);
        Assert.False(CanBuild);
        // The foreign city counts as a neighbour only once its cell is land that belongs to it;
        // its mere presence was not enough a line earlier.
        World.AddLand(neighbour, _south);
        Assert.True(CanBuild);
    }

    [Fact]
    public void A_mill_needs_a_farm_beside_it_that_is_not_an_enemy_s()
    {
        var mill = Make<TestMillPreset>("MillTest");
        // The port preset plays the part of the farm that the mill gathers from.
        mill.AggregatedObjects = [new() { AggregatedObject = _port }];
        _technology.BuildablePreset = mill;
        Assert.False(CanBuild);

        World.AddLand(NewCity(0, 4, World.Players[2]), _south);
        // Build takes the owner from the land, so this port belongs to player 2 and does not help
        // the mill. The next one, on land of player 1, does.
        Build(_port, _south);
        Assert.False(CanBuild);
        Build(_port, _north);
        Assert.True(CanBuild);
    }

    [Fact]
    public void A_port_stands_beside_land_and_looks_at_it()
    {
        _technology.OnlyBuildNextToTerrainPresets = true;
        Assert.True(CanBuild);
        Assert.Equal(Direction.N, _technology.GetDirection(_site));

        // Two neighbours are hills, and SE is expected rather than SW, which pins down the choice
        // between equal candidates. With a terrain that no neighbour has, the direction falls back
        // to N.
        _site.Neighbors!.SE!.Data.TerrainTilePreset = _site.Neighbors.SW!.Data.TerrainTilePreset = Terrain("Hills");
        (_technology.OverrideDirectionToTerrain, _technology.RotateToTerrainType) = (true, TerrainTag.Hills);
        Assert.Equal(Direction.SE, _technology.GetDirection(_site));
        _technology.RotateToTerrainType = TerrainTag.Ocean;
        Assert.Equal(Direction.N, _technology.GetDirection(_site));
    }

    [Fact]
    public void The_player_is_warned_when_trees_or_a_resource_would_be_lost()
    {
        Assert.False(_technology.WillDestroySomeResourceDestroyed(_site));
        PlantForest(_site);
        Assert.True(_technology.WillDestroySomeResourceDestroyed(_site));
        // A forest that the building requires is not counted as a loss.
        _technology.RequiredMapObjectPresets = [Object("ObjectForest")];
        Assert.False(_technology.WillDestroySomeResourceDestroyed(_site));

        // The ore is not in the required list, so its loss is reported even though nobody has
        // discovered it.
        HideOre(_site);
        Assert.True(_technology.WillDestroySomeResourceDestroyed(_site));
        _technology.RequiredMapObjectPresets = [Object("HiddenOre")];
        Assert.False(_technology.WillDestroySomeResourceDestroyed(_north));
    }

    [Fact]
    public void No_mine_is_offered_on_ore_that_nobody_has_found()
    {
        HideOre(_site);
        _technology.RequiredMapObjectPresets = [Object("HiddenOre")];
        Player.ResearchTree.ResearchItems = [new() { BaseCost = Coins(1), Technologies = [new() { Preset = _technology }] }];
        // The technology itself accepts the site. It is the research tree that leaves it out of
        // its list while the ore is undiscovered.
        Assert.True(CanBuild);
        Assert.Empty(Player.ResearchTree.GetSortedValidCellTechnologies(World, _site, 1, ResearchScope.All));

        var reveal = Make<RevealResourceTechnology>("Reveal");
        // Revealing another resource must leave the ore hidden, so the reveal has to match by
        // preset.
        reveal.ResourcePreset = (HiddenResourcePreset)Object("HiddenSalt");
        reveal.OnUnlockTechnology(Player, World);
        Assert.False(_site.GetMapEntityOnCell<HiddenMapResource>()!.Data.Discovered);
        reveal.ResourcePreset = (HiddenResourcePreset)Object("HiddenOre");
        reveal.OnUnlockTechnology(Player, World);

        Assert.Single(Player.ResearchTree.GetSortedValidCellTechnologies(World, _site, 1, ResearchScope.All));
    }

    [Fact]
    public void A_better_building_replaces_one_that_stands_on_own_land()
    {
        var upgrade = Make<UpgradeStructureTechnologyPreset>("Upgrade");
        (upgrade.BaseBuilding, upgrade.UpgradedBuilding) = (_port, Make<TestPortPreset>("Better"));
        Assert.False(upgrade.IsValidFor(World, _north, 1));
        var port = Build(_port, _north);
        // There is no land in the south, so this port has no owner. The upgrade refuses it until
        // OnlyOnOwnedCell is switched off.
        Build(_port, _south);

        Assert.True(upgrade.IsValidFor(World, _north, 1));
        Assert.Same(port, upgrade.GetUpgradableBuilding(_north));
        Assert.False(upgrade.IsValidFor(World, _south, 1));
        upgrade.OnlyOnOwnedCell = false;
        Assert.True(upgrade.IsValidFor(World, _south, 1));
    }

    [Theory]
    [InlineData("""{"price":{"UID":"Coins","V":40}}""", 40)]
    [InlineData("""{"price":{"UID":"Coins","V":0}}""", 12)]
    [InlineData("""{"price":{"UID":"Coins","V":-3}}""", 12)]
    [InlineData("{}", 12)]
    public void A_price_from_outside_counts_only_when_it_is_one(string text, int expected)
    {
        _technology.RemotePricing.RemoteId = "prices";
        // A good price of 12 is delivered first, so that the rows with zero, a negative amount or
        // no price show that the last good one stays. The row with 40 shows that a valid price
        // replaces it.
        foreach (var value in new[] { """{"price":{"UID":"Coins","V":12}}""", text })
        {
            // The real identifier of the currency is known only at run time, so it takes the place
            // of the quoted word in the test data.
            RemoteFile.Deliver($"{{ \"prices\": {value.Replace("\"Coins\"", $"\"{Coins(1).GetID()}\"")} }}");
            _technology.OnRemoteUpdate();
        }

        // Exactly one entry is allowed: a second delivery must replace the price and not add
        // another.
        Assert.Equal(expected, Assert.Single(_technology.BaseCost!).Value);
    }

    private void PlantForest(TestCell cell) => World.CreateNewBuildableMapObject((ForestPreset)Object("ObjectForest"), cell, World, null, Direction.N, null);

    private void HideOre(TestCell cell)
    {
        var ore = new HiddenMapResource();
        // The ore gets its cell and preset before it is placed on the board, and no owner.
        ore.Initialize(cell, new HiddenResourcePersistentData { Preset = (MapObjectPreset)Object("HiddenOre") }, null);
        World.Place(ore, cell);
    }

    /// <summary>
    /// The owner is read from the land on the cell and is null where there is none, so a test
    /// decides who owns a building by calling AddLand first.
    /// </summary>
    private IBuildableMapObject Build(ABuildablePreset preset, TestCell cell) =>
        World.CreateNewBuildableMapObject(preset, cell, World, cell.GetMapEntityOnCell<OwnedLand>()?.Owner, Direction.N, null);

    private CurrencyAmountInt Coins(int value) => new(Match.Settings.Settings.MainCurrency, value);
    private static TerrainTilePreset Terrain(string name) => Assets.Load<TerrainTilePreset>("Terrain" + name)!;
    private static AMapObjectPreset Object(string name) => Assets.Load<AMapObjectPreset>(name)!;
    private static T Make<T>(string name) where T : DataAsset => DataAsset.Make<T>(name);
}
