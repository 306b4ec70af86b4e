/*
 * Checks that a list disposed twice enters the pool for one borrower only, and comes back empty.
 */
using Xunit;

namespace Engine.Tests.Support;

public class TempListTests
{
    [Fact]
    public void A_list_given_back_twice_is_lent_to_one_borrower_only()
    {
        var list = TempList<string>.GetList();
        list.Add("left over");
        list.Dispose();
        list.Dispose();

        // Both are held at once, so a doubled pool entry would show.
        using var first = TempList<string>.GetList();
        using var second = TempList<string>.GetList();

        Assert.Empty(first);
        Assert.NotSame(first, second);
    }
}
