/*
 * Checks how a regenerating pocket catches up with the clock, which Host.SetNow puts at noon. Load
 * writes a saved balance and the time its next unit is due into Saved, and then has Purse build
 * the pocket from it. Refills are triggered by calling TryRegenerate directly, except where a test
 * adds a manager to the scene to see what it does with the pockets.
 */
using Xunit;

namespace Larkmere.Tests.Currency;

/// <summary>An energy of at most 10, of which one comes back every 15 minutes.</summary>
public class EnergyTests : CurrencyFixture
{
    private static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0);
    private static readonly TimeSpan Interval = TimeSpan.FromMinutes(15);

    private readonly CurrencyDefinitionRegenInt _energy;

    public EnergyTests()
    {
        _energy = MakeEnergy("energy");
        Host.SetNow(Noon, TimeZoneInfo.Utc);
    }

    /// <summary>
    /// The due time itself yields one unit and each full interval after it another: 3.5 intervals
    /// past due give 1 + 3 = 4, so 2 becomes 6. The refill stops at 10, a negative number means the
    /// unit is still to come, and a balance of 12 above the maximum is left as it is.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 3)]
    [InlineData(2, 3.5, 6)]
    [InlineData(9, 5, 10)]
    [InlineData(2, 1e6, 10)]
    [InlineData(2, -0.5, 2)]
    [InlineData(12, 5, 12)]
    public void It_refills_while_the_game_is_closed(int saved, double intervalsSinceDue, int expected)
    {
        var pocket = Load(saved, Noon - Interval * intervalsSinceDue);

        Assert.Equal(expected != saved, pocket.TryRegenerate());

        Assert.Equal((expected, expected), (pocket.Value, pocket.DisplayValue));
        Assert.Equal(expected < 10, pocket.NextRegenTime != null);
        Assert.False(pocket.TryRegenerate());
    }

    [Fact]
    public void Spending_from_a_full_pocket_starts_the_refill()
    {
        var pocket = (CurrencyPocketRegenInt)Purse.GetCurrencyPocket(_energy)!;
        Assert.Null(pocket.NextRegenTime);

        pocket.Subtract(3);
        pocket.TryRegenerate();
        Assert.Equal(Interval, pocket.NextRegenTime - Noon);
        Host.SetNow(Noon + Interval / 3, TimeZoneInfo.Utc);
        pocket.Subtract(1);
        pocket.TryRegenerate();
        // Spending again after 5 minutes must not restart the wait: the next unit stays due at
        // 12:15. It then finds 10 - 3 - 1 = 6 and makes 7.
        Assert.Equal(Interval, pocket.NextRegenTime - Noon);

        Host.SetNow(Noon + Interval, TimeZoneInfo.Utc);
        Assert.True(pocket.TryRegenerate());
        Assert.Equal(7, pocket.Value);
    }

    [Fact]
    public void A_clock_that_was_set_back_makes_nobody_wait_for_days()
    {
        var pocket = Load(2, Noon.AddDays(1));
        Assert.False(pocket.TryRegenerate());
        Assert.Equal(Noon + Interval, pocket.NextRegenTime);
    }

    [Fact]
    public void An_energy_that_never_comes_back_can_be_spent()
    {
        _energy.RegenPerDay = 0;
        var pocket = Load(5, Noon);

        pocket.Subtract(1);

        Assert.False(pocket.TryRegenerate());
        Assert.Equal(4, pocket.Value);
    }

    [Fact]
    public void A_new_start_amount_moves_the_balance_along()
    {
        var pocket = Load(1, Noon);

        pocket.OverrideInitialDeposit(8);
        // The first override leaves the balance alone; the later ones move it by the difference to
        // the one before. 11 - 8 adds 3 to make 4, while 5 - 11 would give -2 and stops at 0.
        Assert.Equal(1, pocket.Value);
        pocket.OverrideInitialDeposit(11);
        Assert.Equal(4, pocket.Value);
        pocket.OverrideInitialDeposit(5);
        Assert.Equal((0, 0), (pocket.Value, pocket.DisplayValue));
    }

    [Fact]
    public void The_service_refills_all_energies()
    {
        var broken = Load(2, Noon.AddSeconds(1), MakeEnergy("broken"));
        // The failing listener sits on the pocket that was loaded first, and its exception must
        // not keep the other pocket from its refill.
        broken.SignalOnCurrencyChange.AddListener((_, _) => throw new InvalidOperationException("a listener failed"));
        Host.Expect("a listener failed");
        var pocket = Load(2, Noon.AddSeconds(1));
        new SceneObject("Bank").Add<CurrencyManagerRegen>();

        Host.StepSeconds(0.9f);
        Assert.Equal(2, pocket.Value);
        Host.StepSeconds(0.5f);
        Assert.Equal(3, pocket.Value);
    }

    [Fact]
    public void Another_service_is_told_off()
    {
        Host.Expect("CurrencyManager must inherit from CurrencyManagerRegen!");
        Load(2, Noon);
        new SceneObject("Bank").Add<CurrencyManager>();
    }

    private static CurrencyDefinitionRegenInt MakeEnergy(string id)
    {
        var energy = Make<CurrencyDefinitionRegenInt>(id);
        energy.RegenMax = 10;
        // 96 a day is one every 15 minutes, which has to agree with Interval.
        energy.RegenPerDay = 96;
        energy.InitialAmount = 10;
        return energy;
    }

    private CurrencyPocketRegenInt Load(int value, DateTime nextTime) => Load(value, nextTime, _energy);

    private CurrencyPocketRegenInt Load(int value, DateTime nextTime, CurrencyDefinitionRegenInt energy)
    {
        Saved.AddCurrencyPocketSO(new CurrencyPocketRegenIntSO(energy.UniqueID, value, 0) { NextRegenTimeProtected = DateTimeHelper.ToEpochTime(nextTime) });
        return (CurrencyPocketRegenInt)Purse.GetCurrencyPocket(energy)!;
    }
}
