using System;
using System.Collections.Generic;
using System.Globalization;
using System.Reflection;

namespace Engine.Animation;

/// <summary>Calls the methods that events of clips name, on every component of the animated object that has one.</summary>
internal static class ClipEvents
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Send(SceneObject target, in ClipEvent e)
    {
        using var components = TempList<Component>.GetList();
        target.GetAll(components);
        foreach (var component in components)
            if (Find(component.GetType(), e.Method) is { } method)
                Call(component, method, e.Constant);
    }

    private static MethodInfo? Find(Type type, string name)
    {
        foreach (var method in type.GetMethods(Any))
            if (method.Name == name && method.GetParameters().Length <= 1)
                return method;
        return null;
    }

    private static void Call(Component component, MethodInfo method, object? constant)
    {
        try
        {
            var parameters = method.GetParameters();
            method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, parameters.Length == 0 ? null : [As(parameters[0].ParameterType, constant)], null);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, component);
        }
    }

    private static object? As(Type type, object? constant) =>
        constant == null || type.IsInstanceOfType(constant) ? constant
        : type.IsEnum ? Enum.Parse(type, constant.ToString()!)
        : Convert.ChangeType(constant, type, CultureInfo.InvariantCulture);
}
