/*
 * Applies rewards to a player, with a city, a unit or nothing as their source, and checks the
 * events they raise and the values they change. The constructor gives Player a city, and xUnit
 * builds a new instance for each test, so its changes do not carry over. A test calls Watch before
 * it applies a reward, because the returned list fills while events are raised. Make builds the
 * rewards in memory, and Host.Expect announces a message before the call that logs it.
 */
using System.Reflection;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Map;

public class RewardTests : CityFixture
{
    private const BindingFlags Hidden = BindingFlags.Instance | BindingFlags.NonPublic;

    private readonly TestCity _city;

    public RewardTests() => _city = NewCity(2, 2, Player);

    [Fact]
    public void Rewards_of_a_city_change_the_city_from_which_they_come()
    {
        var (borders, growth, changes) = (Watch<CityUpdateBorderEvent>(), Watch<AddPopulationToCityEvent>(), 0);
        // The cap starts at 1 to show that the reward adds to it: 1 + 2 gives 3. It is set before
        // the handler is attached, so it is not among the counted changes.
        _city.SetBonusUnitCap(1, notify: false);
        _city.OnDataChanged += _ => changes++;

        Make<CityUnitCapReward>().ApplyReward(Player, _city, null);
        Make<CityIncomeIncreaseReward>().ApplyReward(Player, _city, null);
        Make<CityLandIncreaseReward>().ApplyReward(Player, _city, null);
        Make<CityPopulationReward>(reward => reward.PopulationAmountToAdd = Coins(3)).ApplyReward(Player, _city, null);

        // Cap, income and land account for the three changes; the population reward shows up as an
        // event instead.
        Assert.Equal((3, 1, 1, 3), (_city.BonusUnitCap, _city.BonusIncome, _city.BonusLand, changes));
        Assert.Equal([new(_city, true)], borders);
        Assert.Equal([new(_city, 3, _city, null)], growth);
    }

    [Fact]
    public void Rewards_of_a_city_do_nothing_elsewhere()
    {
        var growth = Watch<AddPopulationToCityEvent>();
        var place = UnitOf(World, 1);

        // With a source that is no city, land and population are passed over silently, whereas
        // unit cap and income log a message that has to be expected first.
        Make<CityLandIncreaseReward>().ApplyReward(Player, place, null);
        Make<CityPopulationReward>(reward => reward.PopulationAmountToAdd = Coins(3)).ApplyReward(Player, null, null);
        Host.Expect("Trying to increase unit cap on sourceEntity");
        Make<CityUnitCapReward>().ApplyReward(Player, place, null);
        Host.Expect("Trying to increase income on sourceEntity");
        Make<CityIncomeIncreaseReward>().ApplyReward(Player, null, null);

        Assert.Empty(growth);
    }

    [Fact]
    public void The_capital_grows_from_afar_while_its_player_has_it()
    {
        var growth = Watch<AddPopulationToCityEvent>();
        var reward = Make<PopulationToCapitalReward>(reward => reward.PopulationToAdd = 2);
        // There is no capital yet, so this call must raise nothing.
        reward.ApplyReward(Player, UnitOf(World, 1), null);
        _city.SetAsCapital();

        reward.ApplyReward(Player, UnitOf(World, 1), null);
        // Once the city belongs to another player, the third call must not reach it. Of three
        // calls, one event with 2 people remains, and it names the unit as the source.
        World.Players[2].RegisterOwnedEntity(_city, includingPersistentLayer: true, silently: false);
        reward.ApplyReward(Player, UnitOf(World, 1), null);

        Assert.Equal([new(_city, 2, UnitOf(World, 1), null)], growth);
    }

    [Fact]
    public void Coins_come_with_their_picture_and_number()
    {
        var paid = Watch<AddCurrencyToPlayerEvent>();
        var reward = Assets.Load<CurrencyIngameReward>("RewardCoins20")!;

        reward.ApplyReward(Player, null, null);

        Assert.Equal((1, 20), (paid.Single().ToPlayerNumber, paid[0].CurrencyAmountsInt.Single().Value));
        Assert.Equal("IconRewardCoins20", reward.Icon!.Name);
        Assert.Equal(("Amount", "20"), (reward.TitleTranslation.LocalizeParams!.Single().ParamName, reward.TitleTranslation.LocalizeParams![0].GetParamValue()));
    }

    /// <summary>
    /// The reward's own radius is 1 and the unit sees 2 cells far. They add up to 3 when the flag
    /// is set and a unit is there; if either is missing, the radius stays 1.
    /// </summary>
    [Theory]
    [InlineData(false, true, 1)]
    [InlineData(true, false, 1)]
    [InlineData(true, true, 3)]
    public void The_land_around_a_place_is_shown_as_far_as_its_unit_sees(bool addsView, bool hasUnit, int radius)
    {
        var shown = Watch<RevealCellsInCellRadiusEvent>();
        Match.UnitPreset.LevelStats = [Make<BaseUnitPresetStats>(stats => stats.ViewDistance = 2)];
        // The unit stands on the cell of the city, and the reward finds it there although its
        // source is the city.
        if (hasUnit)
            World.CreateNewUnit(Match.UnitPreset, _city.BaseCell, _city, Direction.N);
        var reward = Make<RevealRadiusReward>();
        // The fields are private and found by name, so renaming them breaks this test at run time
        // and not when it is compiled.
        typeof(RevealRadiusReward).GetField("_RevealRadius", Hidden)!.SetValue(reward, 1);
        typeof(RevealRadiusReward).GetField("_AddRadiusToUnitVisionRadius", Hidden)!.SetValue(reward, addsView);

        reward.ApplyReward(Player, _city, null);

        Assert.Equal([new(_city.BaseCell, radius, 1, false, false, true, 0.5f, 2)], shown);
        Host.Expect("that is not on ABaseCell");
        reward.ApplyReward(Player, null, null);
    }

    [Fact]
    public void A_research_is_given_that_the_player_could_buy()
    {
        var unlocked = Watch<UnlockFreeResearchPAEvent>();
        var (known, open, far) = (NewResearch(true, true), NewResearch(true, false), NewResearch(false, false));
        var reward = Make<UnlockRandomResearchReward>();
        // One item is already unlocked and the other is not available, so there is nothing to give
        // and no event may come.
        Player.ResearchTree.ResearchItems = [known, far];
        reward.ApplyReward(Player, null, null);
        Assert.Empty(unlocked);

        // Now a single item is both available and still locked, which leaves the random choice one
        // possible outcome.
        Player.ResearchTree.ResearchItems = [known, open, far];
        reward.ApplyReward(Player, null, null);

        Assert.Equal([new(Player, open.Preset!)], unlocked);
    }

    private CurrencyAmountInt Coins(int value) => new(Match.Settings.Settings.MainCurrency, value);

    private static Research NewResearch(bool isAvailable, bool isUnlocked) =>
        new() { Preset = Make<ResearchPreset>(), IsAvailable = isAvailable, Data = new ResearchPersistentData(null) { IsUnlocked = isUnlocked } };

    /// <summary>
    /// The asset is named after its type, so two assets of one type cannot be told apart by name.
    /// </summary>
    private static T Make<T>(Action<T>? fill = null) where T : DataAsset
    {
        var asset = DataAsset.Make<T>(typeof(T).Name);
        fill?.Invoke(asset);
        return asset;
    }
}
