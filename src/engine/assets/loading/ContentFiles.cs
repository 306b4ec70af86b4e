using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.IO;

namespace Engine;

internal static class ContentFiles
{
    /// <summary>Empty for those that the game has taken.</summary>
    private static readonly ConcurrentDictionary<string, byte[]> _readAhead = new();

    /// <summary>For another thread, while the window opens: to fetch a thousand small files takes a tenth of a second.</summary>
    public static void ReadAhead(IReadOnlyList<string> folders)
    {
        foreach (var (kind, ending) in new[] { ("assets", ".json"), ("templates", ".xml"), ("scenes", ".xml"), ("icons", ".svg") })
            foreach (var (file, _) in In(folders, kind, ending))
                if (!_readAhead.ContainsKey(file))
                    _readAhead.TryAdd(file, File.ReadAllBytes(file));
    }

    /// <summary>All content is read once. A file that is read ahead too late is not kept.</summary>
    public static byte[] Read(string file)
    {
        var content = _readAhead.GetValueOrDefault(file);
        _readAhead[file] = [];
        return content is { Length: > 0 } ? content : File.ReadAllBytes(file);
    }

    /// <summary>The files of one kind in all content folders in order of name, and how messages call them.</summary>
    public static IEnumerable<(string File, string Shown)> In(IReadOnlyList<string> folders, string kind, string ending)
    {
        foreach (var folder in folders)
        {
            var place = Path.Combine(folder, kind);
            if (!Directory.Exists(place))
                continue;
            var files = Directory.GetFiles(place, "*" + ending, SearchOption.AllDirectories);
            Array.Sort(files, StringComparer.Ordinal);
            foreach (var file in files)
                yield return (file, Path.GetRelativePath(folder, file).Replace('\\', '/'));
        }
    }
}
