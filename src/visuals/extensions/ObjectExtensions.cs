/*
 * Copies an object graph by reflection. Clone returns simple values and engine objects as they are
 * and hands arrays, dictionaries and other objects to a method of their own, which calls Clone
 * again for the contents. One map of copies, compared by reference, serves the whole run, so an
 * object reached by two ways is copied once.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Wendamar.Framework.Core.Extensions;

public static class ObjectExtensions
{
    /// <summary>
    /// GetFields leaves out the private fields of base types, so CloneMembers climbs the BaseType
    /// chain, and DeclaredOnly keeps it from visiting inherited fields twice.
    /// </summary>
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Copies a record with all that it refers to. Objects of the engine are shared.</summary>
    public static T DeepClone<T>(this T original) where T : class => (T)Clone(original, new Dictionary<object, object>(ReferenceEqualityComparer.Instance))!;

    private static object? Clone(object? original, Dictionary<object, object> copies)
    {
        if (original is null or string or Type or Delegate or EngineObject || original.GetType().IsPrimitive || original.GetType().IsEnum)
            return original;
        if (copies.TryGetValue(original, out var known))
            return known;
        return original switch
        {
            Array array => CloneArray(array, copies),
            // Filled anew, since keys may be found by what they are.
            IDictionary dictionary => CloneDictionary(dictionary, copies),
            _ => CloneMembers(original, copies),
        };
    }

    private static Array CloneArray(Array original, Dictionary<object, object> copies)
    {
        var copy = (Array)original.Clone();
        // Entered before the items are cloned: an item that refers back to this array then finds
        // the copy, where it would otherwise recurse without end.
        copies.Add(original, copy);
        if (copy.Rank == 1)
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(Clone(original.GetValue(i), copies), i);
        return copy;
    }

    private static IDictionary CloneDictionary(IDictionary original, Dictionary<object, object> copies)
    {
        // The dictionary type needs a public parameterless constructor.
        var copy = (IDictionary)Activator.CreateInstance(original.GetType())!;
        copies.Add(original, copy);
        foreach (DictionaryEntry entry in original)
            copy.Add(Clone(entry.Key, copies)!, Clone(entry.Value, copies));
        return copy;
    }

    private static object CloneMembers(object original, Dictionary<object, object> copies)
    {
        // No constructor or initialiser runs, so the loop below must fill each instance field.
        var copy = RuntimeHelpers.GetUninitializedObject(original.GetType());
        copies.Add(original, copy);
        for (var type = original.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(Members))
                field.SetValue(copy, Clone(field.GetValue(original), copies));
        return copy;
    }
}
