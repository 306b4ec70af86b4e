/*
 * Covers the arithmetic, order, rounding, display and saving of currency amounts, with whole and
 * fractional values. Operations return new amounts and leave their operands alone. Amounts of
 * different currencies do not mix: the typed and the interface calls are both tried, since they
 * answer differently when compared. A saved amount holds only the id of its currency, and the
 * definition is looked up again on loading.
 */
using Xunit;
using RoundingMode = Tavu.Utils.Helpers.MathHelper.RoundingMode;

namespace Larkmere.Tests.Currency;

public class AmountTests : CurrencyFixture
{
    [Fact]
    public void Amounts_of_one_currency_add_up_and_never_change()
    {
        var price = Coins(7);

        Assert.Equal(12, price.Add(Coins(5)).Value);
        Assert.Equal(2, price.Subtract(Coins(5)).Value);
        // The true sum of 4,000,000,000 does not fit an int, so it stops at the largest value
        // instead of turning negative.
        Assert.Equal(int.MaxValue, Coins(2_000_000_000).Add(Coins(2_000_000_000)).Value);
        Assert.Equal(12, Assert.IsType<CurrencyAmountInt>(((ICurrencyAmount)price).Add(Coins(5))).Value);
        Assert.Same(Gold, price.Add(5).CurrencyDefinition);
        Assert.Equal(7, price.Value);
    }

    [Fact]
    public void Other_currencies_and_kinds_are_refused()
    {
        Host.Expect("incompatible");
        ICurrencyAmount price = Coins(7), ale = new CurrencyAmountDouble(Ale, 1);

        // A refused operation returns the left amount unchanged, so callers get 7 and not an
        // exception.
        Assert.Equal(7, Coins(7).Add(Logs(5)).Value);
        Assert.Equal(7, Coins(7).Subtract(Logs(5)).Value);
        Assert.Equal("7", price.Add(ale).GetFormattedValue(false));
        Assert.Equal(-1, price.CompareTo(ale));
        // Two typed calls and two through the interface were refused, which makes four messages.
        Assert.Equal(4, Host.Log.Count(line => line.Message.Contains("incompatible")));
    }

    [Fact]
    public void Only_amounts_of_one_currency_have_an_order()
    {
        Assert.True(Coins(7).CompareTo(Coins(5)) > 0);
        // Here 0 means that there is no order, not that the amounts are equal.
        Assert.Equal(0, Coins(7).CompareTo(Logs(5)));
        Assert.Equal(0, new CurrencyAmountInt().CompareTo(Coins(5)));
        // Code that knows the currency already compares the numbers alone.
        Assert.True(((ICurrencyAmount)Coins(7)).CompareTo(Logs(5)) > 0);
    }

    /// <summary>
    /// Without a mode, halves go to the even neighbour, as with Nearest: 3.5 becomes 4 and 2.5
    /// becomes 2.
    /// </summary>
    [Theory]
    [InlineData(7, 0.5, null, 4)]
    [InlineData(5, 0.5, null, 2)]
    [InlineData(7, 0.5, RoundingMode.Floor, 3)]
    [InlineData(5, 0.5, RoundingMode.Nearest, 2)]
    [InlineData(5, 0.5, RoundingMode.Ceil, 3)]
    public void Products_are_whole_numbers(int value, double factor, RoundingMode? mode, int expected)
    {
        var amount = Coins(value);
        Assert.Equal(expected, (mode == null ? amount.Multiply(factor) : amount.Multiply(factor, mode.Value)).Value);
        // The float overload must round just like the double one.
        Assert.Equal(expected, (mode == null ? amount.Multiply((float)factor) : amount.Multiply((float)factor, mode.Value)).Value);
    }

    /// <summary>
    /// Unlike Add, which stops at the limit, Multiply throws when the product does not fit.
    /// </summary>
    [Fact]
    public void A_product_that_is_too_large_fails_instead_of_becoming_a_wrong_price() =>
        Assert.Throws<OverflowException>(() => Coins(int.MaxValue).Multiply(2.0));

    [Fact]
    public void Amounts_are_written_for_readers()
    {
        Assert.Equal("12,345", Coins(12345).GetFormattedValue(true));
        Assert.Equal("12345", Coins(12345).GetFormattedValue(false));
        Assert.Equal("1,234.5", new CurrencyAmountDouble(Ale, 1234.5).GetFormattedValue(true));
        Assert.Equal("1,234.5", GenericCurrencyUtility.FormatNumber(1234.5f, true));
        Assert.Equal("gold:25", Coins(25).ToCustomString());
        Assert.Equal("_undef", new CurrencyAmountInt().GetID());
    }

    [Fact]
    public void A_saved_amount_names_its_currency_by_its_id()
    {
        var gold = Assets.Load<CurrencyDefinitionInt>("CurrencyGold")!;
        // The kind of amount does not depend on the definition: a fractional amount may refer to
        // gold, whose definition is a whole-number one.
        List<ICurrencyAmount> prices = [new CurrencyAmountInt(gold, 5), new CurrencyAmountDouble(gold, 0.5)];

        var text = JsonNetDataStorageUtils.Serialize(prices);
        var read = JsonNetDataStorageUtils.Deserialize<List<ICurrencyAmount>>(text)!;

        // The short $type names tell the reader which class to create for each entry of the
        // interface list, so renaming them would break saved data.
        Assert.Equal("""[{"$type":"CAInt","UID":"Gold","V":5},{"$type":"CADbl","UID":"Gold","V":0.5}]""", text);
        Assert.Equal(5, Assert.IsType<CurrencyAmountInt>(read[0]).Value);
        Assert.Same(gold, read[1].CurrencyDefinition);
        Assert.Same(gold, new CurrencyAmountInt("Gold", 1).CurrencyDefinition);
    }

    [Fact]
    public void An_amount_keeps_the_id_of_a_currency_that_was_taken_out_of_the_game()
    {
        Host.Expect("definition with id 'shells' not found");
        const string saved = """{"UID":"shells","V":3}""";

        var amount = JsonNetDataStorageUtils.Deserialize<CurrencyAmountInt>(saved)!;

        // The unknown id yields an invalid definition rather than null. It still carries the id,
        // so saving again reproduces the text exactly and the player's amount is not lost.
        Assert.False(amount.CurrencyDefinition!.IsValid);
        Assert.Equal("", amount.CurrencyDefinition.CurrencyTitle);
        Assert.Equal(saved, JsonNetDataStorageUtils.Serialize(amount));
    }
}
