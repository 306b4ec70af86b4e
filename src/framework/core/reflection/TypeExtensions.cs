/*
 * Turns a type into readable text, calling itself for the type arguments, so nested generics come
 * out in full.
 */
namespace Tavu.Core.Utils;

public static class TypeExtensions
{
    /// <summary>The type as a programmer writes it: List&lt;Int32&gt;.</summary>
    public static string GetFriendlyName(this Type type)
    {
        if (!type.IsGenericType)
            return type.Name;
        // The runtime name of a generic type ends in a mark and the argument count, as in List`1.
        var mark = type.Name.IndexOf('`');
        var name = mark > 0 ? type.Name[..mark] : type.Name;
        return $"{name}<{string.Join(',', type.GetGenericArguments().Select(GetFriendlyName))}>";
    }
}
