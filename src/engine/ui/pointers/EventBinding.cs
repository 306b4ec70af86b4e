/*
 * Holds a target, a method name and perhaps a constant, and turns them into a reflected call when
 * a BoundEvent is invoked. Call picks the method by the type of the value given, keeps it, and
 * fits the arguments to its parameters. Choose, Named and TakesOne hold the matching rules and
 * need no binding.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;

namespace Engine.Ui;

/// <summary>A method of a component, or of the object itself, that a content file calls at an event.</summary>
internal sealed class EventBinding
{
    [Authored] private EngineObject? _target;
    [Authored] private string _method = "";
    [Authored] private object? _constant;
    /// <summary>
    /// Kept apart from the constant itself, so that null can be a constant too and still replace
    /// the event's argument.
    /// </summary>
    [Authored] private bool _hasConstant;
    private MethodInfo? _found;

    private EventBinding() { }

    public EventBinding(EngineObject target, MethodInfo method, object? constant, bool hasConstant)
    {
        _target = target;
        _method = method.Name;
        _constant = constant;
        _hasConstant = hasConstant;
    }

    public EngineObject? Target => _target;

    public void Call(object? argument)
    {
        if (_target == null)
            return;
        try
        {
            var given = _hasConstant ? _constant : argument;
            // Chosen at the first call and kept, so the type of the first value decides among
            // overloads for later calls as well.
            _found ??= Choose(_target.GetType(), _method, given?.GetType())!;
            // DoNotWrapExceptions lets the method's own exception reach the catch instead of a
            // TargetInvocationException. It is logged there, and the event's other bindings still
            // run.
            _found.Invoke(_target, BindingFlags.DoNotWrapExceptions, null, ArgumentsFor(_found, given), null);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, _target);
        }
    }

    /// <summary>The method that takes what is given, else one that needs nothing.</summary>
    public static MethodInfo? Choose(Type target, string name, Type? given) =>
        Named(target, name).Find(m => given != null && TakesOne(m) && m.GetParameters()[0].ParameterType.IsAssignableFrom(given))
        ?? Named(target, name).Find(m => m.GetParameters().All(p => p.IsOptional))
        ?? (given == null ? Named(target, name).Find(TakesOne) : null);

    /// <summary>All methods of the name; a property's stands for its setter.</summary>
    public static List<MethodInfo> Named(Type target, string name) =>
        [.. MethodsOf(target, name), .. MethodsOf(target, "set_" + name)];

    /// <summary>
    /// The cast holds because GetMember returns a MethodInfo array when asked for methods alone.
    /// </summary>
    private static MethodInfo[] MethodsOf(Type target, string name) =>
        (MethodInfo[])target.GetMember(name, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);

    /// <summary>
    /// Show(int a, int b = 2) takes one; Show() and Show(int a, int b) do not.
    /// </summary>
    public static bool TakesOne(MethodInfo method) => method.GetParameters() is [_, .. var others] && others.All(p => p.IsOptional);

    private static object?[] ArgumentsFor(MethodInfo method, object? given)
    {
        var parameters = method.GetParameters();
        // Optional parameters start with their defaults and others with null, which Invoke turns
        // into the default of a value type. A given value that does not fit the first parameter is
        // dropped.
        var arguments = Array.ConvertAll(parameters, p => p.IsOptional ? p.DefaultValue : null);
        if (given != null && parameters.Length > 0 && parameters[0].ParameterType.IsInstanceOfType(given))
            arguments[0] = given;
        return arguments;
    }
}
