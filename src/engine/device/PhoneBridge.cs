using System.Collections.Generic;

namespace Engine;

/// <summary>Keeps a list of calls to phone services by class and method name; a desktop has none to answer.</summary>
public static class PhoneBridge
{
    public static IReadOnlyList<string> Calls => throw new System.NotImplementedException();
    public static void Call(string className, string method, params object?[] arguments) => throw new System.NotImplementedException();
}
