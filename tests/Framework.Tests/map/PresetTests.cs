/*
 * Checks what presets compute from their own data: tags, stats by rank, rewards of a city, placed
 * models and rewards of discovery. The tests make assets in memory with DataAsset.Make, or load
 * one through Assets, and call them directly without building a world. The nested doubles make the
 * calls visible: LevelRewards writes its arguments into an asset name, and Ids hands out 7 as the
 * entity id.
 */
using Xunit;

namespace Larkmere.Tests.Map;

/// <summary>What presets compute, and what they are before anything is authored.</summary>
public class PresetTests : GameFixture
{
    [Fact]
    public void Tags_are_added_once()
    {
        var preset = DataAsset.Make<MapObjectPreset>("Bush");
        // The cast picks the list overload, since a bare null would fit the one for a single
        // string too. Null must leave Tags null and not create an empty list.
        preset.AddToTagsUnique((IReadOnlyList<string>?)null);
        Assert.Null(preset.Tags);
        preset.AddToTagsUnique(["_Res", "_Wtr"]);
        preset.AddToTagsUnique(["_Res", "_PhObj"]);
        preset.AddToTagsUnique("_Wtr");

        Assert.Equal(["_Res", "_Wtr", "_PhObj"], preset.Tags!);
        Assert.Equal(["_Res", "_PhObj"], DataAsset.Make<HiddenResourcePreset>("Ore").Tags!);
        Assert.True(BaseMapObjectTags.Intersects(preset.Tags, ["_Unit", "_Wtr"]));
        // Tags are compared with regard to case, so "_wtr" does not meet "_Wtr".
        Assert.False(BaseMapObjectTags.Intersects(preset.Tags, ["_Unit", "_wtr"]));
        Assert.False(BaseMapObjectTags.Intersects(null, preset.Tags));
    }

    [Fact]
    public void Ranks_beyond_the_last_have_its_numbers()
    {
        var unit = DataAsset.Make<BaseUnitPreset>("Guard");
        unit.LevelStats = [.. new[] { "First", "Second", "Third" }.Select(DataAsset.Make<BaseUnitPresetStats>)];

        // Three entries serve levels 0 to 2; level 7 falls back to the last one, "Third".
        Assert.Equal(["First", "Third", "Third"], new[] { 0, 2, 7 }.Select(level => unit.GetStats(level).AssetName));
        Assert.Equal(["_Unit"], unit.Tags!);
    }

    [Fact]
    public void A_city_asks_for_the_rewards_of_the_level_that_it_reaches()
    {
        var city = DataAsset.Make<CityPreset>("Hill");
        city.LvlUpRewards = DataAsset.Make<LevelRewards>("Rewards");

        // The city is asked with 2 and passes on 3, one level higher; both flags arrive unchanged.
        Assert.Equal("Level 3, unit True, border False", city.GetLvlUpRewards(2, true, false).Single().AssetName);
        Assert.Equal(["_City"], city.Tags!);
    }

    [Fact]
    public void Models_are_turned_from_the_way_in_which_they_were_authored()
    {
        var swordsman = Assets.Load<MapObjectPreset>("UnitSwordsman")!;
        var parent = new SceneObject("Map").Transform;
        swordsman.Prefab!.Transform.LocalEulerAngles = new Vector3(0, 10, 0);

        var model = swordsman.Instantiate(parent, new Vector3(3, 0, 4), Direction.SE);

        Assert.Same(parent, model.Parent);
        Assert.Equal(new Vector3(3, 0, 4), model.Position);
        // The 10 degrees set on the prefab are added to the 120 of SE, within a tolerance of 3.
        Assert.Equal(130, model.EulerAngles.Y, 3f);
    }

    [Fact]
    public void A_place_is_found_in_one_turn_and_holds_one_of_its_rewards()
    {
        var preset = DataAsset.Make<InteractableWRewardMOPreset>("Shrine");
        Assert.Null(preset.GetDiscoveryReward());
        preset.Effects = [];
        Assert.Null(preset.GetDiscoveryReward());
        preset.Effects = [DataAsset.Make<CurrencyIngameReward>("Coins"), DataAsset.Make<CurrencyIngameReward>("More coins")];
        // Fifty draws give both rewards ample chance to turn up. Sorting by name restores the
        // order of Effects, "Coins" before "More coins".
        Assert.Equal(preset.Effects, Enumerable.Range(0, 50).Select(_ => preset.GetDiscoveryReward()!).Distinct().OrderBy(reward => reward.AssetName));

        var record = preset.GetPersistentData(new Ids(), Direction.S);
        Assert.Equal((7, -1, Direction.S), (record.EntityID, record.DiscoveryTurn, record.Direction));
        // The message is announced before the assignment that causes it. The record refuses null
        // and keeps its preset.
        Host.Expect("Trying to add invalid preset type");
        record.Preset = null;
        Assert.Same(preset, record.InteractablePreset);

        var place = new InteractableWRewardMO();
        place.Initialize(null!, record, null);
        // The place writes through to the record that it was initialized with, so the turn is read
        // back from there.
        place.SetDiscoveryTurn(4);
        Assert.Equal((4, preset, 7), (record.DiscoveryTurn, place.InteractableWRewardPreset, place.EntityID));
    }

    private sealed class LevelRewards : ACityLvlUpRewardsPreset
    {
        public override List<ABaseIngameReward> GetRewards(int level, bool includeSpawnUnit, bool includeCityBorderIncrease) =>
            [DataAsset.Make<CurrencyIngameReward>($"Level {level}, unit {includeSpawnUnit}, border {includeCityBorderIncrease}")];
    }

    private sealed class Ids : IEntityIDProvider
    {
        public int GetNewUniqueEntityID() => 7;
    }
}
