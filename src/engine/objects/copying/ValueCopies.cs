/*
 * Carries the values of authored members from an original to its copy, deciding by CopyKinds how
 * deep to go. FillMembers walks the members and CopyOf turns each value into its counterpart,
 * calling FillMembers again for plain objects nested inside. The dictionary of known pairs, seeded
 * by Copier through Add, keeps shared references shared and ends cycles. Objects with callbacks
 * are gathered in the list handed in, for Copier to call later.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine;

/// <summary>
/// Copies the values of authored members deeply: plain objects and collections are made anew, each once, however
/// often it is referred to. Assets and objects outside of what is copied are shared.
/// </summary>
internal sealed class ValueCopies(List<IAuthoredCallbacks> filled)
{
    /// <summary>
    /// Compared by identity: two records with equal contents are still two objects and get two
    /// copies.
    /// </summary>
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);

    public void Add(object original, object copy) => _copies.Add(original, copy);

    /// <summary>
    /// Throws if the original was not noted before.
    /// </summary>
    public object Of(object original) => _copies[original];

    public void Forget() => _copies.Clear();

    /// <summary>A member that cannot be set stays as the constructor left it.</summary>
    public void FillMembers(object original, object copy)
    {
        // Runs before any member is read, so what the original writes into its members here
        // reaches the copy.
        if (original is IAuthoredCallbacks source)
            Guard.Call(source.BeforeSave);
        foreach (var member in AuthoredType.Of(original.GetType()).Members)
        {
            // Guarded one by one: a member that fails is logged and the rest are still copied.
            try
            {
                Fill(member, original, copy);
            }
            catch (Exception error)
            {
                EngineLog.Exception(error, copy);
            }
        }
        // Added after its members, so an object copied within it stands earlier in the list and
        // hears AfterLoad first.
        if (copy is IAuthoredCallbacks target)
            filled.Add(target);
    }

    private void Fill(AuthoredMember member, object original, object copy)
    {
        var value = member.Get(original);
        // A fixed member holding a plain object keeps the instance that the copy's constructor
        // made, and only the contents are carried over.
        if (member.IsFixed && value != null && CopyKinds.Of(value.GetType()) == CopyKind.Members && member.Get(copy) is { } own)
            FillMembers(value, own);
        else
            member.Set(copy, CopyOf(value));
    }

    private object? CopyOf(object? value)
    {
        if (value == null)
            return null;
        var kind = CopyKinds.Of(value.GetType());
        if (kind == CopyKind.Shared)
            return value;
        // Comes before the choice by kind: an engine object with a twin yields the twin, and one
        // without falls through and is shared.
        if (_copies.TryGetValue(value, out var known))
            return known;
        return kind switch
        {
            CopyKind.Reference => value,
            CopyKind.Array => CopyArray((Array)value),
            CopyKind.Dictionary => CopyDictionary((IDictionary)value),
            CopyKind.Collection => CopyCollection((IEnumerable)value),
            _ => CopyMembers(value),
        };
    }

    private object CopyMembers(object value)
    {
        var copy = Activator.CreateInstance(value.GetType(), true)!;
        // Noted before filling, or a cycle would not end: if A refers to B and B to A, filling the
        // copy of B finds the copy of A here. A boxed struct has no identity that others could
        // refer to.
        if (!value.GetType().IsValueType)
            _copies.Add(value, copy);
        FillMembers(value, copy);
        return copy;
    }

    private Array CopyArray(Array array)
    {
        // The clone already has the right length and elements, so an array of numbers is finished
        // here; other elements are replaced one by one.
        var copy = (Array)array.Clone();
        _copies.Add(array, copy);
        if (CopyKinds.Of(array.GetType().GetElementType()!) != CopyKind.Shared)
            for (var i = 0; i < copy.Length; i++)
                copy.SetValue(CopyOf(array.GetValue(i)), i);
        return copy;
    }

    private IDictionary CopyDictionary(IDictionary dictionary)
    {
        var copy = (IDictionary)Activator.CreateInstance(dictionary.GetType(), true)!;
        _copies.Add(dictionary, copy);
        // Keys are copied like values, so a key that is an object of the copied tree becomes its
        // twin.
        foreach (DictionaryEntry entry in dictionary)
            copy.Add(CopyOf(entry.Key)!, CopyOf(entry.Value));
        return copy;
    }

    private object CopyCollection(IEnumerable collection)
    {
        var copy = Activator.CreateInstance(collection.GetType(), true)!;
        _copies.Add(collection, copy);
        // Items are added in the order of enumeration, so a list keeps its order.
        var add = Collections.AdderOf(copy);
        foreach (var item in collection)
            add(CopyOf(item));
        return copy;
    }
}
