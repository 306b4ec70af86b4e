using System;
using System.IO;
using Engine.Hosting;
using Tavu.Saving;

namespace Larkmere.App;

/// <summary>Runs the game in a window until the player leaves it.</summary>
internal static class Program
{
    /// <summary>Becomes "Start", the loader of the whole game, as soon as that leads to a screen.</summary>
    private const string FirstScene = "Opening";

    private static void Main()
    {
        var content = Path.Combine(AppContext.BaseDirectory, "content");
        using var host = new WindowHost(new HostSettings(FirstScene, [content], StandardPaths.GetPlayerDirectory(), Seed: Random.Shared.Next()));
        host.Run();
    }
}
