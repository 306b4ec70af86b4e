using System;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Ui;

namespace Engine;

/// <summary>One field or property that is filled from content files.</summary>
internal sealed class AuthoredMember
{
    private readonly PropertyInfo? _property;
    /// <summary>Where the value lies, if no code of the property needs to run.</summary>
    private readonly FieldInfo? _field;

    public AuthoredMember(FieldInfo field)
    {
        _field = field;
        Name = field.Name;
        Type = field.FieldType;
        Order = PlaceOf(field);
        IsTerm = field.IsDefined(typeof(TermAttribute), false);
    }

    public AuthoredMember(PropertyInfo property)
    {
        _property = property;
        Name = property.Name;
        Type = property.PropertyType;
        var store = StoreOf(property);
        Order = PlaceOf(property);
        IsTerm = property.IsDefined(typeof(TermAttribute), false);
        if (HasNoCode(property.GetMethod) && HasNoCode(property.SetMethod))
            _field = store;
        if (_field == null && property.SetMethod == null)
            throw new InvalidOperationException($"{property.DeclaringType}.{property.Name} is marked as authored but cannot be set");
    }

    public string Name { get; }
    public Type Type { get; }

    /// <summary>Place among the members of the declaring class.</summary>
    public int Order { get; }

    /// <summary>Whether it holds the term of a translated text.</summary>
    public bool IsTerm { get; }

    public object? Get(object owner) => _field != null ? _field.GetValue(owner) : _property!.GetValue(owner);

    /// <summary>Runs the property's own code if it has any. A value type must be passed boxed.</summary>
    public void Set(object owner, object? value)
    {
        if (_field != null)
            _field.SetValue(owner, value);
        else
            _property!.SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }

    public bool IsOverriddenBy(PropertyInfo property) =>
        _property is { GetMethod.IsVirtual: true } && property.Name == Name && property.GetMethod!.GetBaseDefinition() == _property.GetMethod!.GetBaseDefinition();

    /// <summary>Orders fields and properties of one class as they are declared; properties without a field of their own come last.</summary>
    public static int PlaceOf(MemberInfo member) => (member is PropertyInfo property ? StoreOf(property) : member)?.MetadataToken ?? int.MaxValue;

    private static FieldInfo? StoreOf(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);

    private static bool HasNoCode(MethodInfo? accessor) =>
        accessor == null || !accessor.IsVirtual && accessor.IsDefined(typeof(CompilerGeneratedAttribute), false);
}
