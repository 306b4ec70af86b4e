using System;

namespace Engine.Hosting;

/// <summary>Calls game code so that its exceptions are logged and end only that call.</summary>
public static class Guard
{
    public static void Raise(Action? listeners)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Call(listener);
    }

    public static void Raise<T>(Action<T>? listeners, T argument)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            Call(listener, argument);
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

    public static void Call<T>(Action<T> action, T argument)
    {
        try
        {
            action(argument);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, action.Target);
        }
    }

    /// <summary>For one of many objects that are told the same; what it throws is logged with it.</summary>
    public static void Tell<T>(T target, Action<T> call) where T : class
    {
        try
        {
            call(target);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, target);
        }
    }
}
