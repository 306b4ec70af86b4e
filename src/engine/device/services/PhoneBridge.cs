using System.Collections.Generic;

namespace Engine;

/// <summary>Keeps a list of the latest calls to phone services by class and method name; a desktop has none to answer.</summary>
public static class PhoneBridge
{
    private const int MostCalls = 1000;

    private static readonly List<string> s_calls = [];

    /// <summary>As in "Class.Method(argument, argument)", oldest first.</summary>
    public static IReadOnlyList<string> Calls => s_calls;

    public static void Call(string className, string method, params object?[] arguments)
    {
        if (s_calls.Count == MostCalls) s_calls.RemoveAt(0);
        s_calls.Add($"{className}.{method}({string.Join(", ", arguments)})");
    }

    [ResetStatics]
    private static void ResetStatics() => s_calls.Clear();
}
