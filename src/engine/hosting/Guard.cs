using System;

namespace Engine.Hosting;

/// <summary>Calls game code so that its exceptions are logged and end only that call.</summary>
internal static class Guard
{
    public static void Raise(Action? listeners)
    {
        if (listeners == null)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Call(listener);
    }

    public static void Raise<T>(Action<T>? listeners, T argument)
    {
        if (listeners == null)
            return;
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Call(() => listener(argument));
    }

    public static void Call(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, action.Target);
        }
    }
}
