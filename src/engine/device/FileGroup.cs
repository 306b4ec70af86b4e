using System;
using System.Collections.Generic;
using System.IO;
using System.Text;
using System.Threading;
using Engine.Hosting;

namespace Engine;

/// <summary>
/// The files that its thread writes with <see cref="SafeFile"/> wait beside their places until it is complete; then they take
/// them as one. Whenever the program or the machine stops, all of them are old or all are new.
/// </summary>
public sealed class FileGroup : IDisposable
{
    [ThreadStatic] private static FileGroup? _current;
    private static readonly Lock _placing = new();

    private readonly string _folder;
    private readonly SortedSet<string> _names = [];

    /// <summary>Whether this thread writes into one.</summary>
    public static bool IsOpen => _current != null;

    public FileGroup(string folder)
    {
        Finish(folder);
        _folder = folder;
        _current = this;
    }

    /// <summary>Goes on with a group that was stopped on the way to its places. To be called before its files are read.</summary>
    public static void Finish(string folder)
    {
        lock (_placing)
            if (File.Exists(ListIn(folder)))
                Place(folder, File.ReadAllLines(ListIn(folder)));
    }

    /// <summary>Throws when the disk is full: then the old files stay.</summary>
    public void Complete()
    {
        _current = null;
        if (_names.Count == 0)
            return;
        lock (_placing)
        {
            // From this moment on the new ones count.
            if (_names.Count > 1)
                WriteList(_folder, _names);
            Place(_folder, _names);
        }
        _names.Clear();
    }

    /// <summary>What is not complete by now never happened.</summary>
    public void Dispose()
    {
        _current = null;
        foreach (var name in _names)
            SafeFile.Discard(Path.Combine(_folder, name));
    }

    /// <summary>False when the thread has no group: the file takes its place at once.</summary>
    internal static bool TryAdd(string path)
    {
        _current?._names.Add(Path.GetRelativePath(_current._folder, path));
        return _current != null;
    }

    private static string ListIn(string folder) => Path.Combine(folder, "together.txt");

    /// <summary>Where it cannot be written for another reason than a full disk, each file is on its own.</summary>
    private static void WriteList(string folder, IReadOnlyCollection<string> names)
    {
        try
        {
            SafeFile.Write(ListIn(folder), Encoding.UTF8.GetBytes(string.Join('\n', names)));
        }
        catch (Exception error) when (!SafeFile.IsDiskFull(error))
        {
            EngineLog.Exception(error, null);
        }
    }

    private static void Place(string folder, IReadOnlyCollection<string> names)
    {
        try
        {
            foreach (var name in names)
                SafeFile.Place(Path.Combine(folder, name));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogKind.Warning, $"Saved files cannot take their places, which is tried again with the next ones: {error.Message}");
            Guard.Call(() => WriteList(folder, names));
            return;
        }
        SafeFile.FlushFolder(folder);
        if (!File.Exists(ListIn(folder)))
            return;
        File.Delete(ListIn(folder));
        SafeFile.FlushFolder(folder);
    }
}
