/*
 * Checks how the system information of a report writes sizes, and that a report is drawn up afresh
 * at each call and names the device only when private data is asked for.
 */
using Tavu.BugReport;
using Xunit;

namespace Larkmere.Tests.Reports;

public sealed class SystemInformationTests : GameFixture
{
    /// <summary>
    /// Units go by 1024: 3742 MB / 1024 = 3.6542 GB. The largest long lies just below 8 EB, so
    /// 7.999 shows that digits are cut off after the third and not rounded.
    /// </summary>
    [Theory]
    [InlineData(1023, "1023 B")]
    [InlineData(1024, "1 KB")]
    [InlineData(1_572_864, "1.5 MB")]
    [InlineData(3742L << 20, "3.654 GB")]
    [InlineData(long.MaxValue, "7.999 EB")]
    public void Sizes_are_told_in_the_largest_unit_that_they_reach(long bytes, string text) => Assert.Equal(text, TavuSystemInformationService.GetBytesReadable(bytes));

    [Fact]
    public void A_report_tells_of_this_moment_but_not_the_name_of_the_device()
    {
        var before = TavuSystemInformationService.CreateReport(includePrivate: false);
        Host.StepSeconds(1);
        var after = TavuSystemInformationService.CreateReport(includePrivate: false);
        Assert.True((float)after["Runtime"]["Play Time"]! > (float)before["Runtime"]["Play Time"]!);
        Assert.DoesNotContain("Device Name", after["System"].Keys);
        Assert.Contains("Device Name", TavuSystemInformationService.CreateReport(includePrivate: true)["System"].Keys);
        // There is no graphics card here to ask.
        Assert.Equal("Error (KeyNotFoundException)", after["Graphics - Device"]["Device Name"]);
    }
}
