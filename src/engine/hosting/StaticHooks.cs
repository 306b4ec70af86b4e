/*
 * Collects two lists of delegates once per process and runs them at each start of a host. The
 * host's constructor has the search begin in the background; both Run methods read the same Lazy,
 * so they wait for a search under way. The host runs resets before start-ups, and both before the
 * first scene loads.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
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

    private static (Action[], Action[]) Find() =>
        ([.. ProgramTypes.Assemblies.SelectMany(MarkedWith<ResetStaticsAttribute>)], [.. ProgramTypes.Assemblies.SelectMany(MarkedWith<StartUpAttribute>)]);

    private static List<Action> MarkedWith<T>(Assembly assembly) where T : Attribute
    {
        var marked = new List<Action>();
        var facts = ProgramFacts.Of(assembly);
        foreach (var handle in facts.CustomAttributes)
        {
            var mark = facts.GetCustomAttribute(handle);
            // The mark is compared by its class name alone, before any method is resolved. Methods
            // of open generic classes are passed over, as they cannot be called without type
            // arguments; such classes have Host.Resetting. A marked method must be static, take
            // nothing and return nothing, or CreateDelegate throws.
            if (mark.Parent.Kind == HandleKind.MethodDefinition && facts.IsMark<T>(mark)
                && assembly.ManifestModule.ResolveMethod(MetadataTokens.GetToken(mark.Parent)) is MethodInfo { DeclaringType.ContainsGenericParameters: false } method)
                marked.Add(method.CreateDelegate<Action>());
        }
        return marked;
    }

    private static void RunAll(Action[] hooks)
    {
        foreach (var hook in hooks)
        {
            // What a hook throws is logged with its class, and the next ones still run.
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
