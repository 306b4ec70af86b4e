using System;
using System.IO;
using Engine.Hosting;
using Tavu.Saving;

namespace Larkmere.App;

/// <summary>Runs the game in a window until the player leaves it.</summary>
internal static class Program
{
    private const string FirstScene = "Start";

    private static void Main()
    {
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        using var host = new WindowHost(new HostSettings(FirstScene, [content], StandardPaths.GetPlayerDirectory(), Seed: Random.Shared.Next()));
        host.Run();
    }
}
