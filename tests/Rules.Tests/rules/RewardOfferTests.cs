/*
 * Draws the rewards that a growing city offers and applies some of them to units in a generated
 * match. The offers are random, so Offers gathers the names from 300 draws and compares the whole
 * set, while Offer makes a single draw and checks its rules each time. Rewards are named without
 * the prefix that their assets carry.
 */
using Engine.Ui;
using Larkmere.Tests.World;
using Xunit;

namespace Larkmere.Tests.Rules;

/// <summary>What a city that grows offers its owner, and rewards that make units better.</summary>
public class RewardOfferTests : WorldFixture
{
    private static ABaseIngameReward Reward(string name) => Assets.Load<ABaseIngameReward>("Reward" + name)!;
    /// <summary>
    /// With 300 draws every possible reward is all but certain to turn up, so a missing name means
    /// that it can't be offered.
    /// </summary>
    private static HashSet<string> Offers(int cityLevel, bool spawns = true, bool land = true) =>
        [.. Enumerable.Range(0, 300).SelectMany(_ => Offer(cityLevel, spawns, land))];

    private static List<string> Offer(int cityLevel, bool spawns, bool land)
    {
        var rewards = Assets.Load<CityPreset>("CityVale")!.GetLvlUpRewards(cityLevel, spawns, land).ConvertAll(reward => reward.AssetName["Reward".Length..]);
        // Two different rewards, or three if research is among them; a reward drawn twice would
        // make the number too small.
        Assert.Equal(rewards.Contains("Research") ? 3 : 2, rewards.Distinct().Count());
        return rewards;
    }

    [Fact]
    public void A_city_offers_two_rewards_of_different_kinds_that_suit_its_size_and_once_a_third()
    {
        Assert.Equal(["Coins20", "FreedWarrior", "Growth2", "Income1", "Land", "UnitCap"], Offers(1).Order());
        Assert.Equal(["Coins20", "Coins40", "FreedArcher", "FreedPikeman", "FreedRider", "FreedWarrior", "Growth2", "Growth3", "HealthyArmy", "Income1", "Income2", "Land",
            "Research", "SharpArmy", "SharpFleet", "SturdyArmy", "UnitCap"], Offers(4).Order());
        // Where research is offered it stands first, before the two that are drawn.
        Assert.Equal("Research", Offer(4, spawns: true, land: true)[0]);
    }

    /// <summary>
    /// A city that can't spawn loses the freed warrior, one without land to gain loses the land,
    /// and all other offers stay.
    /// </summary>
    [Theory]
    [InlineData(false, true, "FreedWarrior")]
    [InlineData(true, false, "Land")]
    public void What_a_city_cannot_use_is_not_offered(bool spawns, bool land, string missing) =>
        Assert.Equal(Offers(1).Except([missing]).Order(), Offers(1, spawns, land).Order());

    [Fact]
    public void A_reward_for_one_unit_or_for_all_lasts_and_is_saved()
    {
        var match = GeneratedMatch.Create("match", "GeneratorVale", 12, 2);
        var world = GeneratedMatch.Load(match);
        var (player, unit) = (world.Players[1], (BaseHexUnit)world.GetUnits(1, null)[0]);
        var before = Stats(unit);
        // The +1 in defence expected below holds for a base of 8, so a changed preset shows up
        // here first.
        Assert.Equal(8, unit.HexData.BaseDefenceFactor);

        // The first reward is given its unit and adds 4 hit points. The second is for the whole
        // army and needs none. The third is for one unit but gets none, so the attack stays the
        // same.
        Reward("HealthyUnit").ApplyReward(player, null, unit);
        Reward("SturdyArmy").ApplyReward(player, null, null);
        Reward("SharpUnit").ApplyReward(player, null, null);
        Assert.Equal((before.HitPoints + 4, before.Attack, before.Defence + 1), Stats(unit));
        world.Reload();
        // Reloading builds the world anew, so the unit must be fetched again; the old object would
        // only show the values from before.
        unit = (BaseHexUnit)world.GetUnits(1, null)[0];
        Assert.Equal((before.HitPoints + 4, before.Attack, before.Defence + 1), Stats(unit));

        static (int HitPoints, int Attack, int Defence) Stats(BaseHexUnit unit) => (unit.HexData.MaxHitPoints, unit.HexData.MainAttackDamage.Amount, unit.HexData.DefenceFactor);
    }

    [Fact]
    public void Titles_tell_how_much_better_it_gets()
    {
        var title = Reward("SharpUnit").TitleTranslation;
        // The parameters of the title are looked up by name and filled into the translated text,
        // so this checks the number as well as the words.
        Assert.Equal("This unit: Attack +20%", Localization.Fill(Localization.Translate(title.Term), name => title.LocalizeParams!.First(param => param.ParamName == name).GetParamValue()));
    }

    [Fact]
    public void A_freed_soldier_is_of_the_kind_that_the_player_brings()
    {
        var world = GeneratedMatch.Load(GeneratedMatch.Create("match", "GeneratorVale", 12, 2));
        var reward = (ASpawnUnitReward)Reward("FreedArcher");
        // Without a player the reward falls back on its own unit, the bowman.
        Assert.Equal("UnitBowman", reward.GetUnitForPlayer(null).AssetName);
        // Once the player brings a crossbowman of his own, the same reward gives that one instead
        // of the bowman.
        world.Players[1].Data.UnitsData = new HexPlayerUnitsData([new PlayerUnitDefinition(InventorySystem.CardRegistries.Items.GetUnitItemWithPreset(GeneratedMatch.Unit("Crossbowman"))!, Assets.Load<InventorySystem.ZN_Loot.Equipment.ItemRarityDefinition>("RarityCommon")!, 1, 1, 1)]);
        Assert.Equal("UnitCrossbowman", reward.GetUnitForPlayer(world.Players[1]).AssetName);
    }
}
