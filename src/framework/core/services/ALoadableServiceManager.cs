namespace Tavu.Loader;

/// <summary>A service that has to load before it can be used: it registers when its loading routine has ended.</summary>
public abstract class ALoadableServiceManager<T> : ABaseServiceManager<T>, IHasLoadingCoroutine where T : class
{
    protected float ServiceLoadingProgress;

    protected override bool ApplyDestroyProtectionInAwake => false;

    public virtual IEnumerator LoadingCoroutine()
    {
        ApplyDestroyProtectionType();
        ServiceLoadingProgress = 0;
        yield return ServiceLoadingCoroutine();
        ServiceLoadingProgress = 1;
        OnLoaded();
    }

    public virtual float GetLoadingProgress() => ServiceLoadingProgress;

    protected abstract IEnumerator ServiceLoadingCoroutine();
}
