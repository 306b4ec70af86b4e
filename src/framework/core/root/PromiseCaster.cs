namespace Tavu.Core.GlobalManager;

/// <summary>Keeps the promise of a service that is not registered yet.</summary>
internal abstract class PromiseCaster
{
    /// <summary>False when the object is not of the promised type.</summary>
    public abstract bool Dispatch(object service);
}

internal sealed class PromiseCaster<T> : PromiseCaster where T : class
{
    public Promise<T> TargetPromise { get; } = new();

    public override bool Dispatch(object service)
    {
        if (service is not T target)
            return false;
        TargetPromise.Resolve(target);
        return true;
    }
}
