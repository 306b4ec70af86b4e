using System;
using System.Collections.Generic;
using System.IO;
using System.Xml;

namespace Engine.Rendering;

/// <summary>Gives icons as one kind of object, each made when it is first asked for.</summary>
internal sealed class IconSource<T>(IReadOnlyDictionary<string, string> files, Func<IconFile, T> make, Action release) : IAssetSource where T : EngineObject
{
    /// <summary>A drawing with this at the end of its name, and no file of its own, is another one drawn for places three times as large.</summary>
    private const string Large = "Large";
    private const int LargeFineness = 3;

    private readonly Dictionary<string, T?> _made = [];

    public Type Kind => typeof(T);
    public IEnumerable<string> Names => files.Keys;

    public EngineObject? Load(string name)
    {
        if (_made.TryGetValue(name, out var known))
            return known;
        var fineness = 1;
        if (!files.TryGetValue(name, out var file))
        {
            if (!name.EndsWith(Large, StringComparison.Ordinal) || !files.TryGetValue(name[..^Large.Length], out file))
                return null;
            fineness = LargeFineness;
        }
        var made = Read(file, fineness) is { } icon ? make(icon) : null;
        _made.Add(name, made);
        return made;
    }

    public void ReleaseUnused() => release();

    private static IconFile? Read(string file, int fineness)
    {
        try
        {
            return new IconFile(file, fineness);
        }
        catch (Exception error) when (error is IOException or XmlException or FormatException)
        {
            IconModule.Report(file, error.Message);
            return null;
        }
    }
}
