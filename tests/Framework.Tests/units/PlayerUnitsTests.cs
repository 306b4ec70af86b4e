/*
 * Checks how the cards that a player brings become unit stats, upgrade levels and a hero. A test
 * either equips cards in Inventory or hands them to a ManualSelectUnitInitializer through Brings.
 * UnitsOf then asks the initializer for its units and hero and builds a HexPlayerUnitsData, which
 * the test queries by unit preset or by slot. Cards, levels and added abilities are set before the
 * units are built.
 */
using InventorySystem;
using Larkmere.Tests.Cards;
using Xunit;

namespace Larkmere.Tests.Units;

public sealed class PlayerUnitsTests : CardFixture
{
    [Fact]
    public void A_player_brings_the_equipped_cards_and_the_hero()
    {
        Inventory.SetItemEquipped(ItemSlotType.Archer, Card("Bowman", "Rare", level: 6));
        Inventory.SetItemEquipped(ItemSlotType.Hero, Card("Rowan", level: 9));
        Inventory.SetItemEquipped(ItemSlotType.Warrior, Card("Swordsman", level: 11));

        // The initializer is handed no cards, so the levels below have to come from what was
        // equipped in Inventory.
        var units = UnitsOf(new MainPlayerInventoryUnitInitializer());

        units.GetStatsForUnit(Unit("Swordsman"), out var swordsman);
        units.GetStatsForUnit(Unit("Axeman"), out var axeman);
        // Level 11 lifts the swordsman from 20 hit points to 30. No card is equipped for the
        // axeman, yet he still gets an answer, 18.
        Assert.Equal((30, 18), (swordsman.MaxHitPoints, axeman.MaxHitPoints));
        Assert.True(units.TryGetUnitForSlot(Assets.Load<ItemTypeDefinition>("TypeHero")!, out var hero));
        Assert.Equal((Unit("Rowan"), Unit("Rowan")), (hero, units.GetHeroUnitPreset()));
        Assert.False(units.TryGetUnitForSlot(Assets.Load<ItemTypeDefinition>("TypeSailor")!, out _));
        // The highest level is the warrior's 11, ahead of the hero's 9; a unit without a card
        // counts as level 0.
        Assert.Equal((11, 9, 0), (units.GetHighestUnitLevel(), units.GetUnitUpgradeLevel(Unit("Rowan")), units.GetUnitUpgradeLevel(Unit("Axeman"))));
    }

    [Fact]
    public void A_player_without_cards_has_units_as_they_are()
    {
        var units = new HexPlayerUnitsData();

        // Stats are given even for a unit that the player doesn't bring, so a true result says
        // nothing about owning it. The invalid definition below is what tells the difference.
        Assert.True(units.GetStatsForUnit(Unit("Swordsman"), out var stats));
        Assert.Equal(20, stats.MaxHitPoints);
        Assert.Equal((false, false, 0), (units.HasValidHeroUnit, units.HasUnit(null), units.GetHighestUnitLevel()));
        Assert.False(units.GetUnitDefinition(Unit("Swordsman")).IsValid());
    }

    [Fact]
    public void A_boat_is_raised_like_its_crew()
    {
        var units = UnitsOf(Brings(Card("Sailor", level: 11)));

        // The crew comes first, then the boat. The same longboat attacks with 15 under a level 11
        // sailor and with 10 under a harpooner without a card.
        units.GetStatsForShip(Unit("Sailor"), Unit("ShipLongboat"), out var own);
        units.GetStatsForShip(Unit("Harpooner"), Unit("ShipLongboat"), out var plain);

        Assert.Equal((15, 10), (own.AttackFactor, plain.AttackFactor));
    }

    [Fact]
    public void Units_that_an_ability_calls_are_raised_like_the_caller()
    {
        // The ability is added to the preset that Unit loads, before UnitsOf runs, and is the
        // test's only link between Morwen and the Reedling.
        var reeds = DataAsset.Make<EffectHexUnitAbilityPreset>("AbilityTest");
        reeds.Effect = new CallReedling();
        ((HexUnitPreset)Unit("Morwen")).Abilities.Add(reeds);

        var units = UnitsOf(Brings(Card("Bowman", level: 3), hero: Card("Morwen", "Epic", level: 11)));

        Assert.True(units.HasUnit(Unit("Reedling")));
        // No card names the Reedling: its 11 is Morwen's level, not the bowman's 3.
        Assert.Equal(11, units.GetUnitUpgradeLevel(Unit("Reedling")));
    }

    [Fact]
    public void Hit_points_can_be_scaled_for_one_match_alone()
    {
        var authored = Brings(Card("Swordsman"));
        // The copy must own its items, or the level set on it would show up in the authored units
        // too.
        var changed = authored.GetCopy();
        changed.MaxHitPointsMultiplier = 0.8f;
        changed.UnitItems[0].Level = 11;

        // Level 11 gives 30 hit points, and 30 * 0.8 = 24; the authored units keep 20.
        Assert.Equal((20, 24), (authored.GetPlayerUnits()[0].LeveledStats.MaxHitPoints, changed.GetPlayerUnits()[0].LeveledStats.MaxHitPoints));
    }

    [Fact]
    public void Units_are_saved_with_the_match_as_they_were_at_its_start()
    {
        var presets = new DataAssetDictionary();
        Assets.Load<MapSettingsPreset>("MapSettingsMain")!.Settings.MapObjectDictionary!.FillPresetsToDictionary(presets);
        var text = JsonNetDataStorageUtils.Serialize(UnitsOf(Brings(Card("Herbalist", "Rare", level: 5), hero: Card("Rowan"))), presets);

        JsonNetDataStorageUtils.TryDeserialize(text, out HexPlayerUnitsData? read, presets);

        // Writing the record again and comparing the text covers all that was saved, without
        // comparing member by member.
        Assert.Equal(text, JsonNetDataStorageUtils.Serialize(read!, presets));
        read!.GetStatsForUnit(Unit("Herbalist"), out var stats);
        Assert.True(stats.HasAbility<GatherResourcesAbilityPreset>());
        Assert.Equal(Unit("Rowan"), read.GetHeroUnitPreset());
    }

    /// <summary>
    /// Adds the prefix "Unit", so "ShipLongboat" loads "UnitShipLongboat".
    /// </summary>
    private static BaseUnitPreset Unit(string name) => Assets.Load<BaseUnitPreset>("Unit" + name)!;

    private static ManualSelectUnitInitializer Brings(ItemInstance card, ItemInstance? hero = null)
    {
        var initializer = new ManualSelectUnitInitializer();
        initializer.SetUnitItems([card]);
        initializer.SetHeroItem(hero);
        return initializer;
    }

    private static HexPlayerUnitsData UnitsOf(IHexPlayerUnitInitializer initializer)
    {
        // The result is ignored: without a hero, whatever the out parameter holds goes to the
        // constructor.
        initializer.TryGetPlayerHeroUnit(out var hero);
        return new HexPlayerUnitsData(initializer.GetPlayerUnits(), hero);
    }

    private sealed class CallReedling : AEffect, IUnitBringingEffect
    {
        public HexUnitPreset? UnitToSpawnPreset => Assets.Load<HexUnitPreset>("UnitReedling");
        /// <summary>
        /// There is no state to carry over, so a new instance is a full copy.
        /// </summary>
        public override IEffect GetCopy() => new CallReedling();
    }
}
