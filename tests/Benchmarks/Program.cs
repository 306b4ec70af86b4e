/*
 * Chooses by the command line what to measure or play. The first pattern that fits wins, and
 * whatever fits none goes unchanged to BenchmarkDotNet's switcher, which finds the benchmarks of
 * this assembly. Only a series of matches sets the exit code here: 0 if it was sound, otherwise 1.
 */
using System.Globalization;
using BenchmarkDotNet.Running;

namespace Larkmere.Benchmarks;

internal static class Program
{
    private static void Main(string[] arguments)
    {
        // Patterns without a slice need the exact number of words: "stages" alone prints the
        // costs, "stages x" ends at the switcher. "functions" passes the words behind its file to
        // Main again, so "functions f view" wraps "view".
        if (arguments is ["stages"])
            StageCosts.Print();
        else if (arguments is ["view"])
            MapViewBenchmarks.Print();
        else if (arguments is ["window", var scene])
            WindowCosts.Print(scene);
        else if (arguments is ["saves"])
            TurnSaves.Print();
        else if (arguments is ["waits" or "start", var saves])
            PlayerWaits.Print(saves, onlyStart: arguments[0] == "start");
        else if (arguments is ["functions", var file, .. var command])
            MissedFunctions.Record(file, () => Main(command));
        else if (arguments is ["memory", var played])
            MatchMemory.Print(played);
        else if (arguments is ["long", var begun, var turns, ..])
            LongMatch.Print(begun, int.Parse(turns, CultureInfo.InvariantCulture), isLevel: arguments.Contains("level"));
        else if (arguments is ["matches", var count, .. var brains])
            Environment.ExitCode = MatchSeries.Play(int.Parse(count, CultureInfo.InvariantCulture), brains) ? 0 : 1;
        else if (arguments is ["rivals", ..])
            RivalTurns.Print(inWindow: arguments.Contains("window"));
        else if (arguments is ["story" or "thoughts", var world, var level, .. var players])
            MatchSeries.Tell(world, int.Parse(level, CultureInfo.InvariantCulture), players, withThoughts: arguments[0] == "thoughts");
        else
            BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(arguments);
    }
}
