namespace Tavu.Loader;

/// <summary>One scene that the loader brings in.</summary>
public sealed class SceneSetup
{
    [Authored] private string _SceneName = "";

    /// <summary>Leaves the scene out.</summary>
    [Authored] private bool _Disabled;

    /// <summary>New objects go to this scene from now on.</summary>
    [Authored] private bool _SetActiveOnLoad = true;

    /// <summary>For scenes whose objects move elsewhere while they load.</summary>
    [Authored] private bool _UnloadAfterActivation;

    /// <summary>The next scene waits until this one is gone.</summary>
    [Authored] private bool _WaitForUnloadToComplete;

    /// <summary>Share of the progress bar, beside those of the other scenes.</summary>
    [Authored] private float _LoadPercentageWeight = 1;

    /// <summary>Runs and awaits the loading routines of the scene's root objects.</summary>
    [Authored] private bool _RunLoadingCoroutines;

    public string SceneName => _SceneName;
    public bool Disabled => _Disabled;
    public bool SetActiveOnLoad => _SetActiveOnLoad;
    public bool UnloadAfterActivation => _UnloadAfterActivation;
    public bool WaitForUnloadToComplete => _WaitForUnloadToComplete;
    public float LoadPercentageWeight => _LoadPercentageWeight;
    public bool RunLoadingCoroutines => _RunLoadingCoroutines;
}
