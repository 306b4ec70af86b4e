using System;
using System.Collections.Generic;
using System.IO;

namespace Engine;

internal static class ContentFiles
{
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
