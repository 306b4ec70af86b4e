namespace Tavu.Core;

/// <summary>The usual base of a manager: registered under T from its creation to its destruction.</summary>
public abstract class AServiceManager<T> : ABaseServiceManager<T> where T : class
{
    protected override bool ApplyDestroyProtectionInAwake => true;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        OnLoaded();
    }
}
