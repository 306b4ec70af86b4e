/*
 * Checks that InLanguage rewrites an English line of figures for the current language, which the
 * test must set first because the call takes none; German also turns the d of days into T.
 */
using Engine.Ui;
using Xunit;

namespace Larkmere.Tests.Utils;

public sealed class LocalFiguresTests : GameFixture
{
    [Theory]
    [InlineData("English", "1,234.5 1d02h 3m04s 2.5% 12")]
    [InlineData("German", "1\u202F234,5 1T02h 3m04s 2,5\u00A0% 12")]
    [InlineData("Spanish", "1\u202F234,5 1d02h 3m04s 2,5\u00A0% 12")]
    public void Numbers_and_times_are_written_as_the_language_writes_them(string language, string expected)
    {
        Localization.Language = Localization.Languages.First(name => name.StartsWith(language, StringComparison.Ordinal));
        Assert.Equal(expected, "1,234.5 1d02h 3m04s 2.5% 12".InLanguage());
    }
}
