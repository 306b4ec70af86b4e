namespace Tavu.Loader;

/// <summary>The scenes that make up the game, in the order in which they load.</summary>
public sealed class SceneLoadList : DataAsset
{
    [Authored] private List<SceneSetup> _ScenesToLoad = [];

    public IReadOnlyList<SceneSetup> ScenesToLoad => _ScenesToLoad;
}
