/*
 * Finds out which hook methods a component class overrides by reading the method definitions of
 * the program, and gives the answer as flags. Of answers from a cache, and Find fills it by taking
 * the flags of the base class and adding those of the class itself. ObjectsModule and the life
 * cycle code use such flags to pass over components without a hook.
 */
using System;
using System.Collections.Concurrent;
using System.Reflection;
using Engine.Hosting;

namespace Engine;

/// <summary>Knows which hooks each class of components has.</summary>
internal static class HookTable
{
    private static readonly ConcurrentDictionary<Type, Hooks> _known = new();

    /// <summary>
    /// Names are compared exactly with the overriding methods, so renaming a hook method means
    /// changing its entry too, or its flag is no longer set.
    /// </summary>
    private static readonly (string Method, Hooks Hook)[] _methods =
    [
        ("WhenAdded", Hooks.Added), ("WhenCreated", Hooks.Created), ("WhenEnabled", Hooks.Enabled),
        ("WhenStarted", Hooks.Started), ("EachFixedStep", Hooks.FixedStep), ("EachFrame", Hooks.Frame),
        ("EachLateFrame", Hooks.LateFrame), ("WhenParentChanged", Hooks.ParentChanged),
        ("WhenRectChanged", Hooks.RectChanged), ("WhenPaused", Hooks.Paused), ("WhenQuitting", Hooks.Quitting),
        ("WhenDisabled", Hooks.Disabled), ("WhenDestroyed", Hooks.Destroyed),
    ];

    public static Hooks Of(Type type) => _known.GetOrAdd(type, Find);

    private static Hooks Find(Type type)
    {
        // The recursion ends here, so the type must be Component or derive from it.
        if (type == typeof(Component))
            return Hooks.None;
        var found = Of(type.BaseType!);
        // The attribute is read from this class alone, yet subclasses get the flag through the
        // flags of their base.
        if (type.IsDefined(typeof(HooksLastAttribute), false))
            found |= Hooks.Last;
        var (facts, definition) = ProgramFacts.Of(type);
        foreach (var handle in definition.GetMethods())
        {
            var method = facts.GetMethodDefinition(handle);
            // An override is virtual but takes no new slot. A method declared as new virtual under
            // the same name has both attributes and is skipped.
            if ((method.Attributes & (MethodAttributes.Virtual | MethodAttributes.NewSlot)) != MethodAttributes.Virtual)
                continue;
            foreach (var (name, hook) in _methods)
                if (facts.StringComparer.Equals(method.Name, name))
                    found |= hook;
        }
        return found;
    }
}
