using System;
using System.Collections.Generic;

namespace Engine;

/// <summary>Puts the objects of scene files into their scenes, with all they refer to.</summary>
internal sealed class SceneFiles(ContentLibrary library, IReadOnlyList<string> folders) : ISceneSource
{
    private Dictionary<string, (string File, string Shown)>? _files;

    /// <summary>By name; messages and paths show the file below its content folder.</summary>
    public Dictionary<string, (string File, string Shown)> Files => _files ??= ContentIndex.Scenes(folders);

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
        var builder = new TreeBuilder(library, scene);
        try
        {
            builder.BuildAll(ContentElement.Load(Files[ContentIndex.NameOf(scene.Path)].File, scene.Path), new TreeScope(library));
        }
        catch (ContentError error)
        {
            throw new InvalidOperationException($"Scene '{scene.Name}' cannot be read. {error.Place}: {error.Message}");
        }
        library.Load(builder);
    }
}
