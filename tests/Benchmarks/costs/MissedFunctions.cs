using System.Collections.Concurrent;
using System.Diagnostics.Tracing;
using System.Reflection;
using System.Reflection.Emit;

namespace Larkmere.Benchmarks;

/// <summary>
/// Writes down which functions had to be compiled while a player waited, for `dotnet publish` to do it ahead: by itself it overlooks generic ones
/// that only virtual calls reach. `functions FILE COMMAND...` watches another command play, such as `waits SAVES`.
/// </summary>
internal sealed class MissedFunctions : EventListener
{
    private const EventKeywords Compiling = (EventKeywords)0x10;
    /// <summary>What was compiled ahead is compiled once more when it turns out to be used much. That counts as another kind.</summary>
    private const uint Kinds = 7 << 7, FirstCall = 3 << 7;
    private const BindingFlags Hidden = BindingFlags.Static | BindingFlags.Instance | BindingFlags.NonPublic;

    private static readonly FieldInfo _value = typeof(RuntimeMethodHandle).GetField("m_value", Hidden)!;
    // The public way finds no functions of generic types.
    private static readonly MethodInfo _find = typeof(object).GetType().GetMethod("GetMethodBase", Hidden, [_value.FieldType])!;

    private readonly ConcurrentDictionary<ulong, bool> _compiled = new();

    public static void Record(string file, Action play)
    {
        using var missed = new MissedFunctions();
        play();
        Save(file, [.. missed._compiled.Keys.Select(Find)]);
    }

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (eventSource.Name == "Microsoft-Windows-DotNETRuntime")
            EnableEvents(eventSource, EventLevel.Verbose, Compiling);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (eventData.EventName!.StartsWith("MethodLoadVerbose", StringComparison.Ordinal)
            && eventData.Payload is [ulong function, _, _, _, _, uint kind, ..] && (kind & Kinds) == FirstCall)
            _compiled.TryAdd(function, true);
    }

    private static MethodBase Find(ulong function) => (MethodBase)_find.Invoke(null, [_value.GetValue(RuntimeMethodHandle.FromIntPtr((nint)function))])!;

    /// <summary>In the form that the compiler reads: an assembly whose functions name the missed ones, each those that need the same assemblies.</summary>
    private static void Save(string file, MethodBase[] functions)
    {
        var assembly = new PersistedAssemblyBuilder(new AssemblyName("MissedFunctions"), typeof(object).Assembly);
        var module = assembly.DefineDynamicModule("MissedFunctions");
        var own = typeof(MissedFunctions).Assembly.GetName().Name!;
        var index = Define("AssemblyDictionary").GetILGenerator();
        foreach (var group in functions.GroupBy(Assemblies).Where(group => !group.Key.Contains(own, StringComparison.Ordinal)))
        {
            var list = Define(group.Key);
            var names = list.GetILGenerator();
            foreach (var function in group)
            {
                if (function is ConstructorInfo constructor)
                    names.Emit(OpCodes.Ldtoken, module.GetMethodMetadataToken(constructor));
                else
                    names.Emit(OpCodes.Ldtoken, (MethodInfo)function);
                names.Emit(OpCodes.Pop);
            }
            names.Emit(OpCodes.Ret);
            index.Emit(OpCodes.Ldstr, group.Key);
            index.Emit(OpCodes.Ldtoken, list);
            index.Emit(OpCodes.Pop);
        }
        index.Emit(OpCodes.Ret);
        module.CreateGlobalFunctions();
        assembly.Save(file);

        MethodBuilder Define(string name) => module.DefineGlobalMethod(name, MethodAttributes.Public | MethodAttributes.Static, typeof(void), []);
    }

    /// <summary>The one that defines the function comes first.</summary>
    private static string Assemblies(MethodBase function)
    {
        var types = function.IsGenericMethod ? [function.DeclaringType!, .. function.GetGenericArguments()] : new[] { function.DeclaringType! };
        return string.Join(';', types.SelectMany(Parts).Select(type => type.Assembly.GetName().Name).Distinct());
    }

    private static IEnumerable<Type> Parts(Type type) => type.HasElementType ? Parts(type.GetElementType()!) : [type, .. type.GetGenericArguments().SelectMany(Parts)];
}
