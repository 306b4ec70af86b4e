/*
 * Checks how rarity, level and grade turn into numbers: the fighting stats of a unit, its
 * abilities, the increments behind such values and the attributes of the player. The calculations
 * are called directly on loaded definitions, without a screen or steps of the host. The expected
 * values are whole results after rounding, so a change to a formula or to the card data shows up
 * here.
 */
using InventorySystem;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Cards;

public sealed class CardGrowthTests : CardFixture
{
    /// <summary>20 hit points, attack 10, counter-attack and defence 8, range 1, movement 2.</summary>
    [Theory]
    [InlineData("Common", 1, 0, 20, 10, 8)]
    [InlineData("Common", 11, 0, 30, 15, 12)]
    [InlineData("Common", 1, 2, 22, 11, 9)]
    [InlineData("Rare", 1, 0, 27, 14, 11)]
    [InlineData("Legendary", 41, 5, 83, 42, 33)]
    public void A_card_raises_what_its_unit_fights_with(string rarity, int level, int grade, int hitPoints, int attack, int defence)
    {
        var card = Card("Swordsman", rarity, level, grade);
        var stats = default(HexUnitLeveledStats);
        // The base stats must be filled in first, because ApplyAttributes changes the same struct
        // in place. At level 11 the base of 20, 10 and 8 becomes half as much again: 30, 15 and
        // 12.
        HexUnitLeveledStats.GetBaseStats(Definition("Swordsman").UnitPreset!, ref stats, 1);

        Definition("Swordsman").ApplyAttributes(card, ref stats);

        Assert.Equal((hitPoints, attack, defence), (stats.MaxHitPoints, stats.AttackFactor, stats.DefenceFactor));
        // Range and movement stay as they were at every rarity, level and grade.
        Assert.Equal((1, 2), (stats.AttackRange, stats.MovementPts));
    }

    [Theory]
    [InlineData("Uncommon", false)]
    [InlineData("Rare", true)]
    [InlineData("Epic", true)]
    public void Only_rare_herbalists_forage(string rarity, bool forages)
    {
        PlayerUnitDefinition.GetLeveledStats(Definition("Herbalist"), Rarity(rarity), 1, 0, out var stats, 1);

        Assert.Equal(forages, stats.HasAbility<GatherResourcesAbilityPreset>());
    }

    [Theory]
    [InlineData(true, 3, 3.7f)] // 2 + 0.2 + 1.5
    [InlineData(true, 0, 2)]
    [InlineData(false, 3, 4)] // 2 x 1.5 x 1.5, a half to the even neighbour
    [InlineData(false, 1, 2)]
    public void What_a_card_gives_its_player_grows_by_steps(bool isLinear, int level, float value)
    {
        // In the linear case level 0 gives the bare base of 2. In the other the base belongs to
        // level 1, so level 3 has multiplied twice.
        var item = new RarityIncrementPresetItem { BaseValue = 2, LinearAddition = isLinear, Increment = 0.5f, IncrementAddition = 0.1f, IncrementBasedOnPrevLevel = 1.5f };

        Assert.Equal(value, item.CalculateValue(level), 0.0001f);
    }

    [Fact]
    public void An_equipped_hero_changes_the_players_attributes()
    {
        var cities = Assets.Load<FloatPlayerAttribute>("AttrWealthyCities")!;

        // Both calls name the same slot, so the total is read after a second card has been applied
        // to a place already taken.
        Card("Rowan", level: 5).ApplyAttributes(ItemSlotType.Hero);
        Card("Rowan", level: 10).ApplyAttributes(ItemSlotType.Hero);

        Assert.Equal(4, cities.TotalValue);
    }

    [Theory]
    [InlineData("Swordsman", "Common")]
    [InlineData("Wilda", "Rare")]
    [InlineData("Tamsin", "Legendary")]
    [InlineData("Wolf", "Common")]
    public void A_card_has_its_lowest_rarity(string name, string rarity) => Assert.Equal(Rarity(rarity), Definition(name).GetLowestAvailableRarity());
}
