using System;
using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine.Hosting;

/// <summary>
/// What the assemblies' own tables say of their classes. To ask reflection for each member of a thousand classes fills the
/// memory before the game begins.
/// </summary>
internal static class ProgramFacts
{
    private static readonly ConcurrentDictionary<Assembly, MetadataReader> _readers = new();

    public static MetadataReader Of(Assembly assembly) => _readers.GetOrAdd(assembly, static a => Read(a));

    /// <summary>The class as it is declared, also when the type fills in its parameters.</summary>
    public static (MetadataReader Facts, TypeDefinition Definition) Of(Type type)
    {
        var facts = Of(type.Assembly);
        return (facts, facts.GetTypeDefinition((TypeDefinitionHandle)MetadataTokens.Handle(type.MetadataToken)));
    }

    /// <param name="member">A field, property or method.</param>
    public static bool HasMark<T>(MemberInfo member) where T : Attribute
    {
        var facts = Of(member.Module.Assembly);
        return facts.HasMark<T>(facts.GetCustomAttributes(MetadataTokens.EntityHandle(member.MetadataToken)));
    }

    public static bool HasMark<T>(this MetadataReader facts, CustomAttributeHandleCollection marks) where T : Attribute
    {
        foreach (var mark in marks)
            if (facts.IsMark<T>(facts.GetCustomAttribute(mark)))
                return true;
        return false;
    }

    public static bool IsMark<T>(this MetadataReader facts, CustomAttribute mark) where T : Attribute =>
        facts.StringComparer.Equals(facts.NameOf(mark), typeof(T).Name);

    private static StringHandle NameOf(this MetadataReader facts, CustomAttribute mark) => mark.Constructor.Kind == HandleKind.MethodDefinition
        ? facts.GetTypeDefinition(facts.GetMethodDefinition((MethodDefinitionHandle)mark.Constructor).GetDeclaringType()).Name
        : facts.GetMemberReference((MemberReferenceHandle)mark.Constructor).Parent is { Kind: HandleKind.TypeReference } type
            ? facts.GetTypeReference((TypeReferenceHandle)type).Name
            : default;

    private static unsafe MetadataReader Read(Assembly assembly) => assembly.TryGetRawMetadata(out var start, out var length)
        ? new MetadataReader(start, length)
        : throw new NotSupportedException($"{assembly} was made at run time and has no tables");
}
