namespace Tavu.Core;

/// <summary>The light form of a service manager: registered while it lives, without settings.</summary>
public abstract class AService<T> : Component where T : class
{
    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.RegisterService(typeof(T), this);
    }

    protected override void WhenDestroyed()
    {
        AGame.UnregisterService(typeof(T), this);
        base.WhenDestroyed();
    }
}
