/*
 * Checks a wallet whose pockets each hold a stored value and a separate display value, together
 * with the saved records behind them. Balance reads both numbers of one pocket, so a difference
 * between them reveals a change that has been booked but not yet shown. Plain calls move both
 * numbers at once, while silent and fake calls return a change that moves the shown one when it is
 * applied. The later tests build further wallets on the same Saved data to see how records, start
 * amounts and wrong record types are treated.
 */
using Xunit;

namespace Larkmere.Tests.Currency;

public class WalletTests : CurrencyFixture
{
    [Fact]
    public void A_plain_gain_moves_the_balance_and_the_number_on_screen()
    {
        // The balance is set before Listen is called, so this change from 0 to 10 adds no pocket
        // or shown entry to the list.
        Purse.SetCurrency(Gold, 10, DirtyFlag.Manual);
        var told = Listen();

        Assert.True(Purse.AddCurrency(Gold, 5, DirtyFlag.OnEndOfFrame));

        Assert.Equal((15, 15), Balance(Gold));
        // The comparison fixes the order of the signals as well as their content: the pocket
        // reports its stored change before the wallet passes it on, and the shown value follows
        // last.
        Assert.Equal(["wallet 10", "pocket 10 > 15", "wallet CurrencyChange { PreviousValue = 10, CurrentValue = 15 }", "shown 10 > 15"], told);
        Assert.Equal(DirtyFlag.OnEndOfFrame, SaveObject.DirtyFlag);
        Assert.Equal(15, Assert.IsType<CurrencyPocketIntSO>(Assert.Single(Saved.CurrencyPocketSOs!)).ProtectedValue);
    }

    [Fact]
    public void A_silent_change_is_seen_when_it_is_applied_in_any_order()
    {
        var gain = Purse.AddCurrencySilent(Gold, 10, DirtyFlag.Manual);
        // The cast selects the overload that takes the interface, so that path is covered beside
        // the one taking a definition and a number.
        var loss = Purse.SpendCurrencySilent((ICurrencyAmount)Coins(4), DirtyFlag.Manual);
        Assert.Equal((6, 0), Balance(Gold));

        // Applied in reverse order, the loss takes the shown value from 0 to -4 and the gain takes
        // it to 6. This works only if each change carries a difference and not a final value.
        loss.ApplyToDisplayValue();
        Assert.Equal((6, -4), Balance(Gold));
        gain.ApplyToDisplayValue();
        Assert.Equal((6, 6), Balance(Gold));
    }

    [Fact]
    public void A_fake_gain_is_only_seen()
    {
        Purse.FakeAddCurrency(Coins(5)).ApplyToDisplayValue();
        Purse.AddToCurrencyDisplayValue(Gold, 2);

        // The shown value is 5 + 2 = 7 while the stored value stays 0, so there is nothing to save
        // and the save object must remain clean.
        Assert.Equal((0, 7), Balance(Gold));
        Assert.False(SaveObject.IsDirty());
    }

    [Fact]
    public void Nobody_is_kept_from_debts_but_free_things_cost_nothing()
    {
        Purse.SpendCurrency(Coins(0), DirtyFlag.Manual);
        Assert.False(SaveObject.IsDirty());

        // Spending does not ask whether the balance suffices: 0 - 3 is booked as -3 and the call
        // still returns true. A caller who wants to prevent debts has to ask HasEnoughCurrency
        // first.
        Assert.True(Purse.SpendCurrency(Gold, 3, DirtyFlag.Manual));

        Assert.Equal((-3, -3), Balance(Gold));
        // With a balance of -3 the answer depends on the static type of the argument: the
        // interface overload accepts a cost of 0, the other one refuses it.
        Assert.True(Purse.HasEnoughCurrency((ICurrencyAmount)Coins(0)));
        Assert.False(Purse.HasEnoughCurrency(Coins(0)));
    }

    /// <summary>
    /// The first two rows would pass the limits of int by 2 and must stop there instead of wrapping
    /// round. The third starts at the limit and moves away from it, so it is plain arithmetic.
    /// </summary>
    [Theory]
    [InlineData(int.MaxValue - 3, 5, int.MaxValue)]
    [InlineData(int.MinValue + 3, -5, int.MinValue)]
    [InlineData(int.MaxValue, -5, int.MaxValue - 5)]
    public void A_balance_ends_at_the_greatest_number(int before, int gain, int after)
    {
        Purse.SetCurrency(Gold, before, DirtyFlag.Manual);
        Purse.AddCurrency(Gold, gain, DirtyFlag.Manual);
        Assert.Equal((after, after), Balance(Gold));

        Purse.SetCurrency(Gold, before, DirtyFlag.Manual);
        // Spending the negated gain has to match adding the gain. In the first row, spending -5
        // from int.MaxValue - 3 also ends at int.MaxValue.
        Purse.SpendCurrency(Gold, -gain, DirtyFlag.Manual);
        Assert.Equal((after, after), Balance(Gold));
    }

    /// <summary>
    /// The gold costs are compared as a sum with 15: 10 + 5 fits and 10 + 6 does not. In the last
    /// row an int sum would wrap to -2 and look affordable, so the refusal proves that overflow is
    /// handled. The first row has no gold cost at all.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(true, 15)]
    [InlineData(false, 16)]
    [InlineData(true, 10, 5)]
    [InlineData(false, 10, 6)]
    [InlineData(false, int.MaxValue, int.MaxValue)]
    public void Costs_in_one_currency_must_be_covered_together(bool enough, params int[] costs)
    {
        Purse.SetCurrency(Gold, 15, DirtyFlag.Manual);
        Purse.SetCurrency(Wood, 1, DirtyFlag.Manual);

        // The single log uses up the wood exactly, so the outcome depends on gold alone.
        Assert.Equal(enough, Purse.HasEnoughCurrency([Logs(1), .. costs.Select(Coins)]));
    }

    [Fact]
    public void Several_amounts_change_together()
    {
        CurrencyAmountInt[] prize = [Coins(10), Logs(2)];
        var changes = new List<CurrencyPocketChangeEntry<int>>();

        // One overload returns the changes for the caller to apply, the next hands them to a
        // callback. Gold ends at 10 + 10 - 1 = 19 and wood at 2 + 2 - 1 = 3, shown as well as
        // stored.
        Purse.AddCurrencySilent(prize, changes, DirtyFlag.Manual).ForEach(change => change.ApplyToDisplayValue());
        Purse.AddCurrencySilent(prize, change => change.ApplyToDisplayValue(), DirtyFlag.Manual);
        Purse.SpendCurrency([Coins(1), Logs(1)], DirtyFlag.Manual);

        Assert.Equal((19, 19), Balance(Gold));
        Assert.Equal((3, 3), Balance(Wood));
    }

    [Fact]
    public void What_a_counter_has_still_to_show_plays_once()
    {
        var change = Purse.AddCurrencySilent(Gold, 5, DirtyFlag.Manual);
        // Using the change through its interface as well shows that both references share the
        // memory of having been applied: the shown value stays 5 and does not become 10.
        IUpdateCurrencyDisplayValue again = change;

        change.ApplyToDisplayValue();
        again.ApplyToDisplayValue();

        Assert.Equal((5, 5), Balance(Gold));
    }

    [Fact]
    public void A_wallet_without_the_currency_says_so_and_changes_nothing()
    {
        Host.Expect("[Wallet]");
        // With this switched off, asking for an unknown currency fails instead of adding a pocket,
        // which the empty record list at the end confirms.
        Purse.AutoCreatePockets = false;

        Assert.False(Purse.AddCurrency(Gold, 5, DirtyFlag.Manual));
        Assert.False(Purse.AddCurrency(Make<CurrencyDefinitionInt>(""), 5, DirtyFlag.Manual));
        // Even a cost of 0 is refused here, because there is no pocket to compare it with.
        Assert.False(Purse.HasEnoughCurrency(Gold, 0));
        var change = Purse.AddCurrencySilent(Coins(5), DirtyFlag.Manual);
        // The change from a failed call can still be applied and animated without an exception, so
        // callers need no check of their own. A null amount, by contrast, throws.
        change.ApplyToDisplayValue();
        change.Animate(null, 0);
        Assert.Throws<ArgumentOutOfRangeException>(() => Purse.SpendCurrency((ICurrencyAmount?)null, DirtyFlag.Manual));

        Assert.Empty(Saved.CurrencyPocketSOs);
        Assert.False(SaveObject.IsDirty());
        Assert.Contains(Host.Log, line => line.Message == "[Wallet] Currency with ID 'gold' not available");
        Assert.Contains(Host.Log, line => line.Message == "[Wallet] Trying to get currency pocket with 'null' or empty ID");
    }

    [Fact]
    public void Saved_amounts_win_over_start_amounts()
    {
        Wood.InitialAmount = 3;
        Saved.AddCurrencyPocketSO(new CurrencyPocketIntSO("gold", 7));
        // A currency ID may occur only once among the records; a second one is rejected and the 7
        // stays.
        Assert.Throws<System.Data.DataException>(() => Saved.AddCurrencyPocketSO(new CurrencyPocketIntSO("gold", 8)));

        var wallet = new Wallet("other", Saved, SaveObject, new[] { Gold, Wood }.Select(currency => new CurrencyDefinitionWithStartAmountInt { CurrencyDefinition = currency, InitialAmount = 50 }));

        // Gold has a record, so its 7 beats the start amount of 50. Wood has none, so it gets the
        // 50 from the list and not the 3 of its own definition.
        Assert.Equal(7, wallet.GetCurrencyPocket<int>(Gold)!.DisplayValue);
        Assert.Equal(50, wallet.GetCurrencyPocket<int>(Wood)!.DisplayValue);
        // A currency without any start amount begins at 0, since 0 + 3 gives the expected 3.
        Assert.Equal(3, Purse.GetCurrencyPocket<int>(Make<CurrencyDefinitionInt>("stone"))!.Value + 3);
    }

    [Fact]
    public void An_amount_of_the_wrong_kind_is_not_taken_for_an_empty_pocket()
    {
        Saved.AddCurrencyPocketSO(new CurrencyPocketDoubleSO("gold", 7));

        // A direct request has to fail loudly here, because a fresh pocket at 0 would hide the
        // saved 7.
        var error = Assert.Throws<InvalidOperationException>(() => Purse.GetCurrencyPocket(Gold));

        Assert.Equal("Currency type mismatch for 'gold'. Definition is CurrencyDefinitionInt, SO is CurrencyPocketDoubleSO", error.Message);
    }

    [Fact]
    public void One_unusable_record_does_not_cost_the_player_all_others()
    {
        Host.Expect("Currency type mismatch");
        Saved.AddCurrencyPocketSO(new CurrencyPocketDoubleSO("gold", 7));
        Saved.AddCurrencyPocketSO(new CurrencyPocketIntSO("wood", 8));

        // The constructor logs the mismatch for gold and carries on, whereas a direct request for
        // such a pocket throws.
        var wallet = new Wallet("other", Saved, SaveObject, [Gold, Wood]);

        Assert.Equal(8, wallet.GetCurrencyPocket<int>(Wood)!.DisplayValue);
    }

    [Fact]
    public void A_currency_that_became_an_energy_keeps_its_amount()
    {
        Saved.AddCurrencyPocketSO(new CurrencyPocketIntSO("oil", 7));

        Assert.Equal(7, Purse.GetCurrencyPocket<int>(Make<CurrencyDefinitionRegenInt>("oil"))!.Value);
        // The int record is replaced by one of the regenerating type and not joined by it, so one
        // record remains under the ID.
        Assert.IsType<CurrencyPocketRegenIntSO>(Assert.Single(Saved.CurrencyPocketSOs));
    }

    [Fact]
    public void Debts_can_be_forgiven_also_those_that_are_loaded_later()
    {
        Purse.SetCurrency(Gold, -4, DirtyFlag.Manual);
        Purse.SetCurrency(Ale, -0.5, DirtyFlag.Manual);
        // This record is added without asking the wallet for its pocket, so wood is first read
        // after the switch has been turned on.
        Saved.AddCurrencyPocketSO(new CurrencyPocketIntSO("wood", -7));
        // Clearing the flag first ensures that the dirty state seen below comes from the reset
        // itself.
        SaveObject.ClearDirty();

        Purse.ResetNegativeValuesToZero = true;
        Assert.Equal((0, 0), Balance(Gold));
        Assert.Equal(0, Purse.GetCurrencyPocket<double>(Ale)!.DisplayValue);
        Assert.Equal(DirtyFlag.Manual, SaveObject.DirtyFlag);

        Assert.Equal((0, 0), Balance(Wood));
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(-1234567.891)]
    [InlineData(double.MaxValue)]
    [InlineData(0)]
    public void Fractions_are_read_back_exactly(double value)
    {
        Purse.SetCurrency(Ale, value, DirtyFlag.Manual);
        Purse.SetCurrency(Gold, 12, DirtyFlag.Manual);

        var text = JsonNetDataStorageUtils.Serialize(Saved);
        var read = new Wallet("purse", JsonNetDataStorageUtils.Deserialize<BaseWalletData>(text)!, SaveObject, true);

        Assert.Equal(value, read.GetCurrencyPocket<double>(Ale)!.Value);
        // Gold was set second, so its record closes the text. The short type name and the short
        // keys are part of the save format, and renaming them would break this comparison.
        Assert.EndsWith("""{"$type":"_CInt","V":12,"id":"gold"}]}""", text);
    }

    [Fact]
    public void Records_take_over_amounts_but_no_currencies()
    {
        Host.Expect("[CurrencyPocketIntSO] Trying to override by incompatible ACurrencyPocketSO");
        List<ACurrencyPocketSO> records = [new CurrencyPocketIntSO("gold", 1), new CurrencyPocketIntSO("wood", 2)];

        // Gold takes over 5, wood keeps 2 because a double record cannot override an int one, and
        // ore is appended as new.
        BaseWalletData.OverrideCurrencyPockets(records, [new CurrencyPocketIntSO("gold", 5), new CurrencyPocketDoubleSO("wood", 6), new CurrencyPocketIntSO("ore", 7)]);

        Assert.Equal([("gold", 5), ("wood", 2), ("ore", 7)], records.Select(record => (record.CurrencyID, ((CurrencyPocketIntSO)record).ProtectedValue)));
    }

    private (int Value, int Shown) Balance(CurrencyDefinitionInt currency)
    {
        var pocket = Purse.GetCurrencyPocket<int>(currency)!;
        return (pocket.Value, pocket.DisplayValue);
    }

    /// <summary>
    /// The listeners go on adding to the returned list, so it has to be fetched before the action
    /// and read after it.
    /// </summary>
    private List<string> Listen()
    {
        var told = new List<string>();
        var pocket = Purse.GetCurrencyPocket<int>(Gold)!;
        pocket.SignalOnCurrencyChange.AddListener((_, change) => told.Add($"pocket {change.PreviousValue} > {change.CurrentValue}"));
        pocket.SignalOnCurrencyDisplayValueChange.AddListener((_, change) => told.Add($"shown {change.PreviousValue} > {change.CurrentValue}"));
        Purse.SignalOnCurrencyChange.AddListener((_, value) => told.Add("wallet " + value));
        return told;
    }
}
