/*
 * Checks that the priority lists stay in ascending order however items arrive, that they refuse an
 * index, and that borrowed ones are not shared. Job gets its place from the number given to its
 * constructor, so the same data tests plain numbers and objects.
 */
using Xunit;

namespace Larkmere.Tests.Core;

public class SortedListTests
{
    private sealed class Job(int priority) : AIntPriorityItem<Job>, IIntPriorityItem<Job>
    {
        public override int ItemPriority => priority;
    }

    [Theory]
    [InlineData(5, 1, 3)]
    [InlineData(1, 2, 3, 4)]
    [InlineData(4, 3, 2, 1)]
    [InlineData(2, 2, 1, 2, 3)]
    public void Whatever_is_added_finds_its_place(params int[] numbers)
    {
        Assert.Equal(numbers.Order(), new PriorityList<int>(numbers));

        using var jobs = TempPriorityList<Job>.GetList(numbers.Select(number => new Job(number)));
        Assert.Equal(numbers.Order(), jobs.Select(job => job.ItemPriority));
    }

    [Fact]
    public void Nothing_can_be_put_at_a_place_of_its_own()
    {
        var list = new PriorityList<int>();

        // Insertion at an index could break the sort order, so it throws, and the list must be
        // unchanged afterwards.
        Assert.Throws<NotSupportedException>(() => list.Insert(0, 1));
        Assert.Empty(list);
        ((ICollection<int>)list).Add(2);
        ((ICollection<int>)list).Add(1);
        Assert.Equal([1, 2], list);
    }

    [Fact]
    public void A_borrowed_list_is_empty_and_belongs_to_one_user()
    {
        var first = TempPriorityList<int>.GetList([3, 1]);
        first.Dispose();
        // The second Dispose must not hand the list back twice, or the two loans below could
        // receive one instance.
        first.Dispose();

        using var second = TempPriorityList<int>.GetList();
        using var third = TempPriorityList<int>.GetList();

        Assert.Empty(second);
        Assert.NotSame(second, third);
    }
}
