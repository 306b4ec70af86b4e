/*
 * Builds the GLSL text of both shader stages for one program key. Read picks the file name, turns
 * the key into #define lines and puts these before the shared text and the program's own. The
 * files are resources of the assembly, loaded through a cache with their includes already filled
 * in, so only the defines are made anew for each key.
 */
using System;
using System.Collections.Concurrent;
using System.IO;
using System.Text;
using System.Text.RegularExpressions;
using Engine.Rendering;

namespace Engine.Backend;

/// <summary>Puts the text of a program together: its switches as constants, the common beginning, then its own two files.</summary>
internal static partial class ProgramSource
{
    private const string Version = "#version 330\n";

    /// <summary>Twenty programs share a few files.</summary>
    private static readonly ConcurrentDictionary<string, string> _files = new();

    public static (string Vertex, string Fragment) Read(ProgramKey key)
    {
        // Depth-only forms share one pair of files, whatever program the key names.
        var name = key.Use.HasFlag(ProgramUse.DepthOnly) ? "depth" : key.Program.ToString().ToLowerInvariant();
        // GLSL wants #version ahead of all other code, so it leads the head.
        var head = Version + Constants(key);
        return (head + ReadFile("common.vert") + ReadFile(name + ".vert"), head + ReadFile("common.frag") + ReadFile(name + ".frag"));
    }

    /// <summary>"BrightnessAdd" becomes BRIGHTNESS_ADD.</summary>
    private static string Constants(ProgramKey key)
    {
        var text = new StringBuilder();
        for (var name = ShaderSwitch.Tint; name < ShaderSwitch.Count; name++)
            Define(text, name.ToString(), key.Get(name));
        // A use that is off is still defined, as 0, so shaders can test the value: DepthOnly gives
        // HAS_DEPTH_ONLY 0 or 1.
        foreach (var use in Enum.GetValues<ProgramUse>())
            if (use != ProgramUse.None)
                Define(text, "Has" + use, key.Use.HasFlag(use) ? 1 : 0);
        Define(text, "Pass", key.Pass);
        return text.ToString();
    }

    private static void Define(StringBuilder text, string name, int value)
    {
        text.Append("#define ");
        for (var i = 0; i < name.Length; i++)
        {
            if (i > 0 && char.IsUpper(name[i]))
                text.Append('_');
            text.Append(char.ToUpperInvariant(name[i]));
        }
        text.Append(' ').Append(value).Append('\n');
    }

    [GeneratedRegex("^#include \"(.+)\"$", RegexOptions.Multiline)]
    private static partial Regex Include();

    private static string ReadFile(string name) => _files.GetOrAdd(name, static file => Load(file));

    /// <summary>
    /// Includes may nest, but must not form a circle: a file enters the cache only after its
    /// includes are read, so a circle would never end.
    /// </summary>
    private static string Load(string name)
    {
        using var stream = typeof(ProgramSource).Assembly.GetManifestResourceStream("shaders/" + name)
            ?? throw new InvalidOperationException($"The shader file '{name}' is not in the program.");
        using var reader = new StreamReader(stream);
        // The added line break keeps the first line of the next text off the last line of this
        // one.
        return Include().Replace(reader.ReadToEnd() + "\n", static match => ReadFile(match.Groups[1].Value));
    }
}
