using System;
using System.Collections;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Engine;

/// <summary>How a value of an authored member gets into a copy.</summary>
internal enum CopyKind
{
    /// <summary>As it is: texts, numbers, and whatever has no parts that could differ.</summary>
    Shared,
    /// <summary>An engine object: its twin if it is copied too, else the same.</summary>
    Reference,
    Array,
    Dictionary,
    Collection,
    /// <summary>A new object with copies of the authored members.</summary>
    Members,
}

internal static class CopyKinds
{
    private static readonly ConcurrentDictionary<Type, CopyKind> _known = new();

    public static CopyKind Of(Type type) => _known.GetOrAdd(type, Find);

    private static CopyKind Find(Type type)
    {
        if (type == typeof(string) || type.IsValueType && !HoldsReferences(type))
            return CopyKind.Shared;
        if (type.IsAssignableTo(typeof(EngineObject)))
            return CopyKind.Reference;
        if (type.IsArray)
            return CopyKind.Array;
        if (type.IsAssignableTo(typeof(IDictionary)))
            return CopyKind.Dictionary;
        if (type.GetInterfaces().Any(i => i.IsGenericType && i.GetGenericTypeDefinition() == typeof(ICollection<>)))
            return CopyKind.Collection;
        return type.IsInterface || type.IsAbstract || type == typeof(object) || AuthoredType.Of(type).Members.Length > 0
            ? CopyKind.Members
            : CopyKind.Shared;
    }

    private static bool HoldsReferences(Type type) =>
        !type.IsPrimitive && !type.IsEnum && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Any(f => !f.FieldType.IsPointer && (!f.FieldType.IsValueType || HoldsReferences(f.FieldType)));
}
