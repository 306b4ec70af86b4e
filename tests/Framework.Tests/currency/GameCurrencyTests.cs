/*
 * Checks the game's energy, reward and bundle rules against its authored assets and its own
 * manager. The constructor first removes the regeneration modifiers that the manager already
 * holds, so that tests start from a maximum of 25 and a rate of 96. They then apply talents,
 * modifiers or the loading event and compare the resulting limits, rates and balances.
 */
using Currency;
using Larkmere.Tests.Levels;
using Tavu.Rewards.CurrencyRewards;
using Tavu.TurnBasedGame.Research;
using Xunit;

namespace Larkmere.Tests.Currency;

/// <summary>Energy, materials and bundles as the game has them: at most 25 energy, of which 96 come back in a day.</summary>
public sealed class GameCurrencyTests : LevelFixture
{
    /// <summary>Without what the season adds.</summary>
    public GameCurrencyTests() => Money.RegenCurrencyModifiers.ToList().ForEach(Money.RemoveRegenCurrencyModifier);

    private static OrbitanneCurrencyManager Money => AGame.Service<OrbitanneCurrencyManager>();
    private static HexCurrencyDefinitionOverridableRegenInt Energy => Assets.Load<HexCurrencyDefinitionOverridableRegenInt>("CurrencyEnergy")!;
    private static ACurrencyPocket<int> EnergyPocket => Money.GlobalWallet.GetCurrencyPocket<int>(Energy)!;

    /// <summary>
    /// The multiplying talent is a percentage on top: 96 * 1.05 = 100.8, rounded to 101. The
    /// dividing one of 25 brings the rate down to a quarter of 96.
    /// </summary>
    [Theory]
    [InlineData(RegenAffectingAttributeType.Multiplying, 0, 96)]
    [InlineData(RegenAffectingAttributeType.Multiplying, 5, 101)] // 100.8
    [InlineData(RegenAffectingAttributeType.Dividing, 25, 24)]
    public void A_talent_changes_how_fast_energy_returns(RegenAffectingAttributeType type, float value, int perDay)
    {
        Assets.Load<FloatPlayerAttribute>("AttrEnergyDrink")!.SetValueModifier("test", value, FloatAttributeModifierType.Flat);
        Energy.RegenPerDayAffectingAttType = type;
        Assert.Equal(perDay, Energy.RegenPerDay);
    }

    [Fact]
    public void Whoever_adds_energy_for_a_while_takes_it_back_once_for_each_time()
    {
        var bonus = new HexRegenCurrencyIntModifier(5, 24, Energy);
        Money.AddRegenCurrencyModifier(bonus);
        Money.AddRegenCurrencyModifier(bonus);
        // The same object added twice counts twice, 25 + 2 * 5 and 96 + 2 * 24, and one removal
        // takes back a single share.
        Assert.Equal((35, 144), (Energy.RegenMax, Energy.RegenPerDay));

        for (var left = 1; left >= 0; left--)
        {
            Money.RemoveRegenCurrencyModifier(bonus);
            Assert.Equal((25 + 5 * left, 96 + 24 * left), (Energy.RegenMax, Energy.RegenPerDay));
        }
    }

    [Fact]
    public void A_bonus_that_was_there_first_counts_for_energy_that_is_loaded_later()
    {
        Money.AddRegenCurrencyModifier(new HexRegenCurrencyIntModifier(5, 24, Energy));
        Energy.CreateNewCurrencyPocket(Money.GlobalWallet.SaveObject);
        // 30 and not 35: creating the pocket after the bonus was added must not count the bonus a
        // second time.
        Assert.Equal(30, Energy.RegenMax);
    }

    [Fact]
    public void Energy_returns_once_the_game_is_loaded()
    {
        Host.SetNow(new DateTime(2030, 5, 1, 12, 0, 0), TimeZoneInfo.Utc);
        EnergyPocket.Subtract(10);
        Host.SetNow(new DateTime(2030, 5, 1, 13, 0, 0), TimeZoneInfo.Utc);
        Host.StepSeconds(1);
        // An hour has passed, but nothing returns before OnGameLoadedEvent is told. After it the
        // hour pays out 30 + 15 + 15 minutes, so 3 units instead of 4.
        Assert.Equal(15, EnergyPocket.Value);

        VevIvaz.Tell(new OnGameLoadedEvent());
        Host.StepSeconds(1);
        Assert.Equal(18, EnergyPocket.Value); // the first one takes twice as long
    }

    /// <summary>
    /// Shares are rounded down and the last takes what is left. For 7 with weights summing to 5,
    /// 1.5 gives 2.1 and so 2, 2.5 gives 3.5 and so 3, and the last gets 7 - 5 = 2. A share of 0
    /// stays in the list.
    /// </summary>
    [Theory]
    [InlineData(10, new[] { 1f, 1f, 1f }, new[] { 3, 3, 4 })]
    [InlineData(1, new[] { 1f, 1f, 1f }, new[] { 0, 0, 1 })]
    [InlineData(7, new[] { 1.5f, 2.5f, 1f }, new[] { 2, 3, 2 })]
    [InlineData(9, new[] { 2f }, new[] { 9 })]
    public void An_amount_is_spread_without_losing_any(int total, float[] weights, int[] expected)
    {
        string[] names = ["MaterialWarrior", "MaterialArcher", "MaterialSailor"];
        // Lower and upper weight are the same, which takes the chance out of the distribution.
        var definition = new RandomDistributedCurrencyIntRewardDefinition([.. weights.Select((weight, i) => new RangeWeightedCurrency(Assets.Load<CurrencyDefinitionInt>(names[i])!, weight, weight))], total);
        Assert.Equal(expected, ((IMultiRewardInstance)definition.CreateReward()).Rewards.Cast<CurrencyIntRewardInstance>().Select(share => share.Value));
    }

    [Fact]
    public void A_bundle_tells_what_it_costs_and_holds()
    {
        var bundle = Money.GetBundleInfo("BundleTickets")!;
        Assert.Equal(("CurrencyGems:15", "CurrencyTicket:3"), (Say(Assert.Single(bundle.VirtualPrices)), Say(Assert.Single(bundle.ContentCurrencies))));
        Assert.Null(Money.GetBundleInfo("BundleOfNerves"));

        static string Say(CurrencyAmountInt amount) => $"{amount.CurrencyDefinition!.AssetName}:{amount.Value}";
    }
}
