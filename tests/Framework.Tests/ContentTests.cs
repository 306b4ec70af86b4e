/*
 * Runs both checks over the content folder beside the test program and expects their joined lists
 * to be empty.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests;

public class ContentTests : HostFixture
{
    public ContentTests() : base("", Path.Combine(System.AppContext.BaseDirectory, "content")) { }

    [Fact]
    public void The_game_s_content_has_no_mistakes() =>
        Assert.Empty(WindowsCheck.Run().Concat(ContentCheck.Run().Select(problem => problem.ToString())));
}
