using System.Collections.Generic;

namespace Engine;

/// <summary>A set of objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    internal Scene(string name) => Name = name;

    public string Name { get; internal set; }
    public string Path { get; internal set; } = "";
    public int Id { get; internal set; }
    public bool IsLoaded { get; internal set; }

    /// <summary>In their order; adds them to the list.</summary>
    public void GetRoots(List<SceneObject> into)
    {
        foreach (var root in Roots)
            into.Add(root.SceneObject);
    }

    internal List<Transform> Roots { get; } = [];

    /// <summary>Its roots are active if switched on; false while the scene leaves.</summary>
    internal bool IsAwake { get; set; } = true;

    /// <summary>Holds the shared templates: no hooks run in it.</summary>
    internal bool IsForTemplates { get; init; }
}
