using System;
using System.IO;
using Engine;
using Engine.Hosting;

namespace Larkmere.App;

/// <summary>Runs the game in a window until the player leaves it.</summary>
internal static class Program
{
    private const string FirstScene = "Start";

    private static void Main()
    {
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        using var host = new WindowHost(new HostSettings(FirstScene, [content], DataFolder(), Seed: Random.Shared.Next()));
        host.Run();
    }

    /// <summary>Where the platform keeps what belongs to one user and one program.</summary>
    private static string DataFolder()
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);
        return Path.Combine(folder.Length > 0 ? folder : AppContext.BaseDirectory, GameProgram.Product);
    }
}
