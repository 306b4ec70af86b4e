using System;
using System.Reflection;

namespace Engine;

/// <summary>Runs the code of a property. Reflection would write and compile functions of its own for each that is called twice.</summary>
public abstract class PropertyCode
{
    /// <summary>Those of value types are few, and delegates cannot take a boxed one.</summary>
    public static PropertyCode Of(PropertyInfo property) => property.DeclaringType!.IsValueType
        ? new Reflected(property)
        : ((PropertyCode)Activator.CreateInstance(typeof(Typed<,>).MakeGenericType(property.DeclaringType, property.PropertyType))!).For(property);

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);

    protected virtual PropertyCode For(PropertyInfo property) => this;

    private sealed class Typed<TOwner, TValue> : PropertyCode where TOwner : class
    {
        private Func<TOwner, TValue>? _get;
        private Action<TOwner, TValue>? _set;

        public override object? Get(object owner) => _get!((TOwner)owner);
        public override void Set(object owner, object? value) => _set!((TOwner)owner, value == null ? default! : (TValue)value);

        protected override PropertyCode For(PropertyInfo property)
        {
            _get = property.GetMethod?.CreateDelegate<Func<TOwner, TValue>>();
            _set = property.SetMethod?.CreateDelegate<Action<TOwner, TValue>>();
            return this;
        }
    }

    private sealed class Reflected(PropertyInfo property) : PropertyCode
    {
        public override object? Get(object owner) => property.GetValue(owner);
        public override void Set(object owner, object? value) => property.SetValue(owner, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}
