/*
 * Writes preferences, ends or restarts the host and reads them back, also from files that were
 * changed or cut off in between. Damage is done only after the host has been disposed, so that its
 * last write cannot undo it.
 */
using System.IO;
using Xunit;

namespace Engine.Tests;

public class PreferencesTests : HostFixture
{
    [Fact]
    public void Preferences_outlive_the_game()
    {
        Assert.Equal(7, Preferences.GetInt("speed", 7));
        Preferences.SetInt("speed", -3);
        Preferences.SetText("name", "Ana \"Müller\"");
        Preferences.SetText("gone", "x");
        Preferences.Remove("gone");
        Restart();
        Assert.Equal(-3, Preferences.GetInt("speed"));
        Assert.Equal("Ana \"Müller\"", Preferences.GetText("name"));
        Assert.False(Preferences.Has("gone"));
        // The stored name is no number, so the fallback is returned.
        Assert.Equal(5, Preferences.GetInt("name", 5));
    }

    [Fact]
    public void A_change_is_written_soon_though_the_game_may_never_end_well()
    {
        Preferences.SetInt("speed", 3);
        // The host is still running: the change is written by time alone, and numbers are stored
        // as text.
        Host.StepSeconds(1.5f);
        Assert.Contains("\"speed\": \"3\"", File.ReadAllText(Path.Combine(DataFolder, "preferences.json")));
    }

    /// <summary>Such a file can still be read.</summary>
    [Fact]
    public void A_changed_letter_is_noticed()
    {
        Preferences.SetText("language", "German");
        Host.Dispose();
        var file = Path.Combine(DataFolder, "preferences.json");
        // The file stays valid JSON, so only a check of its content can notice this; the right
        // word then comes from the copy.
        File.WriteAllText(file, File.ReadAllText(file).Replace("German", "Gernan"));
        Restart();
        Assert.Equal("German", Preferences.GetText("language"));
    }

    [Fact]
    public void Preferences_of_older_games_have_no_check()
    {
        Host.Dispose();
        // With no check in the file, its values are taken as they are.
        File.WriteAllText(Path.Combine(DataFolder, "preferences.json"), """{ "speed": "3" }""");
        Restart();
        Assert.Equal(3, Preferences.GetInt("speed"));
    }

    /// <summary>
    /// The copy gives back 1; with both files damaged nothing is stored, so 0 is returned.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_damaged_file_has_a_copy_and_without_one_starts_anew(bool isCopyDamaged, int speed)
    {
        Preferences.SetInt("speed", 1);
        Host.Dispose();
        File.WriteAllText(Path.Combine(DataFolder, "preferences.json"), "{ \"speed\": ");
        if (isCopyDamaged)
            File.WriteAllText(Path.Combine(DataFolder, "copies", "preferences.json"), "");
        Restart();
        Assert.Equal(speed, Preferences.GetInt("speed"));
    }
}
