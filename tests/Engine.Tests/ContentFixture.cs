using System;
using System.IO;

namespace Engine.Tests;

/// <summary>Base of tests that write content of their own. Files count from the first question about their kind on.</summary>
public abstract class ContentFixture : HostFixture
{
    protected ContentFixture() : this(NewFolder()) { }

    /// <summary>Beside other content, with files that are there when the game starts.</summary>
    protected ContentFixture(string otherFolder, params ReadOnlySpan<(string File, string Text)> files) : this(Write(NewFolder(), files), otherFolder) { }

    protected ContentFixture(string otherFolder, string file, string text) : this(otherFolder, (file, text)) { }

    private ContentFixture(params string[] folders) : base("", folders) => ContentFolder = folders[0];

    protected string ContentFolder { get; }

    protected void Write(string file, string text) => Write(ContentFolder, file, text);

    public override void Dispose()
    {
        try
        {
            base.Dispose();
        }
        finally
        {
            Directory.Delete(ContentFolder, true);
            GC.SuppressFinalize(this);
        }
    }

    private static string NewFolder() => Directory.CreateTempSubdirectory("content-tests-").FullName;

    private static string Write(string folder, ReadOnlySpan<(string File, string Text)> files)
    {
        foreach (var (file, text) in files)
            Write(folder, file, text);
        return folder;
    }

    private static string Write(string folder, string file, string text)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return folder;
    }
}
