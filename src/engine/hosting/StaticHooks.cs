using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;

namespace Engine.Hosting;

/// <summary>Finds and calls the static functions that classes have marked for the start of a host.</summary>
internal static class StaticHooks
{
    private static readonly Lazy<(Action[] Resets, Action[] StartUps)> _marked = new(Find);

    /// <summary>Looks through all classes on another thread while the window opens.</summary>
    public static void FindEarly() => Task.Run(() => _marked.Value);

    public static void RunResets() => RunAll(_marked.Value.Resets);
    public static void RunStartUps() => RunAll(_marked.Value.StartUps);

    private static (Action[], Action[]) Find()
    {
        const BindingFlags flags = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var resets = new List<Action>();
        var startUps = new List<Action>();
        foreach (var method in ProgramTypes.All.Where(t => !t.ContainsGenericParameters).SelectMany(t => t.GetMethods(flags)))
        {
            if (method.IsDefined(typeof(ResetStaticsAttribute)))
                resets.Add(method.CreateDelegate<Action>());
            if (method.IsDefined(typeof(StartUpAttribute)))
                startUps.Add(method.CreateDelegate<Action>());
        }
        return (resets.ToArray(), startUps.ToArray());
    }

    private static void RunAll(Action[] hooks)
    {
        foreach (var hook in hooks)
        {
            try
            {
                hook();
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, hook.Method.DeclaringType);
            }
        }
    }
}
