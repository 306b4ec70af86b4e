using System.Globalization;
using System.IO;

namespace Larkmere.Benchmarks;

/// <summary>
/// Prints how much memory the game holds at the isles, in matches and after them: `dotnet run -c Release --project tests/Benchmarks -- memory SAVES`,
/// with a folder of saves as for <see cref="PlayerWaits"/>. Where no graphics card draws, its pictures and shapes count as the memory of the process.
/// </summary>
internal static class MatchMemory
{
    private const int More = 5;

    private static TextWriter _output = null!;
    private static PlayedCopy _game = null!;

    public static void Print(string saves)
    {
        _output = Console.Out;
        Console.SetOut(TextWriter.Null);
        using (_game = new PlayedCopy(saves))
        {
            Tell("isles");
            Play(_game.OpenLevel, "level");
            Play(() => _game.OpenLargestMatch(), "largest map");
            for (var i = 1; i <= More; i++)
                Play(() => _game.OpenLargestMatch(), $"{i} of {More} more");
        }
    }

    private static void Play(Action open, string name)
    {
        open();
        Tell(name);
        _game.LeaveMatch();
        Tell("isles after it");
    }

    private static void Tell(string place)
    {
        _game.Host.DrawsEachStep = true;
        _game.Host.Step(30);
        _game.Host.DrawsEachStep = false;
        GC.Collect();
        GC.WaitForPendingFinalizers();
        // What the collector found on the graphics card is given back by the next picture.
        _game.Host.DrawsEachStep = true;
        _game.Host.Step(2);
        _game.Host.DrawsEachStep = false;
        var used = GC.GetTotalMemory(forceFullCollection: true) >> 20;
        var info = GC.GetGCMemoryInfo();
        _output.WriteLine($"{place,-20}{used,5} MB managed, {info.TotalCommittedBytes >> 20,5} MB kept for it, {OfProcess() >> 10,5} MB private");
    }

    /// <summary>In KB, without what it shares with other programs.</summary>
    private static long OfProcess()
    {
        const string line = "RssAnon:";
        return File.Exists("/proc/self/status") && Array.Find(File.ReadAllLines("/proc/self/status"), text => text.StartsWith(line, StringComparison.Ordinal)) is { } found
            ? long.Parse(found[line.Length..^"kB".Length], CultureInfo.InvariantCulture) : Environment.WorkingSet >> 10;
    }
}
