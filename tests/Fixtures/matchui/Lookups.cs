/*
 * Collects the components of type T at or below a component's scene object into a new list, with
 * inactive objects included.
 */
namespace Larkmere.Tests.MatchUi;

public static class Lookups
{
    public static List<T> GetBelowAll<T>(this Component component) where T : class
    {
        List<T> found = [];
        component.SceneObject.GetAllBelow(found, inactive: true);
        return found;
    }
}
