using System;
using System.Collections.Concurrent;

namespace Engine;

/// <summary>Makes a value of a known type out of what stands in a file; throws a <see cref="ContentError"/> if it cannot be one.</summary>
internal delegate object? Reading(ContentValue value, ContentScope scope);

/// <summary>Turns content values into what members of a type hold. How is found out once per type.</summary>
internal static class ValueReader
{
    private static readonly ConcurrentDictionary<Type, Reading> _readings = new();

    public static object? Read(ContentValue value, Type type, ContentScope scope) => For(type)(value, scope);

    public static Reading For(Type type) => _readings.GetOrAdd(type, Choose);

    private static Reading Choose(Type type)
    {
        if (type == typeof(string))
            return SimpleValues.Text;
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return (value, scope) => value.Kind == ContentKind.Null ? null : Read(value, inner, scope);
        var reading = SimpleValues.For(type) ?? BoundEvents.For(type) ?? Collections.For(type) ?? References.For(type)
            ?? ((value, scope) => PlainObjects.Read(value, type, scope));
        return (value, scope) =>
        {
            value = value.Opened();
            if (value.Kind != ContentKind.Null)
                return reading(value, scope);
            return type.IsValueType ? throw value.Expected("a value") : null;
        };
    }
}
