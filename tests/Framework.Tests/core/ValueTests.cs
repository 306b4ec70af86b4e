/*
 * Pins the behaviour of the small value types and helpers: sizes, versions, saved times,
 * intervals, an ordered dictionary, logic gates and callback promises. The tests need no running
 * game, and each builds its own values. Several compare exact JSON text, because a changed
 * property name or format would make existing saves unreadable.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tavu.DataStructures.Amount;
using Tavu.DataStructures.MinMax;
using Tavu.Utils.Callbacks;
using Tavu.Utils.Logic;
using Xunit;

namespace Larkmere.Tests.Core;

public class ValueTests
{
    /// <summary>
    /// A size of 3 by 2 has the cells x 0 to 2 and y 0 to 1, so (2, 1) is the last one inside and
    /// (3, 0) the first beyond its row.
    /// </summary>
    [Theory]
    [InlineData(2, 1, true)]
    [InlineData(3, 0, false)]
    [InlineData(-1, 0, false)]
    [InlineData(0, 2, false)]
    public void A_size_knows_its_cells(int x, int y, bool inside) => Assert.Equal(inside, new Size(3, 2).Contains(x, y));

    [Fact]
    public void Saved_values_keep_their_short_form()
    {
        Assert.Equal("""{"W":20,"H":30}""", JsonConvert.SerializeObject(new Size(20, 30)));
        Assert.Equal("""{"Maj":1,"Min":4,"P":2,"B":7}""", JsonConvert.SerializeObject(new Version(1, 4, 2, 7)));
        Assert.Equal(new Version(1, 4), JsonConvert.DeserializeObject<Version>("""{"Maj":1,"Min":4}"""));
        Assert.Equal("""{"_timeSpan":"1.02:03:04"}""", JsonConvert.SerializeObject(new UTimeSpan(1, 2, 3, 4)));
        Assert.Equal("""{"_dateTime":"2024-05-01T10:20:30.0000000Z"}""",
            JsonConvert.SerializeObject((UDateTime)new DateTime(2024, 5, 1, 10, 20, 30, DateTimeKind.Utc)));
    }

    [Fact]
    public void A_saved_time_comes_back_as_the_same_moment()
    {
        var moment = new DateTime(2024, 5, 1, 10, 20, 30, DateTimeKind.Utc);
        var text = JsonConvert.SerializeObject((UDateTime)moment);

        // JToken.Parse by default turns ISO text into a date token, so the second way reaches the
        // type by another route than plain text. Equality of DateTime ignores the kind, which is
        // why Local is checked separately.
        foreach (var read in new[] { JsonConvert.DeserializeObject<UDateTime>(text)!, JToken.Parse(text).ToObject<UDateTime>()! })
            Assert.Equal((moment, DateTimeKind.Local), (read.dateTime.ToUniversalTime(), read.dateTime.Kind));
        // An unreadable date gives the minimum value instead of an exception, so one bad field
        // does not stop a load.
        Assert.Equal(DateTime.MinValue, JsonConvert.DeserializeObject<UDateTime>("""{"_dateTime":"harvest"}""")!.dateTime);
        Assert.Equal(TimeSpan.FromMinutes(30), JsonConvert.DeserializeObject<UTimeSpan>("""{"_timeSpan":"00:30:00"}""")!.timeSpan);
        Assert.Equal(TimeSpan.Zero, JsonConvert.DeserializeObject<UTimeSpan>("""{"_timeSpan":""}""")!.timeSpan);
    }

    [Fact]
    public void An_interval_that_stands_the_wrong_way_round_still_answers()
    {
        var turned = new MinMaxPair(5, 1);

        // With minimum 5 and maximum 1, the number 3 violates both bounds, and the result shows
        // which one wins: the minimum in Clamp, the maximum in Limit.
        Assert.Equal((5, 1), (turned.Clamp(3), turned.Limit(3)));
        Assert.Equal(0.5f, new Amount(AmountType.Relative, 0.5f).Value);
    }

    [Theory]
    [InlineData("1.10.0.0", "1.9.0.0", Version.Category.Build, 1)]
    [InlineData("1.2.3.4", "1.2.3.9", Version.Category.Build, -1)]
    [InlineData("1.2.3.4", "1.2.3.9", Version.Category.Patch, 0)]
    [InlineData("1.2.9", "1.2.3.4", Version.Category.Minor, 0)]
    public void Versions_are_compared_part_by_part(string left, string right, Version.Category depth, int order) =>
        Assert.Equal(order, Version.FromBaseString(left).CompareTo(Version.FromBaseString(right), depth));

    /// <summary>
    /// The depth is the number of parts shown. A digit in the zeros text sets the width of the part
    /// at its position: the 2 in "0002" turns 7 into 07, and the 3 in "003" turns 2 into 002.
    /// </summary>
    [Theory]
    [InlineData(4, "v_", "0002", "v_1.4.2.07")]
    [InlineData(3, "", "003", "1.4.002")]
    [InlineData(2, "", null, "1.4")]
    [InlineData(3, "", "050", "1..2")]
    public void A_version_is_shown_with_its_parts_filled_up(int depth, string prefix, string? zeros, string shown) =>
        Assert.Equal(shown, new Version(1, 4, 2, 7).GetString(depth, prefix, zeros));

    [Fact]
    public void A_version_survives_as_text_and_as_number()
    {
        var version = new Version(1, 2, 3, 4);

        // The parts take fixed decimal places: 1 × 10^10 + 2 × 10^7 + 3 × 10^4 + 4. The result
        // exceeds an int.
        Assert.Equal(10020030004, version.ToCode());
        Assert.Equal(version, Version.FromCode(version.ToCode()));
        // Parts after the fourth are dropped and missing ones at the end become 0, but a gap in
        // the middle is an error.
        Assert.Equal(version, Version.FromBaseString("1.2.3.4.5"));
        Assert.Equal("2.5.0.0", Version.FromBaseString("2.5").ToBaseString());
        Assert.Throws<FormatException>(() => Version.FromBaseString("1..3"));
    }

    [Fact]
    public void An_authored_dictionary_bears_missing_keys_and_keeps_its_order()
    {
        // The entry with the null key is skipped without an exception, as the keys below show.
        var prices = new SerializableDictionary<string, int> { { "Boat", 8 }, { "Archer", 6 }, { null!, 1 } };
        prices["Boat"] = 9;

        Assert.Equal(["Boat", "Archer"], prices.Keys);
        Assert.False(prices.ContainsKey(null!));
        Assert.False(prices.Remove(null!));
        Assert.Throws<ArgumentException>(() => prices.Add("Boat", 1));
        Assert.True(prices.Remove("Boat"));
        // Archer moved up when Boat was removed, and its key must still lead to its own price.
        Assert.Equal(6, prices["Archer"]);
    }

    /// <summary>
    /// A null state throws when asked, which proves that a gate stopped before this input.
    /// </summary>
    private sealed class Answer(bool? state) : ILogicState
    {
        public bool GetState(LogicParams logicParams) => state ?? throw new InvalidOperationException("This input must not be asked");
    }

    /// <summary>
    /// In the inputs, y is true, n is false and ? must not be asked. AND is settled by the first n
    /// and OR by the first y. XOR wants exactly one y, so "yy?" is already false at the second.
    /// </summary>
    [Theory]
    [InlineData(LogicGate.AND, "", false)]
    [InlineData(LogicGate.OR, "", false)]
    [InlineData(LogicGate.XNOR, "", true)]
    [InlineData(LogicGate.AND, "yy", true)]
    [InlineData(LogicGate.AND, "n?", false)]
    [InlineData(LogicGate.NAND, "n?", true)]
    [InlineData(LogicGate.OR, "ny?", true)]
    [InlineData(LogicGate.NOR, "nn", true)]
    [InlineData(LogicGate.XOR, "ynn", true)]
    [InlineData(LogicGate.XOR, "yy?", false)]
    [InlineData(LogicGate.TRUE, "?", true)]
    [InlineData(LogicGate.FALSE, "?", false)]
    public void Gates_ask_only_until_they_know(LogicGate gate, string inputs, bool expected) =>
        Assert.Equal(expected, LogicGates.GetState(gate, [.. inputs.Select(input => new Answer(input == '?' ? null : input == 'y'))]));

    [Fact]
    public void Callbacks_run_by_priority_and_later_ones_at_once()
    {
        var promise = new CallbackPromise();
        var called = new List<string>();
        promise.OnFulfilled(() => called.Add("low"), CallbackPriority.LowPriority);
        promise.OnFulfilled(() => called.Add("first"), CallbackPriority.MaxPriority);
        promise.OnFulfilled(null);
        promise.OnFulfilled(() => called.Add("standard"));

        promise.DispatchCallbacks();
        // After the dispatch a callback runs immediately, so even the highest priority comes last
        // here.
        promise.OnFulfilled(() => called.Add("late"), CallbackPriority.MaxPriority);

        Assert.Equal(["first", "standard", "low", "late"], called);
        promise.Clear();
        // Clear makes the promise wait again: this callback is not run, and the count stays at 4.
        promise.OnFulfilled(() => called.Add("again"));
        Assert.Equal(4, called.Count);
    }
}
