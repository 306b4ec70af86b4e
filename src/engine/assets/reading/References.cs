using System;

namespace Engine;

/// <summary>Shared objects that content names: assets, templates, pictures, sounds.</summary>
internal static class References
{
    public static Reading? For(Type type)
    {
        if (type.IsAssignableTo(typeof(EngineObject)))
            return (value, scope) => value.Kind == ContentKind.Text
                ? ByName(value, type, scope)
                : throw value.Expected($"the name of {ContentTypes.OneOf(type)}");
        if (!type.IsInterface && !type.IsAbstract)
            return null;
        return (value, scope) => value.Kind == ContentKind.Text ? ByName(value, type, scope) : PlainObjects.Read(value, type, scope);
    }

    private static object? ByName(ContentValue value, Type type, ContentScope scope) =>
        value.Text == "" ? null : scope.Refer(value, type);
}
