using System;
using System.Collections.Generic;
using System.IO;
using System.Xml;

namespace Engine.Rendering;

/// <summary>Gives icons as one kind of object, each made when it is first asked for.</summary>
internal sealed class IconSource<T>(IReadOnlyDictionary<string, string> files, Func<IconFile, T> make, Action release) : IAssetSource where T : EngineObject
{
    private readonly Dictionary<string, T?> _made = [];

    public Type Kind => typeof(T);
    public IEnumerable<string> Names => files.Keys;

    public EngineObject? Load(string name)
    {
        if (_made.TryGetValue(name, out var known))
            return known;
        if (!files.TryGetValue(name, out var file))
            return null;
        var made = Read(file) is { } icon ? make(icon) : null;
        _made.Add(name, made);
        return made;
    }

    public void ReleaseUnused() => release();

    private static IconFile? Read(string file)
    {
        try
        {
            return new IconFile(file);
        }
        catch (Exception error) when (error is IOException or XmlException or FormatException)
        {
            IconModule.Report(file, error.Message);
            return null;
        }
    }
}
