/*
 * Pins how RandomHelper picks, shuffles and weighs items. The exact-value tests pass a RandomXS
 * with a fixed seed, so they depend on the order of the draws as well as on the result, and
 * reading CurrentState afterwards shows how many draws were made. AlwaysTheEnd replaces the
 * generator where the upper limit of a draw matters, and Offer supplies weighted items.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class RandomPickTests
{
    [Fact]
    public void The_same_seed_picks_the_same_items_in_the_same_order()
    {
        int[] numbers = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9];
        Assert.Equal([2, 6, 5], RandomHelper.RandomItems(numbers, 3, 2, 7, new RandomXS(7)));

        // The target is longer than the pick: writing starts at index 1, so the zeros at both ends
        // prove that nothing else is touched.
        var target = new int[5];
        RandomHelper.RandomItems(numbers, 3, target, 1, 2, 7, new RandomXS(7));
        Assert.Equal([0, 2, 6, 5, 0], target);

        // The three enumerators must spend their draws alike, because one seed has to give one
        // order whether indexes, ushorts or items come out.
        Assert.Equal([0, 5, 1, 4, 3, 2], RandomHelper.RandomIndexEnumerate(6, new RandomXS(21)));
        Assert.Equal([0, 5, 1, 4, 3, 2], RandomHelper.RandomUshortIndexEnumerate(6, new RandomXS(21)).Select(i => (int)i));
        Assert.Equal([0, 5, 1, 4, 3, 2], RandomHelper.RandomItemEnumerate(numbers[..6], new RandomXS(21)));
    }

    [Fact]
    public void Shuffling_draws_one_number_for_each_element()
    {
        List<char> cards = ['A', 'B', 'C', 'D', 'E'];
        var rng = new RandomXS(7);
        RandomHelper.ShuffleList(cards, rng);
        Assert.Equal("CBDEA", string.Concat(cards));
        // The order alone would not reveal a skipped or additional draw; the state left behind
        // does, and whatever uses the same generator next depends on it.
        Assert.Equal(0xaa296fffu, rng.CurrentState);
    }

    [Theory]
    [InlineData(-1, 0, -1)]
    [InlineData(4, 0, -1)]
    [InlineData(2, 2, -1)]
    [InlineData(0, 2, 1)]
    public void More_items_than_there_are_cannot_be_picked(int count, int start, int end) =>
        Assert.Throws<ArgumentException>(() => RandomHelper.RandomItems([1, 2, 3], count, start, end, new RandomXS()));

    [Fact]
    public void Nothing_to_pick_from_gives_nothing_and_draws_nothing()
    {
        var rng = new RandomXS(5);
        // The empty result depends on the return type: null or default for an item, -1 for an
        // index, an empty sequence for an enumeration. The state is still 5 at the end, so none of
        // these calls used up a number.
        Assert.Null(RandomHelper.RandomItem<string>([], rng));
        Assert.Equal(0, RandomHelper.RandomItem((List<int>?)null, rng));
        Assert.Equal(default, RandomHelper.RandomWeightedItem<Offer>([], rng));
        Assert.Equal(-1, RandomHelper.RandomWeighted(null, rng));
        Assert.Empty(RandomHelper.RandomItemEnumerate<string>(null, rng));
        Assert.Equal(5u, rng.CurrentState);
    }

    [Fact]
    public void Weights_decide_how_often_something_is_chosen()
    {
        // The weights add up to 6.5, so index 2 owns 3.5 of 6.5 and index 0 only 1 of 6.5. The
        // array also serves as a counter for twelve draws; its values are ignored inside Select.
        int[] expected = [1, 2, 1, 1, 0, 1, 2, 2, 2, 2, 1, 1];
        var rng = new RandomXS(1100000000);
        Assert.Equal(expected, expected.Select(_ => RandomHelper.RandomWeighted([1, 2, 3.5f], rng)));

        Offer[] offers = [new(0, 1), new(1, 2), new(2, 3.5f)];
        rng = new RandomXS(1100000000);
        Assert.Equal(expected, expected.Select(_ => RandomHelper.RandomWeightedItem(offers, rng).Id));
    }

    /// <summary>
    /// Returns the highest value for every draw, with floats reaching the limit itself, so a
    /// weighted pick lands exactly on the total.
    /// </summary>
    private sealed class AlwaysTheEnd : IRandom
    {
        public float Next() => 1;
        public bool NextBool() => true;
        public int NextInt() => int.MaxValue;
        public int NextInt(int max) => max - 1;
        public int NextInt(int min, int max) => max - 1;
        public float NextFloat() => 1;
        public float NextFloat(float max) => max;
        public float NextFloat(float min, float max) => max;
    }

    [Fact]
    public void What_has_no_weight_is_never_chosen()
    {
        // The total is 1 and the draw is 1 as well. The pick must stop at index 0 and not run on
        // into the weightless entries behind it; in the next line a draw of 3 likewise ends at Id
        // 1.
        Assert.Equal(0, RandomHelper.RandomWeighted([1, 0, 0], new AlwaysTheEnd()));
        Assert.Equal(1, RandomHelper.RandomWeightedItem<Offer>([new(0, 2), new(1, 1), new(2, 0)], new AlwaysTheEnd()).Id);
    }

    [Fact]
    public void Without_any_weight_the_last_one_is_chosen()
    {
        Assert.Equal(2, RandomHelper.RandomWeighted([0, 0, 0], new RandomXS()));
        Assert.Equal(1, RandomHelper.RandomWeightedItem<Offer>([new(0, 0), new(1, 0)], new RandomXS()).Id);
    }

    [Fact]
    public void An_order_that_is_reset_starts_again_with_all_places()
    {
        var order = new RandomHelper.RandomIndexEnumerator(4, new RandomXS(3));
        Assert.Equal([0, 1, 2, 3], Rest(ref order).Order());
        Assert.False(order.MoveNext());
        order.Reset();
        Assert.Equal([0, 1, 2, 3], Rest(ref order).Order());
    }

    /// <summary>
    /// Takes the enumerator by reference so that the steps made here count for the caller, which
    /// then expects MoveNext to return false.
    /// </summary>
    private static List<int> Rest(ref RandomHelper.RandomIndexEnumerator order)
    {
        List<int> rest = [];
        while (order.MoveNext())
            rest.Add(order.Current);
        return rest;
    }

    private readonly record struct Offer(int Id, float Weight) : RandomHelper.IWeightedItem;
}
