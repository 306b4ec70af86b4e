using System.Collections.Generic;

namespace Engine;

public enum LoadPriority { Low, BelowNormal, Normal, High = 4 }

/// <summary>Loads and unloads scenes and finds what is in them.</summary>
public static class SceneManager
{
    public static IReadOnlyList<Scene> Loaded => throw new System.NotImplementedException();
    public static Scene Active { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static LoadPriority LoadingPriority { get; set; } = LoadPriority.BelowNormal;

    public static SceneOperation Load(string name, bool additive = true) => throw new System.NotImplementedException();
    public static SceneOperation Unload(Scene scene) => throw new System.NotImplementedException();
    public static SceneOperation Unload(string name) => throw new System.NotImplementedException();
    public static Scene? Find(string nameOrPath) => throw new System.NotImplementedException();
    public static void Merge(Scene from, Scene into) => throw new System.NotImplementedException();
    public static void MoveTo(SceneObject root, Scene scene) => throw new System.NotImplementedException();
    public static void KeepAcrossScenes(SceneObject target) => throw new System.NotImplementedException();
    public static T? FindFirst<T>(bool inactive = false) where T : class => throw new System.NotImplementedException();
    public static void FindAll<T>(List<T> into, bool inactive = false) where T : class => throw new System.NotImplementedException();
    public static void FindTagged(string tag, List<SceneObject> into) => throw new System.NotImplementedException();
}
