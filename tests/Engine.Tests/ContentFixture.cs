using System;
using System.IO;

namespace Engine.Tests;

/// <summary>Base of tests that write content of their own. Files count from the first question about their kind on.</summary>
public abstract class ContentFixture : HostFixture
{
    protected ContentFixture() : this(Directory.CreateTempSubdirectory("content-tests-").FullName) { }

    private ContentFixture(string folder) : base("", folder) => ContentFolder = folder;

    protected string ContentFolder { get; }

    protected void Write(string file, string text)
    {
        var path = Path.Combine(ContentFolder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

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
}
