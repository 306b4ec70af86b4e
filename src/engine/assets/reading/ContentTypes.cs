using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using Engine.Hosting;

namespace Engine;

/// <summary>Finds classes by the name that content files give them, with or without their namespace.</summary>
internal static class ContentTypes
{
    private static readonly Lazy<ILookup<string, Type>> _byName = new(() => ProgramTypes.All.ToLookup(t => t.Name));

    private static readonly ConcurrentDictionary<(string Name, Type Wanted), Type> _found = new();

    /// <summary>Not left to the first question, for which a picture would wait.</summary>
    public static void ListNames() => _ = _byName.Value;

    /// <summary>The one class of that name which can stand for the wanted type; classes inside others give way.</summary>
    public static Type Find(string name, Type wanted, ContentPlace place) =>
        _found.TryGetValue((name, wanted), out var known) ? known : _found[(name, wanted)] = Search(name, wanted, place);

    private static Type Search(string name, Type wanted, ContentPlace place)
    {
        var fitting = new List<Type>();
        var others = 0;
        foreach (var type in _byName.Value[name[(name.LastIndexOf('.') + 1)..]])
        {
            if (!IsNamed(type, name))
                continue;
            if (CanStandFor(type, wanted))
                fitting.Add(type);
            else
                others++;
        }
        if (fitting.Count > 1 && fitting.Exists(t => !t.IsNested))
            fitting.RemoveAll(t => t.IsNested);
        if (fitting.Count == 1)
            return fitting[0];
        if (fitting.Count > 1)
            throw new ContentError(place, $"'{name}' may be {string.Join(" or ", fitting.Select(FullNameOf))}: write the namespace too");
        throw new ContentError(place, others > 0
            ? $"expected {OneOf(wanted)}, but '{name}' is none"
            : $"there is no class '{name}'{Spelling.Hint(name, NamesFor(wanted))}");
    }

    /// <summary>How messages call a type.</summary>
    public static string NameOf(Type type) =>
        type.IsGenericType ? $"{type.Name[..type.Name.IndexOf('`')]}<{string.Join(", ", type.GetGenericArguments().Select(NameOf))}>" : type.Name;

    /// <summary>The name with "a" or "an".</summary>
    public static string OneOf(Type type) => $"{(NameOf(type)[0] is 'A' or 'E' or 'I' or 'O' ? "an" : "a")} {NameOf(type)}";

    private static bool IsNamed(Type type, string name)
    {
        var full = FullNameOf(type);
        return full == name || full.EndsWith(name, StringComparison.Ordinal) && full[^(name.Length + 1)] == '.';
    }

    private static string FullNameOf(Type type) => type.FullName!.Replace('+', '.');

    private static bool CanStandFor(Type type, Type wanted) =>
        type is { IsAbstract: false, IsInterface: false, ContainsGenericParameters: false } && wanted.IsAssignableFrom(type);

    private static IEnumerable<string> NamesFor(Type wanted) => ProgramTypes.All.Where(t => CanStandFor(t, wanted)).Select(t => t.Name);
}
