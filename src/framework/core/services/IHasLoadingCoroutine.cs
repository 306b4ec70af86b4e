namespace Tavu.Loader;

/// <summary>A component that the game loader runs and waits for.</summary>
public interface IHasLoadingCoroutine
{
    IEnumerator LoadingCoroutine();

    /// <summary>0 to 1; the loader goes on at 1.</summary>
    float GetLoadingProgress();
}
