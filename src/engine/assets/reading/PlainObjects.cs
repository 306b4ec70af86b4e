using System;
using Engine.Hosting;

namespace Engine;

/// <summary>Objects that belong to the asset or component in whose members they stand.</summary>
internal static class PlainObjects
{
    public static object Read(ContentValue value, Type type, ContentScope scope)
    {
        if (value.Kind == ContentKind.Object)
            return Make(value, type, scope);
        return ShortForm(value, type, scope) ?? throw value.Expected($"an object with members of {ContentTypes.NameOf(type)}");
    }

    /// <summary>Lets the object tidy up after it was filled.</summary>
    public static object WithCallback(object target)
    {
        if (target is IAuthoredCallbacks callbacks)
            Guard.Call(callbacks.AfterLoad);
        return target;
    }

    /// <summary>Sets the members that the object names. A mistake in one leaves it as the constructor made it.</summary>
    public static void Fill(object target, ContentValue value, ContentScope scope)
    {
        var type = AuthoredType.Of(target.GetType());
        for (var i = 0; i < value.Names.Count; i++)
        {
            if (value.Names.IndexOf(value.Names[i]) < i)
                scope.Report(new ContentProblem(value.Items[i].Place, $"'{value.Names[i]}' stands twice in one object"));
            else if (value.Names[i] != "$type")
                FillMember(target, type, value.Names[i], value.Items[i], scope);
        }
        (target as IReadsContent)?.WhenRead(value, scope);
    }

    public static void FillMember(object target, AuthoredType type, string name, ContentValue value, ContentScope scope)
    {
        var about = $"{ContentTypes.NameOf(target.GetType())}.{name}";
        try
        {
            var member = type.Find(name) ?? throw new ContentError(value.Place, $"there is no such member{Spelling.Hint(name, type.Names)}");
            Set(target, member, value, scope);
        }
        catch (ContentError error)
        {
            scope.Report(error, about);
        }
        catch (Exception error)
        {
            scope.Report(new ContentProblem(value.Place, $"{about} could not be set: {error.GetBaseException().Message}"));
        }
    }

    private static void Set(object target, AuthoredMember member, ContentValue value, ContentScope scope)
    {
        member.Set(target, ValueReader.Read(value, member.Type, scope));
        if (member.IsTerm)
            scope.CheckTerm(value);
    }

    private static object Make(ContentValue value, Type type, ContentScope scope)
    {
        if (value.Find("$type") is { } name)
            type = ContentTypes.Find(name.Text, type, name.Place);
        else if (type.IsInterface || type.IsAbstract)
            throw new ContentError(value.Place, $"expected \"$type\" with a class that is {ContentTypes.OneOf(type)}");
        var target = New(type, value);
        Fill(target, value, scope);
        return WithCallback(target);
    }

    /// <summary>
    /// A value record may be the list of its members in order, the last ones left out; an object with one authored
    /// member may be the value of that member.
    /// </summary>
    private static object? ShortForm(ContentValue value, Type type, ContentScope scope)
    {
        if (type.IsInterface || type.IsAbstract)
            return null;
        var members = AuthoredType.Of(type).Members;
        if (members.Length == 1)
        {
            var single = New(type, value);
            Set(single, members[0], value, scope);
            return WithCallback(single);
        }
        if (!type.IsValueType || value.Kind != ContentKind.List && !value.IsLoose || value.Parts() is var parts && parts.Count > members.Length)
            return null;
        var record = New(type, value);
        for (var i = 0; i < parts.Count; i++)
            Set(record, members[i], parts[i], scope);
        return WithCallback(record);
    }

    private static object New(Type type, ContentValue value)
    {
        try
        {
            return Activator.CreateInstance(type, true)!;
        }
        catch (MissingMethodException)
        {
            throw new ContentError(value.Place, $"{ContentTypes.NameOf(type)} cannot be authored: it has no constructor without arguments");
        }
    }
}
