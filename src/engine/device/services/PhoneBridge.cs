using System.Collections.Generic;

namespace Engine;

/// <summary>Keeps a list of the latest calls to phone services by class and method name; a desktop has none to answer.</summary>
public static class PhoneBridge
{
    private const int MostCalls = 1000;

    private static readonly List<string> _calls = [];

    /// <summary>As in "Class.Method(argument, argument)", oldest first.</summary>
    public static IReadOnlyList<string> Calls => _calls;

    public static void Call(string className, string method, params object?[] arguments)
    {
        if (_calls.Count == MostCalls)
            _calls.RemoveAt(0);
        _calls.Add($"{className}.{method}({string.Join(", ", arguments)})");
    }

    [ResetStatics]
    private static void ResetStatics() => _calls.Clear();
}
