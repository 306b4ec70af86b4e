using System.IO;

namespace Tavu.BugReport;

/// <summary>Takes the folders of the player and of the game out of texts that others will read: most are named after him.</summary>
internal sealed class PrivateNames
{
    private readonly string _saves = GameProgram.DataFolder;
    private readonly string _game = Path.TrimEndingDirectorySeparator(AppContext.BaseDirectory);
    private readonly string _home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    public string Hide(string? text) => Replace(Replace(Replace(text ?? "", _saves, "(saves)"), _game, "(game)"), _home, "~");

    private static string Replace(string text, string folder, string name)
    {
        if (folder.Length < 2)
            return text;
        var comparison = OperatingSystem.IsWindows() ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        return text.Replace(folder, name, comparison).Replace(folder.Replace('\\', '/'), name, comparison);
    }
}
