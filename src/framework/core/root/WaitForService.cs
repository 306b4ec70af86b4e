namespace Tavu.Core;

/// <summary>Holds a routine until a service of the type is registered.</summary>
public sealed class WaitForService<T> : WaitCondition where T : class
{
    public override bool KeepWaiting => !AGame.IsServiceRegistered<T>();
}
