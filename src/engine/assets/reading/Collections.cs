/*
 * Builds readings for collection types by reflection. For picks the way when the reading is made:
 * arrays are filled by index, dictionaries from the named entries of an object, other collections
 * through IList or a public Add. Each reading then makes a new collection and reads its items with
 * ValueReader. A mistake in one item goes to the scope and leaves that item out, while a value of
 * the wrong shape throws to the caller.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

/// <summary>Arrays, lists, sets and dictionaries, also the game's own ones. What cannot be read is reported and left out.</summary>
internal static class Collections
{
    public static Reading? For(Type type)
    {
        if (type.IsArray)
            return (value, scope) => ReadArray(value, type.GetElementType()!, scope);
        // GetInterfaces does not list the type itself, and an interface cannot be created, so the
        // common ones give way to List or Dictionary here. Others, such as ISet, stay interfaces
        // and end as null below.
        if (type.IsInterface && type.IsGenericType)
            type = ClassFor(type);
        if (type.IsInterface || type.IsAbstract)
            return null;
        // Asked before ICollection, which a dictionary also implements, for its pairs of key and
        // value.
        if (Implemented(type, typeof(IDictionary<,>)) is { } pairs)
            return ReadDictionary(type, pairs[0], pairs[1]);
        return Implemented(type, typeof(ICollection<>)) is { } items ? ReadCollection(type, items[0]) : null;
    }

    private static Type ClassFor(Type type)
    {
        var arguments = type.GetGenericArguments();
        var kind = type.GetGenericTypeDefinition();
        if (kind == typeof(IReadOnlyDictionary<,>) || kind == typeof(IDictionary<,>))
            return typeof(Dictionary<,>).MakeGenericType(arguments);
        if (kind == typeof(IReadOnlyList<>) || kind == typeof(IList<>) || kind == typeof(IReadOnlyCollection<>) || kind == typeof(ICollection<>) || kind == typeof(IEnumerable<>))
            return typeof(List<>).MakeGenericType(arguments);
        return type;
    }

    private static Type[]? Implemented(Type type, Type kind)
    {
        foreach (var able in type.GetInterfaces())
            if (able.IsGenericType && able.GetGenericTypeDefinition() == kind)
                return able.GetGenericArguments();
        return null;
    }

    private static Array ReadArray(ContentValue value, Type item, ContentScope scope)
    {
        // The length is known only after reading: of three items with one mistake, two are left,
        // and the array gets no gap.
        var items = ReadItems(value, item, scope);
        var array = Array.CreateInstance(item, items.Count);
        for (var i = 0; i < array.Length; i++)
            array.SetValue(items[i], i);
        return array;
    }

    private static Reading ReadCollection(Type type, Type item)
    {
        // Null stands for the plain IList way. HashSet, for one, is no IList and needs its own
        // Add, looked up once and kept by the reading.
        var add = type.IsAssignableTo(typeof(IList)) ? null : AddOf(type, item);
        return (value, scope) =>
        {
            var collection = Activator.CreateInstance(type)!;
            foreach (var one in ReadItems(value, item, scope))
                if (add == null)
                    ((IList)collection).Add(one);
                else
                    add.Invoke(collection, [one]);
            return collection;
        };
    }

    private static List<object?> ReadItems(ContentValue value, Type item, ContentScope scope)
    {
        // A loose text counts as a list, so "4" alone gives one item and a blank attribute an
        // empty collection.
        if (!value.IsList)
            throw value.Expected($"a list of {ContentTypes.NameOf(item)}");
        var items = new List<object?>();
        var read = ValueReader.For(item);
        foreach (var part in value.Split().Items)
        {
            try
            {
                items.Add(read(part, scope));
            }
            catch (ContentError error)
            {
                scope.Report(error);
            }
        }
        return items;
    }

    private static Reading ReadDictionary(Type type, Type key, Type item)
    {
        var add = type.IsAssignableTo(typeof(IDictionary)) ? null : AddOf(type, key, item);
        return (value, scope) =>
        {
            if (value.Kind != ContentKind.Object)
                throw value.Expected($"an object with {ContentTypes.OneOf(item)} for each {ContentTypes.NameOf(key)}");
            var dictionary = Activator.CreateInstance(type)!;
            foreach (var entry in value.Items)
            {
                // The entry's name becomes a loose text, so a key is read like an attribute and
                // need not be a string.
                var name = new ContentValue(entry.Place, ContentKind.Text, entry.Name) { IsLoose = true };
                try
                {
                    object? word = ValueReader.Read(name, key, scope), one = ValueReader.Read(entry, item, scope);
                    // Add and not the indexer, so that a repeated key throws ArgumentException and
                    // the first entry stays. DoNotWrapExceptions lets it out of Invoke as it is;
                    // inside a TargetInvocationException it would miss the catch below.
                    if (add == null)
                        ((IDictionary)dictionary).Add(word!, one);
                    else
                        add.Invoke(dictionary, BindingFlags.DoNotWrapExceptions, null, [word, one], null);
                }
                catch (ContentError error)
                {
                    scope.Report(error);
                }
                catch (ArgumentException)
                {
                    scope.Report(new ContentProblem(name.Place, $"'{name.Text}' stands twice in one object"));
                }
            }
            return dictionary;
        };
    }

    /// <summary>Adds items to a collection of any kind.</summary>
    public static Action<object?> AdderOf(object collection)
    {
        // Expects a list that can grow or another ICollection. An array is an IList too, but its
        // Add throws.
        if (collection is IList list)
            return item => list.Add(item);
        var add = AddOf(collection.GetType(), Implemented(collection.GetType(), typeof(ICollection<>))!);
        return item => add.Invoke(collection, [item]);
    }

    /// <summary>
    /// Fails while the reading is made, before any value is seen. LinkedList, for one, has its Add
    /// only behind the interface and ends here.
    /// </summary>
    private static MethodInfo AddOf(Type type, params Type[] arguments) =>
        type.GetMethod("Add", arguments) ?? throw new InvalidOperationException($"{type} cannot be authored: it has no public Add");
}
