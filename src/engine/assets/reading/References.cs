/*
 * Chooses how members typed as engine objects, interfaces or abstract classes are read, and finds
 * an object's components by class name. For gives ValueReader a reader that hands names to the
 * scope, or null to leave the type to PlainObjects. PartOf works apart from that, on an object
 * that already exists.
 */
using System;
using System.Collections.Generic;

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
        // An interface or abstract class cannot be made itself, so a text names a shared object
        // and anything else goes to PlainObjects.
        return (value, scope) => value.Kind == ContentKind.Text ? ByName(value, type, scope) : PlainObjects.Read(value, type, scope);
    }

    /// <summary>A component by the name of its class or of a base class, or the object itself as "SceneObject".</summary>
    public static EngineObject PartOf(SceneObject owner, string name, ContentPlace place)
    {
        if (name == nameof(SceneObject))
            return owner;
        var components = new List<Component>();
        owner.GetAll(components);
        return components.Find(c => IsCalled(c.GetType(), name)) ?? throw new ContentError(place, $"'{owner.Name}' has no component '{name}'");
    }

    private static bool IsCalled(Type? type, string name)
    {
        while (type != null && type.Name != name)
            type = type.BaseType;
        return type != null;
    }

    /// <summary>
    /// An empty text gives null without asking the scope.
    /// </summary>
    private static object? ByName(ContentValue value, Type type, ContentScope scope) =>
        value.Text == "" ? null : scope.Refer(value, type);
}
