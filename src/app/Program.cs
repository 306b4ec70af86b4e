/*
 * Chooses by the arguments between playing the game, opening a match for developers, checking the
 * content and printing help. Without a known command it locks the player's save folder and runs
 * the game on it; if the lock cannot be had, a small window tells why. The other ways work in
 * temporary folders, so they need no lock. Each way returns the exit code, 0 when it went well and
 * 1 when it did not.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Engine.Hosting;
using Levels;
using Tavu.Saving;
using Tavu.View.Window;

namespace Larkmere.App;

/// <summary>Runs the game in a window until the player leaves it.</summary>
internal static class Program
{
    /// <summary>
    /// Found beside the program, so the folder from which it is started does not matter.
    /// </summary>
    private static readonly string _content = Path.Combine(AppContext.BaseDirectory, "content");

    private static int Main(string[] arguments)
    {
        // The patterns fit whole command lines: "check" with a further word, or "replay" without a
        // file, fits none of them and starts the game.
        if (arguments is ["check"])
            return CheckContent();
        if (arguments is ["match", .. var wishes])
            return OpenMatch(wishes);
        if (arguments is ["replay", var report, .. var more])
            return OpenMatch(more, report);
        if (arguments is ["help" or "--help"])
            return TellWhatCanBeAsked();
        var saves = StandardPaths.GetPlayerDirectory();
        // Held until Main returns. Being declared before the host, it is disposed after it, so the
        // folder stays locked until the game has closed.
        using var folder = SaveFolderLock.TryTake(saves, out var trouble, patience: 3);
        if (folder == null)
            return SayWhyItCannotStart(trouble);
        using var host = new WindowHost(new HostSettings("Start", [_content], saves, Seed: Random.Shared.Next()));
        host.Run();
        return 0;
    }

    private static int OpenMatch(string[] words, string? report = null)
    {
        var wishes = new MatchWishes(words);
        // One unknown word refuses the whole line before a window opens, so a typing mistake is
        // not silently passed over.
        if (wishes.Unknown is not { } unknown)
            return MatchView.Open(_content, wishes, report);
        Console.Error.WriteLine($"There is no wish '{unknown}'. There are:\n{MatchWishes.Help}");
        return 1;
    }

    private static int TellWhatCanBeAsked()
    {
        // The lines of the wishes bring their own two spaces, which puts them in line with the
        // commands above.
        Console.WriteLine($"""
            Without arguments the game begins. For developers there are
              check              tells every mistake in the content
              match WISHES       opens a match on a new map, with saves of its own
              replay FILE WISHES opens the match of a bug report, and steps through what was done in its turn
            The wishes:
            {MatchWishes.Help}
            """);
        return 0;
    }

    /// <summary>A small window of its own, which touches nothing of the saves.</summary>
    private static int SayWhyItCannotStart(SaveFolderTrouble trouble)
    {
        Console.Error.WriteLine($"The game cannot start. {trouble}");
        // Set before the host starts, so that the view finds it when its scene opens.
        StartTroubleView.Trouble = trouble;
        var data = Directory.CreateTempSubdirectory().FullName;
        // Also before the host, which gets this folder as its data and must find the preferences
        // there.
        CopyPreferences(data);
        using (var host = new WindowHost(new HostSettings("CannotStart", [_content], data, 960, 540)))
            host.Run();
        Directory.Delete(data, true);
        return 1;
    }

    /// <summary>They know the language that the player has chosen. Without them it is that of the system.</summary>
    private static void CopyPreferences(string folder)
    {
        const string name = "preferences.json";
        try
        {
            // "is var" fits at any time and only gives the path a name; the test is File.Exists.
            // Without the file nothing is copied.
            if (Path.Combine(StandardPaths.GetPlayerDirectory(), name) is var chosen && File.Exists(chosen))
                File.Copy(chosen, Path.Combine(folder, name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Told and then passed over, since the window can open without the preferences.
            Console.Error.WriteLine(error.Message);
        }
    }

    /// <summary>For authors: tells every mistake in the content instead of playing.</summary>
    private static int CheckContent()
    {
        var data = Directory.CreateTempSubdirectory().FullName;
        List<string> problems;
        // The checks run inside this block, while the host with the content is open; the list is
        // declared outside because it is printed after the host has closed.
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
        // A script can tell by the exit code whether there were mistakes, without reading the
        // text.
        return problems.Count == 0 ? 0 : 1;
    }
}
