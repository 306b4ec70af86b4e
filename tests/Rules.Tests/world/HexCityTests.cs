/*
 * Checks the income, training and entry cost of a player's city, and the guard on a trader's
 * record, in a small generated match. The constructor loads the world and finds a city of player
 * 1, and throws if there is none, so the tests need not check for it.
 */
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.World;

public class HexCityTests : WorldFixture
{
    private readonly GameWorld _world;
    private readonly HexCity _city;

    public HexCityTests()
    {
        _world = GeneratedMatch.Load(GeneratedMatch.Create("match", "GeneratorVale", 12, 2));
        _city = _world.TryGetAnyPlayerCity(1, out HexCity? city) ? city : throw new InvalidOperationException("There is no city");
    }

    /// <summary>
    /// Taken as a percentage, a talent of 10 makes 12 coins 13.2, and 14 are expected: a part of a
    /// coin is rounded up. With 25 it is exactly 15.
    /// </summary>
    [Theory]
    [InlineData(0, 12)]
    [InlineData(10, 14)]
    [InlineData(25, 15)]
    public void Talented_players_earn_more_and_never_a_part_of_a_coin(float talent, int expected)
    {
        ((HexPlayer)_world.Players[1]).Data.Attributes = new HexPlayerAttributesCollection(0, 0, 0, 0, 0, talent);
        Assert.Equal(expected, _city.GetIncomePerTurn());
    }

    [Fact]
    public void Cities_train_no_boats()
    {
        _city.SetLevel(4, notify: false);
        Assert.True(_city.CanSpawnSpecificUnit(GeneratedMatch.Unit("Swordsman")));
        Assert.False(_city.CanSpawnSpecificUnit(GeneratedMatch.Unit("ShipRaft")));
    }

    [Fact]
    public void A_city_can_change_what_the_way_into_it_costs()
    {
        // Without a modifier in the preset the answer is null, not an empty list.
        Assert.Null(_city.GetModifiers(null));
        var modifier = new Fixed64Modifier();
        var preset = DataAsset.Make<HexCityPreset>("CityOnAHill");
        preset.MovementCostModifier = modifier;
        _city.PersistentData.CityPreset = preset;
        Assert.Same(modifier, Assert.Single(_city.GetModifiers(null)!));
    }

    [Fact]
    public void A_trader_s_record_takes_no_other_place()
    {
        var trader = Assets.Load<InteractableWOffersMOPreset>("PlaceTrader")!;
        var record = trader.GetPersistentData(_world, Direction.N);
        // The message has to be announced before the assignment that logs it. The refused preset
        // leaves the old one in place.
        Host.Expect("Trying to add invalid preset type");
        record.Preset = Assets.Load<InteractableWRewardMOPreset>("PlaceShrine");
        Assert.Same(trader, record.Preset);
    }
}
