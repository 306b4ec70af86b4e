/*
 * Ties the life of a component to its entry in the registry. WhenCreated applies the destroy
 * protection if the subclass wants it that early, OnLoaded registers the object once the subclass
 * calls it, and WhenDestroyed takes it out again. An override of OnLoaded has to call the base, or
 * the service does not register.
 */
namespace Tavu.Core;

/// <summary>A component that stands in the registry under T; its settings say whether it registers and how it survives scene changes.</summary>
public abstract class ABaseServiceManager<T> : Component where T : class
{
    [Authored] protected bool regInGlobalManager = true;
    [Authored] protected DestroyProtectionType destroyProtectionType = DestroyProtectionType.MoveUnderGlobalManager;

    protected abstract bool ApplyDestroyProtectionInAwake { get; }

    /// <summary>
    /// The compiler does not check that this object is a T; if it is not, the typed getters return
    /// null.
    /// </summary>
    protected virtual void RegisterAsService() => AGame.RegisterService(typeof(T), this);
    protected virtual void UnregisterService() => AGame.UnregisterService(typeof(T), this);

    /// <summary>The service is ready to be used.</summary>
    protected virtual void OnLoaded()
    {
        if (regInGlobalManager)
            RegisterAsService();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (ApplyDestroyProtectionInAwake)
            ApplyDestroyProtectionType();
    }

    protected override void WhenDestroyed()
    {
        UnregisterService();
        base.WhenDestroyed();
    }

    protected void ApplyDestroyProtectionType()
    {
        switch (destroyProtectionType)
        {
            case DestroyProtectionType.None:
                break;
            case DestroyProtectionType.MoveUnderGlobalManager:
                // Needs the root to exist already, as Instance is null without one.
                Transform.SetParent(AGame.Instance!.Transform);
                break;
            case DestroyProtectionType.KeepAcrossScenes:
                SceneManager.KeepAcrossScenes(SceneObject);
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(destroyProtectionType), destroyProtectionType, null);
        }
    }
}
