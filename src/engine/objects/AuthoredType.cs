using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Engine.Hosting;

namespace Engine;

/// <summary>
/// The members of a class that content files fill and copies keep: those marked <see cref="AuthoredAttribute"/>,
/// private and inherited ones included. Small value records without marks give all their settable public members.
/// </summary>
internal sealed class AuthoredType
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<Type, AuthoredType> _types = new();

    private readonly AuthoredMember[] _members;
    private readonly Dictionary<string, AuthoredMember> _byName = [];

    public static AuthoredType Of(Type type) => _types.GetOrAdd(type, static t => new AuthoredType(t));

    /// <summary>Those of base classes first, each class's own as they are declared; all events last.</summary>
    public ReadOnlySpan<AuthoredMember> Members => _members;

    public IEnumerable<string> Names => _byName.Keys;

    /// <summary>Where a class and its base both have the name, the class's own member is meant.</summary>
    public AuthoredMember? Find(string name) => _byName.GetValueOrDefault(name);

    private AuthoredType(Type type)
    {
        var members = new List<AuthoredMember>();
        AddMarked(type, members);
        if (members.Count == 0 && type is { IsValueType: true, IsPrimitive: false, IsEnum: false })
            AddPublic(type, members);
        _members = [.. members.OrderBy(m => m.IsEvent)];
        foreach (var member in _members)
            _byName[member.Name] = member;
    }

    private static void AddMarked(Type type, List<AuthoredMember> into)
    {
        if (type.BaseType is { } parent && parent != typeof(object))
            into.AddRange(Of(parent).Members);
        var own = new List<AuthoredMember>();
        var (facts, definition) = ProgramFacts.Of(type);
        foreach (var handle in definition.GetFields())
            if (facts.GetFieldDefinition(handle) is var found && facts.HasMark<AuthoredAttribute>(found.GetCustomAttributes()))
                own.Add(new AuthoredMember(type.GetField(facts.GetString(found.Name), Declared)!));
        foreach (var handle in definition.GetProperties())
            if (facts.GetPropertyDefinition(handle) is var found && facts.HasMark<AuthoredAttribute>(found.GetCustomAttributes())
                && type.GetProperty(facts.GetString(found.Name), Declared) is { } property && !into.Exists(m => m.IsOverriddenBy(property)))
                own.Add(new AuthoredMember(property));
        own.Sort((a, b) => a.Order.CompareTo(b.Order));
        into.AddRange(own);
    }

    private static void AddPublic(Type type, List<AuthoredMember> into)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            into.Add(new AuthoredMember(field));
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                into.Add(new AuthoredMember(property));
    }
}
