using System.Reflection;

namespace Tavu.Core.Utils;

/// <summary>Finds the game's own types, in this assembly and in those that build on it.</summary>
public static class ReflectionHelper
{
    private static readonly Assembly Own = typeof(ReflectionHelper).Assembly;

    public static IEnumerable<Type> GameTypes => AppDomain.CurrentDomain.GetAssemblies().Where(IsGameAssembly).SelectMany(TypesOf);

    /// <summary>Every concrete class that can stand for the type.</summary>
    public static List<Type> GetAssignableSubtypes(Type targetType, bool onlyExported = false) =>
        [.. GameTypes.Where(type => !type.IsAbstract && targetType.IsAssignableFrom(type) && (!onlyExported || type.IsVisible))];

    private static bool IsGameAssembly(Assembly assembly) =>
        assembly == Own || !assembly.IsDynamic && assembly.GetReferencedAssemblies().Any(name => name.Name == Own.GetName().Name);

    private static Type[] TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException)
        {
            return [];
        }
    }
}
