/*
 * Checks WeightedRandomBag through its running totals, its removals and the frequency of its
 * draws. The bag gets no seed here, so these tests compare sorted results or ranges instead of
 * exact sequences.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class WeightedRandomBagTests
{
    [Fact]
    public void Removing_an_entry_closes_the_gap_in_the_totals()
    {
        // The weights are 1, 2 and 3, giving totals of 1, 3 and 6; the filter drops "skipped" by
        // its length. Without B, the total of C falls by 2 to 4.
        var bag = new WeightedRandomBag<string>(["A", "B", "skipped", "C"], name => name[0] - 'A' + 1, name => name.Length == 1);
        Assert.Equal([1, 3, 6], bag.Entries.Select(entry => entry.AccumulatedWeight));
        Assert.True(bag.TryRemoveEntry("B"));
        Assert.False(bag.TryRemoveEntry("B"));
        Assert.Equal([1, 4], bag.Entries.Select(entry => entry.AccumulatedWeight));
    }

    [Fact]
    public void Drawing_without_putting_back_gives_every_item_once()
    {
        // The items are nullable so that the null of an empty bag cannot be mistaken for a number.
        var bag = WeightedRandomBag<int?>.GenerateFrom(Enumerable.Range(1, 20), n => (int?)n, n => n);
        var drawn = Enumerable.Range(0, 20).Select(_ => bag.GetRandomAndRemove()).ToList();
        Assert.Equal(Enumerable.Range(1, 20).Select(n => (int?)n), drawn.Order());
        Assert.Null(bag.GetRandomAndRemove());
        Assert.Null(bag.GetRandom());
    }

    [Fact]
    public void Heavier_items_come_more_often()
    {
        var bag = new WeightedRandomBag<string>();
        bag.AddEntry("rare", 1);
        bag.AddEntry("common", 3);
        var rare = Enumerable.Range(0, 4000).Count(_ => bag.GetRandom() == "rare");
        // A quarter of 4000 draws is 1000, with a standard deviation of about 27, so the margin of
        // 150 makes a chance failure very unlikely.
        Assert.InRange(rare, 850, 1150);
    }

    [Fact]
    public void Items_without_a_positive_weight_can_be_taken_until_the_bag_is_empty()
    {
        var bag = new WeightedRandomBag<string>(["A", "B", "C"], name => name == "B" ? 5 : name == "C" ? float.NaN : -10);
        Assert.Equal("B", bag.GetRandomAndRemove());
        Assert.Equal(["A", "C"], new[] { bag.GetRandomAndRemove()!, bag.GetRandomAndRemove()! }.Order());
        Assert.Equal(0, bag.Count);
    }
}
