namespace Tavu.View.Screen;

/// <summary>A component on a root of a screen's scene that completes the scene while it loads.</summary>
public interface IAdditionalSceneLoader
{
    IEnumerator LoadAdditionalScenes(Scene destinationScene);
}

/// <summary>Puts a screen together from several scenes.</summary>
public sealed class AdditionalScenesLoader : Component, IAdditionalSceneLoader
{
    [Authored] public List<string> AdditionalScenes = [];

    /// <summary>Off: only this component goes when all is loaded.</summary>
    [Authored] public bool DestroyObjectWhenDone;

    public IEnumerator LoadAdditionalScenes(Scene destinationScene)
    {
        var loads = AdditionalScenes.Select(scene => SceneManager.Load(scene)).ToList();
        var nested = new List<Routine>();
        foreach (var load in loads)
        {
            while (!load.Done)
                yield return null;
            if (load.Failed)
                continue;
            var roots = new List<SceneObject>();
            load.Scene!.GetRoots(roots);
            SceneManager.Merge(load.Scene, destinationScene);
            foreach (var root in roots)
                if (root.Get<IAdditionalSceneLoader>() is { } loader)
                    nested.Add(StartRoutine(loader.LoadAdditionalScenes(destinationScene)));
        }
        foreach (var routine in nested)
            yield return routine;
        Destroy(DestroyObjectWhenDone ? SceneObject : this);
    }
}
