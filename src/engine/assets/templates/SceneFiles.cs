using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Puts the objects of scene files into their scenes, with all they refer to.</summary>
internal sealed class SceneFiles(ContentLibrary library, IReadOnlyList<string> folders) : ISceneSource
{
    private Dictionary<string, (string File, string Shown)>? _files;

    /// <summary>By name; messages and paths show the file below its content folder.</summary>
    public Dictionary<string, (string File, string Shown)> Files => _files ??= ContentIndex.Scenes(library, folders);

    public string? FindPath(string nameOrPath)
    {
        if (Files.TryGetValue(nameOrPath, out var file))
            return file.Shown;
        foreach (var (_, shown) in Files.Values)
            if (shown == nameOrPath)
                return shown;
        return null;
    }

    public void Build(Scene scene)
    {
        try
        {
            library.Load(Read(scene.Path, scene));
        }
        catch (ContentError error)
        {
            throw new InvalidOperationException($"Scene '{scene.Name}' cannot be read. {error.Place}: {error.Message}");
        }
    }

    /// <summary>Fills all scenes where nobody sees them, to find their mistakes.</summary>
    public void CheckAll()
    {
        foreach (var (_, shown) in Files.Values)
        {
            try
            {
                Read(shown, library.TemplateScene).Fill();
            }
            catch (ContentError error)
            {
                library.Report(error);
            }
        }
        library.FillAll();
    }

    private TreeBuilder Read(string path, Scene into)
    {
        var builder = new TreeBuilder(library, into);
        builder.BuildAll(XmlContent.Load(Files[ContentIndex.NameOf(path)].File, path), new TreeScope(library));
        return builder;
    }
}
