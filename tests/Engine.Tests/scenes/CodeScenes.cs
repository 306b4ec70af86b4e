using System;
using System.Collections.Generic;

namespace Engine.Tests.Scenes;

/// <summary>Scenes that tests put together in code instead of a content file.</summary>
internal sealed class CodeScenes : ISceneSource
{
    private readonly Dictionary<string, Action<Scene>> _scenes = [];

    /// <summary>Known from now on to the running host.</summary>
    public CodeScenes() => SceneModule.Current.Sources.Add(this);

    public Action<Scene> this[string name] { set => _scenes[name] = value; }

    public string? FindPath(string nameOrPath) => _scenes.ContainsKey(nameOrPath) ? nameOrPath : null;
    public void Build(Scene scene) => _scenes[scene.Name](scene);

    /// <summary>A root, or a child, with a component whose hooks have not run.</summary>
    public static SceneObject Put<T>(Scene scene, string name, SceneObject? parent = null) where T : Component, new()
    {
        var made = new SceneObject(name, parent?.Transform, false, scene);
        made.Attach(new T());
        return made;
    }
}
