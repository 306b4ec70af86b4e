/*
 * Runs the listeners of a signal one by one so that an exception from one is caught and logged
 * while the rest still run. A typed Dispatch wraps its arguments in a lambda and hands it to
 * InvokeSafe, which calls the standing listeners, then the one-shot ones, drops the latter and
 * passes the raw arguments to the inherited Dispatch.
 */
namespace Tavu.Utils.Signals;

/// <summary>A signal whose listeners cannot harm one another: one that fails is logged and the next one runs.</summary>
public abstract class BaseSafeSignal<T> : ListenedSignal<T> where T : Delegate
{
    protected void InvokeSafe(Action<T> call, params object?[] arguments)
    {
        InvokeSafe(Standing, call);
        InvokeSafe(OneShot, call);
        // Dropped only after the loop above has read OneShot; the other way round there would be
        // nothing left to call.
        DropOneShot();
        Dispatch(arguments);
    }

    protected virtual void LogException(Exception exception) => Debug.LogError(exception);

    private void InvokeSafe(T? listeners, Action<T> call)
    {
        // A null delegate yields no listeners, so an unused signal needs no check. Delegates are
        // immutable, so a listener that subscribes or unsubscribes during the loop does not alter
        // it.
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener);
            }
            catch (Exception exception)
            {
                LogException(exception);
            }
        }
    }
}

public sealed class SafeSignal : BaseSafeSignal<Action>
{
    /// <summary>Hears of every listener of such a signal that failed.</summary>
    public static event Action<Exception>? OnExceptionEvent;

    public void Dispatch() => InvokeSafe(static listener => listener());

    protected override void LogException(Exception exception)
    {
        base.LogException(exception);
        OnExceptionEvent?.Invoke(exception);
    }

    /// <summary>
    /// A static event holds its subscribers until it is cleared.
    /// </summary>
    [ResetStatics]
    private static void ResetStatics() => OnExceptionEvent = null;
}

public sealed class SafeSignal<A> : BaseSafeSignal<Action<A>>
{
    public override List<Type> GetTypes() => [typeof(A)];
    public void Dispatch(A a) => InvokeSafe(listener => listener(a), a);
}

public sealed class SafeSignal<A, B> : BaseSafeSignal<Action<A, B>>
{
    public override List<Type> GetTypes() => [typeof(A), typeof(B)];
    public void Dispatch(A a, B b) => InvokeSafe(listener => listener(a, b), a, b);
}

public sealed class SafeSignal<A, B, C> : BaseSafeSignal<Action<A, B, C>>
{
    public override List<Type> GetTypes() => [typeof(A), typeof(B), typeof(C)];
    public void Dispatch(A a, B b, C c) => InvokeSafe(listener => listener(a, b, c), a, b, c);
}

public sealed class SafeSignal<A, B, C, D> : BaseSafeSignal<Action<A, B, C, D>>
{
    public override List<Type> GetTypes() => [typeof(A), typeof(B), typeof(C), typeof(D)];
    public void Dispatch(A a, B b, C c, D d) => InvokeSafe(listener => listener(a, b, c, d), a, b, c, d);
}
