using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Engine.Hosting;
using Tavu.Saving;
using Tavu.View.Window;

namespace Larkmere.App;

/// <summary>Runs the game in a window until the player leaves it.</summary>
internal static class Program
{
    private static readonly string _content = Path.Combine(AppContext.BaseDirectory, "content");

    private static int Main(string[] arguments)
    {
        if (arguments is ["check"])
            return CheckContent();
        if (arguments is ["match", .. var wishes])
            return MatchView.Open(_content, wishes);
        var saves = StandardPaths.GetPlayerDirectory();
        using var folder = SaveFolderLock.TryTake(saves);
        if (folder == null)
            return SayThatItRunsAlready();
        using var host = new WindowHost(new HostSettings("Start", [_content], saves, Seed: Random.Shared.Next()));
        host.Run();
        return 0;
    }

    /// <summary>A small window of its own, which touches nothing of the first game.</summary>
    private static int SayThatItRunsAlready()
    {
        Console.Error.WriteLine("The game runs already: a second one would write over its saves.");
        var data = Directory.CreateTempSubdirectory().FullName;
        using (var host = new WindowHost(new HostSettings("AlreadyRunning", [_content], data, 960, 540)))
            host.Run();
        Directory.Delete(data, true);
        return 1;
    }

    /// <summary>For authors: tells every mistake in the content instead of playing.</summary>
    private static int CheckContent()
    {
        var data = Directory.CreateTempSubdirectory().FullName;
        List<string> problems;
        using (var host = new HeadlessHost(new HostSettings("", [_content], data)))
        {
            host.Expect("");
            // First, since the last check reads everything a second time.
            problems = SavedDefinitionsCheck.Run();
            problems.AddRange(WindowsCheck.Run());
            problems.AddRange(ContentCheck.Run().Select(problem => problem.ToString()));
        }
        Directory.Delete(data, true);
        foreach (var problem in problems)
            Console.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? "The content has no mistakes." : $"{problems.Count} mistakes.");
        return problems.Count == 0 ? 0 : 1;
    }
}
