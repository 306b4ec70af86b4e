/*
 * Tests saving, loading and comparing files, detecting locks and laying out JSON. File tests work
 * in a temporary folder; xUnit creates an instance for each test and disposes it afterwards, which
 * deletes the folder.
 */
using System.IO;
using Xunit;

namespace Larkmere.Tests.Utils;

public sealed class FileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("larkmere").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void A_text_is_written_into_a_new_folder_and_read_back()
    {
        var path = Path.Combine(_folder, "maps", "mine.map");
        Assert.False(FileHelper.LoadData(path, out var text));
        Assert.Null(text);

        FileHelper.SaveData(path, "a longer text before");
        // Shorter than the text before, so nothing of the old one may remain.
        FileHelper.SaveData(path, "Grüße");
        Assert.True(FileHelper.LoadData(path, out text));
        Assert.Equal("Grüße", text);
        // In UTF-8 ü and ß take two bytes each, so 7 also rules out a byte order mark.
        Assert.Equal(7, new FileInfo(path).Length);
        // ".." is resolved and case ignored.
        Assert.True(FileHelper.ArePathsEqual(path, Path.Combine(_folder, "x", "..", "MAPS", "mine.map")));
    }

    [Fact]
    public void A_file_in_use_tells_why()
    {
        var path = Path.Combine(_folder, "used");
        File.WriteAllText(path, "");
        Assert.Null(FileHelper.IsFileLocked(path));
        // Held open without sharing until the test ends, before Dispose deletes the folder.
        using var open = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
        Assert.IsType<IOException>(FileHelper.IsFileLocked(path));
    }

    [Fact]
    public void Json_is_spread_over_lines_and_other_text_left_alone()
    {
        // The time keeps its text and offset instead of being converted to a date.
        Assert.Equal("{\n  \"at\": \"2024-01-01T00:00:00+03:00\"\n}", JsonUtils.PrettifyJsonString("{\"at\":\"2024-01-01T00:00:00+03:00\"}").ReplaceLineEndings("\n"));
        Assert.Equal("{oops", JsonUtils.PrettifyJsonString("{oops"));
    }
}
