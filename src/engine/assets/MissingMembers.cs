using System;
using System.Collections.Generic;
using System.Linq;

namespace Engine;

/// <summary>
/// Finds members that are declared as never null and got no value. What a template leaves open may be filled where it
/// is included: then only the includes that do not are mistaken.
/// </summary>
internal static class MissingMembers
{
    public static IEnumerable<ContentProblem> FindIn(ContentLibrary library)
    {
        var parts = PartsIn(library);
        foreach (var twins in library.Written.Where(w => !IsWithin(parts, w.Target)).GroupBy(w => (w.Place, Type: w.Target.GetType())))
        {
            foreach (var member in PromisedBy(twins.Key.Type))
            {
                var empty = twins.Where(w => member.Get(w.Target) == null).ToList();
                var nobodyFillsIt = empty.Count == twins.Count() || empty.Exists(w => w.Include == null);
                foreach (var place in empty.Select(w => nobodyFillsIt ? w.Place : w.Include!.Value).Distinct())
                    yield return new ContentProblem(place, $"{ContentTypes.NameOf(twins.Key.Type)}.{member.Name} is missing: expected {Kind(member.Type)}");
            }
        }
    }

    /// <summary>The templates that only ever stand in others.</summary>
    private static HashSet<SceneObject> PartsIn(ContentLibrary library) =>
        [.. library.Templates.Values.Cast<TemplateEntry>().Where(t => t is { IsIncluded: true, IsCopied: false, Root: not null }).Select(t => t.Root!)];

    private static bool IsWithin(HashSet<SceneObject> trees, object written)
    {
        if (written is not Component component)
            return false;
        var top = component.Transform;
        while (top.Parent is { } parent)
            top = parent;
        return trees.Contains(top.SceneObject);
    }

    private static AuthoredMember[] PromisedBy(Type type) => Array.FindAll(AuthoredType.Of(type).Members.ToArray(), m => m.IsPromised);

    private static string Kind(Type type) => type == typeof(string) ? "a text" : ContentTypes.OneOf(type);
}
