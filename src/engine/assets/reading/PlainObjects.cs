/*
 * Makes objects from content and fills them. Read hands an object value to Make, which settles the
 * class and sets members by name; other values go to ShortForm, which sets them by position. Both
 * note the new object in the scope before its members are set and run its callback afterwards.
 * Fill reports mistakes member by member and goes on, while a mistake in a short form goes up to
 * the caller.
 */
using System;
using System.Reflection;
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
        foreach (var item in value.Items)
        {
            // Find returns the first item of that name, so a second one is reported and the first
            // keeps its effect.
            if (value.Find(item.Name) != item)
                scope.Report(new ContentProblem(item.Place, $"'{item.Name}' stands twice in one object"));
            else if (item.Name != "$type")
                FillMember(target, type, item.Name, item, scope);
        }
        (target as IReadsContent)?.WhenRead(value, scope);
    }

    public static void FillMember(object target, AuthoredType type, string name, ContentValue value, ContentScope scope)
    {
        try
        {
            var member = type.Find(name) ?? throw new ContentError(value.Place, WhyMissing(target, type, name));
            Set(target, member, value, scope);
        }
        catch (ContentError error)
        {
            scope.Report(error, $"{ContentTypes.NameOf(target.GetType())}.{name}");
        }
        catch (Exception error)
        {
            // Reflection may wrap what a setter throws, so the innermost message is told. Such
            // exceptions know no place, and the value's own line is used.
            scope.Report(new ContentProblem(value.Place, $"{ContentTypes.NameOf(target.GetType())}.{name} could not be set: {error.GetBaseException().Message}"));
        }
    }

    /// <summary>
    /// Tells a member that exists but is not authored from a name that is unknown; only the latter
    /// gets a spelling hint.
    /// </summary>
    private static string WhyMissing(object target, AuthoredType type, string name) =>
        target.GetType().GetMember(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).Length > 0
            ? "this member is not for content files"
            : $"there is no such member{Spelling.Hint(name, type.Names)}";

    private static void Set(object target, AuthoredMember member, ContentValue value, ContentScope scope)
    {
        // When reading throws, the member is not touched and the term is not checked.
        member.Set(target, member.FromContent(value, scope));
        if (member.IsTerm)
            scope.CheckTerm(value);
    }

    private static object Make(ContentValue value, Type type, ContentScope scope)
    {
        // "$type" is searched among classes that can stand for the declared type. Without it the
        // declared type itself is made, which an interface or abstract class does not allow.
        if (value.Find("$type") is { } name)
            type = ContentTypes.Find(name.Text, type, name.Place);
        else if (type.IsInterface || type.IsAbstract)
            throw new ContentError(value.Place, $"expected \"$type\" with a class that is {ContentTypes.OneOf(type)}");
        var target = New(type, value);
        scope.Note(target, value.Place);
        Fill(target, value, scope);
        return WithCallback(target);
    }

    /// <summary>
    /// A value record, or an object marked for it, may be the list of its members in order, the last ones left out; an
    /// object with one authored member may be the value of that member.
    /// </summary>
    private static object? ShortForm(ContentValue value, Type type, ContentScope scope)
    {
        if (type.IsInterface || type.IsAbstract)
            return null;
        var members = AuthoredType.Of(type).Members;
        // The value goes to the one member unsplit, so a lone member that is a list can take "1 2
        // 3" whole.
        if (members.Length == 1)
        {
            var single = New(type, value);
            scope.Note(single, value.Place);
            Set(single, members[0], value, scope);
            return WithCallback(single);
        }
        // With three members, "1 0.5" sets the first two and leaves the third as constructed,
        // while "1 2 3 4" gives null, and Read then throws.
        if (!type.IsValueType && !type.IsDefined(typeof(AuthoredAsListAttribute), false) || !value.IsList || value.Split() is var parts && parts.Count > members.Length)
            return null;
        var record = New(type, value);
        scope.Note(record, value.Place);
        var i = 0;
        foreach (var part in parts.Items)
            Set(record, members[i++], part, scope);
        return WithCallback(record);
    }

    private static object New(Type type, ContentValue value)
    {
        try
        {
            // The true admits constructors that are not public. A value type comes back boxed, and
            // the callers pass that same box on through all steps.
            return Activator.CreateInstance(type, true)!;
        }
        catch (MissingMethodException)
        {
            throw new ContentError(value.Place, $"{ContentTypes.NameOf(type)} cannot be authored: it has no constructor without arguments");
        }
    }
}
