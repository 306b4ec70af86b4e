/*
 * Tests helpers for lists, enumerations and dictionaries, each with small values made in the test
 * itself. The list cases are written as words separated by spaces, which Items turns into lists.
 */
using Xunit;

namespace Larkmere.Tests.Utils;

public class CollectionTests
{
    /// <summary>
    /// Nulls go and are counted too: "A - B" without B leaves A and counts 2. One listed A takes
    /// the first A alone, while the list of four takes both.
    /// </summary>
    [Theory]
    [InlineData("A B A C", "A", "B A C", 1)]
    [InlineData("A B", "A B C", "", 2)]
    [InlineData("A B A C", "A X Y Z", "B C", 2)]
    [InlineData("A - B", "B", "A", 2)]
    [InlineData("A B", "", "A B", 0)]
    public void Removing_listed_items_takes_nulls_along(string source, string remove, string left, int count)
    {
        var list = Items(source);
        Assert.Equal(count, list.RemoveUnion(Items(remove)!));
        Assert.Equal(Items(left), list);
    }

    /// <summary>
    /// "-" becomes null, and an empty text gives an empty list.
    /// </summary>
    private static List<string?> Items(string names) =>
        [.. Array.ConvertAll(names.Split(' ', StringSplitOptions.RemoveEmptyEntries), name => name == "-" ? null : name)];

    /// <summary>
    /// Declared out of order on purpose of the test: Next goes by value, -3, 1, 7, then back to -3.
    /// </summary>
    private enum Difficulty { Hard = 7, Easy = 1, Odd = -3 }

    [Fact]
    public void Values_of_an_enumeration_go_round_in_a_circle()
    {
        Assert.Equal(Difficulty.Easy, Difficulty.Odd.Next());
        Assert.Equal(Difficulty.Hard, Difficulty.Easy.Next());
        Assert.Equal(Difficulty.Odd, Difficulty.Hard.Next());
        // 5 is not defined, so Next starts over at the lowest value instead of going up to 7.
        Assert.Equal(Difficulty.Odd, ((Difficulty)5).Next());
        Assert.True(Difficulty.Hard.IsOneOf(Difficulty.Odd, Difficulty.Hard));
        Assert.False(Difficulty.Hard.IsOneOf(Difficulty.Odd));
    }

    [Fact]
    public void A_read_only_dictionary_shows_its_owners_changes_and_takes_none()
    {
        var owned = new Dictionary<string, int> { ["a"] = 1 };
        IDictionary<string, int> view = new ReadOnlyDictionary<string, int>(owned);
        owned["b"] = 2;
        Assert.Equal(2, view["b"]);
        Assert.Equal("This dictionary is read-only", Assert.Throws<NotSupportedException>(() => view["c"] = 3).Message);
        Assert.Throws<NotSupportedException>(() => view.Remove("a"));
        Assert.Throws<NotSupportedException>(view.Clear);
        // The refused calls have left both entries in place.
        Assert.Equal(2, owned.Count);
    }

    [Fact]
    public void A_collection_is_emptied_and_kept()
    {
        var list = new List<int> { 1 };
        Assert.Same(list, CollectionHelper.ClearOrCreateNew(list));
        Assert.Empty(list);
        // For null a new, empty collection is made.
        Assert.Empty(CollectionHelper.ClearOrCreateNew((Queue<int>?)null));
    }
}
