/*
 * Checks how a match contained in a bug report is turned into map, fog and event files in the
 * custom maps folder, and how those are listed, loaded and deleted. WriteReport places a text file
 * outside that folder, and the tests then compare the files that the import leaves behind.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests.Flow;

public sealed class CustomMapFilesTests : GameFixture
{
    private string Folder => Path.Combine(StandardPaths.SaveDataDirectory, BugReportUtils.CustomMapsFolder);

    [Fact]
    public void The_match_of_a_bug_report_becomes_a_map_of_its_own()
    {
        // Only the lines between "AdditionalData" and "Console" count, so the second fog line is
        // ignored. The hyphen in "x-y" shows that a value is split from its name at the first
        // separator only.
        var report = WriteReport("Report.txt", "Something went wrong", "", "AdditionalData", "MapSaveData - {\"a\":\"x-y\"}", "FogSaveData - {}", "EvtSaveData - [{\"$type\":\"_EndT\",\"PN\":2}]", "Console", "FogSaveData - no", "");

        Assert.True(BugReportUtils.ImportCustomMap(report));
        Assert.Equal("{\"a\":\"x-y\"}", File.ReadAllText(Path.Combine(Folder, "Report.map")));
        Assert.Equal("{}", File.ReadAllText(Path.Combine(Folder, "Report.fog")));
        Assert.Equal(["Report"], BugReportUtils.GetAvailableCustomMaps());
        Assert.True(BugReportUtils.TryLoadEventsForMap("CustomMaps/Report.map", out var events, null));
        Assert.Equal(2, Assert.IsType<EndTurnSerializedEvent>(Assert.Single(events!)).PlayerNumber);

        // What was done in another match of that name is not repeated in this one.
        BugReportUtils.SaveCustomMap("Report", "map", "fog", null);
        // Saving with null events must also do away with the event file of the earlier import, or
        // its end of turn would be replayed in the new match.
        Assert.False(BugReportUtils.TryLoadEventsForMap("CustomMaps/Report.map", out _, null));

        BugReportUtils.DeleteCustomMap("Report");
        Assert.Empty(Directory.GetFiles(Folder));
    }

    [Fact]
    public void A_report_without_a_match_leaves_an_older_map_as_it_is()
    {
        BugReportUtils.SaveCustomMap("Report", "map", "fog", "");
        // The blank line closes the section before the fog data is reached, so the report is
        // incomplete and the new map must not be written either.
        Assert.False(BugReportUtils.ImportCustomMap(WriteReport("Report.txt", "AdditionalData", "MapSaveData - new", "", "FogSaveData - late", "")));
        Assert.False(BugReportUtils.ImportCustomMap(Path.Combine(DataFolder, "none.txt")));
        Assert.Equal("map", File.ReadAllText(Path.Combine(Folder, "Report.map")));
        Assert.False(BugReportUtils.TryLoadEventsForMap("CustomMaps/Report.map", out _, null));
    }

    [Fact]
    public void A_report_that_was_cut_off_opens_no_match_and_stops_nobody()
    {
        // Map and events both break off inside a string, so the parser fails on them; the callers
        // get null and false instead of an exception.
        BugReportUtils.SaveCustomMap("Report", """{ "CellData": [{ "Ter": { "P": "Terr""", "{}", """[{ "$type": "_EndT", "PN": 2 }, { "$ty""");
        Assert.Null(new SinglePlayerMapData("CustomMaps/Report").MapDS);
        Assert.False(BugReportUtils.TryLoadEventsForMap("CustomMaps/Report.map", out _, null));
    }

    [Theory]
    [InlineData("")]
    [InlineData("..")]
    [InlineData("../match")]
    [InlineData("a\\b")]
    public void A_name_may_not_lead_out_of_the_folder(string name)
    {
        Assert.Empty(BugReportUtils.GetAvailableCustomMaps());
        Assert.Throws<ArgumentException>(() => BugReportUtils.SaveCustomMap(name, "map", "fog", null));
        // The folder is created first so that the exception can only come from the name and not
        // from a missing directory.
        Directory.CreateDirectory(Folder);
        Assert.Throws<ArgumentException>(() => BugReportUtils.DeleteCustomMap(name));
    }

    private string WriteReport(string name, params string[] lines)
    {
        var path = Path.Combine(DataFolder, name);
        File.WriteAllLines(path, lines);
        return path;
    }
}
