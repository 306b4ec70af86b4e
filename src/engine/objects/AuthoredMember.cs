using System;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using Engine.Hosting;
using Engine.Ui;

namespace Engine;

/// <summary>One field or property that is filled from content files.</summary>
internal sealed class AuthoredMember
{
    private readonly PropertyInfo? _property;
    /// <summary>Where the value lies, if no code of the property needs to run.</summary>
    private readonly FieldInfo? _field;
    private PropertyCode? _code;
    private Reading? _fromContent;
    private Delegate? _read;
    private Delegate? _write;
    private bool? _isPromised;

    public AuthoredMember(FieldInfo field)
    {
        _field = field;
        Name = field.Name;
        Type = field.FieldType;
        Order = PlaceOf(field);
        IsTerm = ProgramFacts.HasMark<TermAttribute>(field);
        IsEvent = Type.IsAssignableTo(typeof(IBoundEvent));
    }

    public AuthoredMember(PropertyInfo property)
    {
        _property = property;
        Name = property.Name;
        Type = property.PropertyType;
        var store = StoreOf(property);
        Order = PlaceOf(store);
        IsTerm = ProgramFacts.HasMark<TermAttribute>(property);
        IsEvent = Type.IsAssignableTo(typeof(IBoundEvent));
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

    /// <summary>
    /// Whether it is declared as never null: then content gives it a value, or the constructor does. With
    /// <c>[AllowNull]</c> it may be left out, since the code finds one itself.
    /// </summary>
    public bool IsPromised => _isPromised ??= !Type.IsValueType && Promises(_property ?? (MemberInfo)_field!);

    /// <summary>Filled after all others, so that nobody is called while an object is put together.</summary>
    public bool IsEvent { get; }

    /// <summary>Code cannot exchange the object that it holds, only fill it.</summary>
    public bool IsFixed => _property != null ? _property.SetMethod == null : _field!.IsInitOnly;

    /// <summary>Makes a value for the member out of what a content file says; found out at first use.</summary>
    public Reading FromContent => _fromContent ??= ValueReader.For(Type);

    private PropertyCode Code => _code ??= PropertyCode.Of(_property!);

    public object? Get(object owner) => _field != null ? _field.GetValue(owner) : Code.Get(owner);

    /// <summary>Runs the property's own code if it has any. A value type must be passed boxed.</summary>
    public void Set(object owner, object? value)
    {
        if (_field != null)
            _field.SetValue(owner, value);
        else
            Code.Set(owner, value);
    }

    /// <summary>For what is read in every frame: without boxing.</summary>
    public Func<T> GetterOf<T>(object owner)
    {
        if (_property?.GetMethod is { } get)
            return get.CreateDelegate<Func<T>>(owner);
        var read = (Func<object, T>)(_read ??= CompileReading<T>(_field!));
        return () => read(owner);
    }

    /// <summary>For what is written in every frame.</summary>
    public Action<T> SetterOf<T>(object owner)
    {
        if (_property?.SetMethod is { } set)
            return set.CreateDelegate<Action<T>>(owner);
        var write = (Action<object, T>)(_write ??= CompileWriting<T>(_field!));
        return value => write(owner, value);
    }

    public bool IsOverriddenBy(PropertyInfo property) =>
        _property is { GetMethod.IsVirtual: true } && property.Name == Name && property.GetMethod!.GetBaseDefinition() == _property.GetMethod!.GetBaseDefinition();

    /// <summary>Orders fields and properties of one class as they are declared; properties without a field of their own come last.</summary>
    public static int PlaceOf(MemberInfo? member) => (member is PropertyInfo property ? StoreOf(property) : member)?.MetadataToken ?? int.MaxValue;

    private static FieldInfo? StoreOf(PropertyInfo property) =>
        property.DeclaringType!.GetField($"<{property.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic);

    private static Func<object, T> CompileReading<T>(FieldInfo field)
    {
        var owner = Expression.Parameter(typeof(object));
        return Expression.Lambda<Func<object, T>>(Expression.Field(Expression.Convert(owner, field.DeclaringType!), field), owner).Compile();
    }

    private static Action<object, T> CompileWriting<T>(FieldInfo field)
    {
        var (owner, value) = (Expression.Parameter(typeof(object)), Expression.Parameter(typeof(T)));
        var member = Expression.Field(Expression.Convert(owner, field.DeclaringType!), field);
        return Expression.Lambda<Action<object, T>>(Expression.Assign(member, value), owner, value).Compile();
    }

    private static bool Promises(MemberInfo member)
    {
        var context = new NullabilityInfoContext();
        var declared = member is PropertyInfo property ? context.Create(property) : context.Create((FieldInfo)member);
        return declared is { ReadState: NullabilityState.NotNull, WriteState: not NullabilityState.Nullable };
    }

    private static bool HasNoCode(MethodInfo? accessor) =>
        accessor == null || !accessor.IsVirtual && ProgramFacts.HasMark<CompilerGeneratedAttribute>(accessor);
}
