/*
 * Checks what is left of a match on disk when it is saved, damaged, deleted or opened again. Most
 * tests create and save a match in an inner block, so that it is disposed before its files are
 * touched or a second SinglePlayerMapData reads them. A match whose map cannot be used has a null
 * MapDS, while a lost fog only makes the cells unknown. Files exist twice, so the tests that do
 * harm go through both copies.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests.World;

public class MatchStoreTests : WorldFixture
{
    /// <summary>The file and its copy.</summary>
    private string[] FilesOf(string extension) => Directory.GetFiles(DataFolder, "match." + extension, SearchOption.AllDirectories);

    [Fact]
    public void Without_a_saved_match_there_is_none()
    {
        using var match = new SinglePlayerMapData("match");
        Assert.Null(match.MapDS);
        // Asking for a match must not create files for it.
        Assert.Empty(Directory.GetFiles(DataFolder, "match.*", SearchOption.AllDirectories));
    }

    [Fact]
    public void A_match_on_a_kind_of_map_that_the_game_has_lost_is_none()
    {
        using (var match = GeneratedMatch.Create("match", side: 12, players: 2))
        {
            var settings = DataAsset.Make<MapSettingsPreset>("Gone");
            settings.SaveID = "Gone";
            // The dictionary is borrowed from the real settings, so that the unknown SaveID is
            // what makes the match unreadable.
            settings.Settings.MapObjectDictionaryPreset = match.Data.MapSettings!.MapObjectDictionaryPreset;
            match.Data.MapSettingsPreset = settings;
            match.Save();
        }
        using var again = new SinglePlayerMapData("match");
        Assert.Null(again.MapDS);
    }

    [Fact]
    public void A_small_file_tells_how_a_match_stands_and_is_made_where_it_is_missing()
    {
        // Asked before anything is saved, to show that the summary found later comes from this
        // match.
        Assert.Null(MatchSummary.Find("match"));
        using (var match = GeneratedMatch.Create("match", side: 12, players: 3))
        {
            match.TurnNumber = 7;
            // A rival, and nature, who was none.
            match.GamePersistentData.Players.MaxBy(player => player.PlayerNumber)!.IsDefeated = true;
            match.GamePersistentData.Players.MinBy(player => player.PlayerNumber)!.IsDefeated = true;
            match.Save();
        }
        AssertSummary();
        // Both copies go, so the second check can succeed only if the summary is made again from
        // the match itself. Afterwards the two files must be back.
        Array.ForEach(FilesOf("sum"), File.Delete);
        AssertSummary();
        Assert.Equal(2, FilesOf("sum").Length);

        MapDataUtils.DeleteSave("match");
        Assert.Null(MatchSummary.Find("match"));
        Assert.Empty(FilesOf("*"));

        static void AssertSummary()
        {
            var summary = MatchSummary.Find("match")!;
            // Three players and nature have the numbers 0 to 3. Without 0 and 3, who are defeated,
            // and without the human, 1, one opponent is left.
            Assert.Equal((7, new Size(12, 12), 1), (summary.Turn, summary.MapSize, summary.Opponents));
        }
    }

    [Fact]
    public void A_match_without_its_fog_is_played_on_in_the_dark()
    {
        using (var match = GeneratedMatch.Create("match", side: 12, players: 2))
            match.Save();
        Array.ForEach(FilesOf("fog"), File.Delete);
        using var again = new SinglePlayerMapData("match");
        var world = GeneratedMatch.Load(again);
        // The match still loads, but player 1 no longer knows even the land of his own city.
        Assert.DoesNotContain(world.Cells, cell => cell.IsRevealedForPlayer(1));
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(0.4)]
    [InlineData(0.5)]
    [InlineData(0.6)]
    [InlineData(0.8)]
    [InlineData(0.99)]
    public void One_wrong_letter_in_the_fog_and_its_copy_makes_it_dark(double place)
    {
        using (var match = GeneratedMatch.Create("match", side: 12, players: 2))
            match.Save();
        foreach (var file in FilesOf("fog"))
        {
            var text = File.ReadAllBytes(file);
            // Flips the lowest bit of one byte. The place is a share of the length below 1, so the
            // index stays inside the file: 0.2 of 1000 bytes gives byte 200.
            text[(int)(text.Length * place)] ^= 1;
            File.WriteAllBytes(file, text);
        }
        Host.Expect("");
        using var again = new SinglePlayerMapData("match");
        var world = GeneratedMatch.Load(again);
        Assert.DoesNotContain(world.Cells, cell => cell.IsRevealedForPlayer(1));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(200)]
    [InlineData(5000)]
    public void A_damaged_match_counts_as_none(int kept)
    {
        using (var match = GeneratedMatch.Create("match", side: 12, players: 2))
            match.Save();
        // Only the first bytes are kept in both copies. The map file must be longer than 5000
        // bytes, or the last case would cut nothing or throw.
        foreach (var file in FilesOf("map"))
            File.WriteAllBytes(file, File.ReadAllBytes(file)[..kept]);
        Host.Expect("");
        using var again = new SinglePlayerMapData("match");
        Assert.Null(again.MapDS);
    }

    [Fact]
    public void A_match_with_a_cell_out_of_its_place_counts_as_none()
    {
        using (var match = GeneratedMatch.Create("match", side: 12, players: 2))
        {
            // The cell keeps its index in the list but gets the default position, so the two no
            // longer agree. The file itself is whole, so only a check of the contents can find
            // this.
            match.Data.CellDataList[5].OffsetPosition = default;
            match.Save();
        }
        Host.Expect("");
        using var again = new SinglePlayerMapData("match");
        Assert.Null(again.MapDS);
    }

    [Fact]
    public void Opening_a_match_changes_no_other_save()
    {
        // Read before the match exists and again while it is open, so a change made to shared
        // serializer settings would show.
        var before = AJsonNetDataStorage.CreateSerializer().DefaultValueHandling;
        using var match = GeneratedMatch.Create("match", side: 12, players: 2);
        Assert.Equal(before, AJsonNetDataStorage.CreateSerializer().DefaultValueHandling);
    }

    [Fact]
    public void What_was_bought_and_offered_belongs_to_the_match()
    {
        using (var match = GeneratedMatch.Create("match", side: 12, players: 2))
        {
            Assert.False(match.AlreadyShowedAdPopupOffer("Bard"));
            match.SetAdPopupOfferAsShowed("Bard");
            match.AutoplayPurchased = true;
            match.ReviveUsedAtTurn = 4;
            match.Save();
        }
        using var again = new SinglePlayerMapData("match");
        Assert.True(again.AlreadyShowedAdPopupOffer("Bard"));
        Assert.False(again.AlreadyShowedAdPopupOffer("Shop"));
        // The premium flag was not set and must stay false, so buying the one does not count as
        // buying the other.
        Assert.Equal((true, false, 4), (again.AutoplayPurchased, again.AutoplayPremiumPurchased, again.ReviveUsedAtTurn));
    }
}
