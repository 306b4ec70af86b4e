using System;

namespace Engine;

/// <summary>The member is filled from content files and kept by copies.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;

/// <summary>Content files may write the object as the list of its members in order, as they may with value records.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class AuthoredAsListAttribute : Attribute;

/// <summary>Adding the component adds the named one first when it is missing.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type type) : Attribute
{
    public Type Type { get; } = type;
}

/// <summary>Pause and quit hooks of this component run after those of all others.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class HooksLastAttribute : Attribute;

/// <summary>A static function that runs first at every start of a host and puts static fields back.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ResetStaticsAttribute : Attribute;

/// <summary>A static function that runs before the first scene loads.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class StartUpAttribute : Attribute;
