using System;
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Knows which hooks each class of components has.</summary>
internal static class HookTable
{
    private static readonly ConcurrentDictionary<Type, Hooks> _known = new();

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
        if (type == typeof(Component))
            return Hooks.None;
        var found = Of(type.BaseType!);
        if (type.IsDefined(typeof(HooksLastAttribute), false))
            found |= Hooks.Last;
        foreach (var (method, hook) in _methods)
            if ((found & hook) == 0 && IsOverridden(type, method))
                found |= hook;
        return found;
    }

    private static bool IsOverridden(Type type, string method)
    {
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly;
        foreach (var member in type.GetMember(method, MemberTypes.Method, flags))
            if (((MethodInfo)member).GetBaseDefinition().DeclaringType == typeof(Component))
                return true;
        return false;
    }
}
