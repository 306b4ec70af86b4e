/*
 * Wraps the engine's component lookups in three groups. Upward searches go through GetAbove and
 * differ in whether they include the starting object and inactive ones. GetTopComponentsInChildren
 * walks down recursively and shares one list between its calls. The GetOrAddComponent overloads
 * return a component already present or add one. Overloads on Component mainly forward to the
 * object that owns it.
 */
namespace Tavu.Core.ExtensionMethods;

/// <summary>Finds components up and down the tree, or adds them.</summary>
public static partial class SceneObjectExtensions
{
    /// <summary>The nearest one on the object or above it.</summary>
    public static T? GetComponentInParent<T>(this SceneObject go, bool includeInactive) where T : class => go.GetAbove<T>(inactive: includeInactive);
    public static T? GetComponentInParent<T>(this Component component, bool includeInactive) where T : class =>
        component.SceneObject.GetComponentInParent<T>(includeInactive);
    /// <summary>
    /// Starts above the component's own object, so a match beside the component is not returned.
    /// </summary>
    public static T? GetComponentInParentExclusive<T>(this Component component, bool includeInactive) where T : class =>
        component.GetAbove<T>(self: false, includeInactive);

    /// <summary>The nearest one on the object or above it, active or not.</summary>
    public static T? GetComponentInParents<T>(this SceneObject self) where T : class => self.GetAbove<T>(inactive: true);
    public static T? GetComponentInParents<T>(this Component self) where T : class => self.SceneObject.GetComponentInParents<T>();
    public static T? GetComponentInParentsExclusive<T>(this Component component) where T : class => component.GetAbove<T>(self: false, inactive: true);

    /// <summary>
    /// Passes no choice about inactive objects, so the default of GetAbove decides, whereas
    /// GetComponentInParents asks for them explicitly.
    /// </summary>
    public static bool TryGetComponentInParent<T>(this SceneObject go, [NotNullWhen(true)] out T? result) where T : class =>
        (result = go.GetAbove<T>()) != null;
    public static bool TryGetComponentInParent<T>(this Component self, [NotNullWhen(true)] out T? result) where T : class =>
        self.SceneObject.TryGetComponentInParent(out result);

    /// <summary>Looks into each branch only down to the first find.</summary>
    public static List<T> GetTopComponentsInChildren<T>(this SceneObject self, List<T>? destList = null) where T : class
    {
        // A list passed in is added to, not cleared, so finds from several roots can be gathered
        // in one.
        destList ??= [];
        // A find ends this branch: with a T on a child and another on its grandchild, only the
        // child's is listed. An object holding several T adds just one.
        if (self.Get<T>() is { } found)
        {
            destList.Add(found);
            return destList;
        }
        // The recursion fills the same list, so its return value can be ignored. Finds come parent
        // by parent, in child order.
        for (var i = 0; i < self.Transform.ChildCount; i++)
            self.Transform.Child(i).SceneObject.GetTopComponentsInChildren(destList);
        return destList;
    }

    public static List<T> GetTopComponentsInChildren<T>(this Component self, List<T>? destList = null) where T : class =>
        self.SceneObject.GetTopComponentsInChildren(destList);

    public static T GetOrAddComponent<T>(this SceneObject gameObj) where T : Component => gameObj.GetOrAdd<T>();
    public static T GetOrAddComponent<T>(this Component child) where T : Component => child.GetOrAdd<T>();
    public static Component GetOrAddComponent(this SceneObject gameObj, Type type) => gameObj.GetOrAdd(type);
    public static Component GetOrAddComponent(this Component child, Type type) => child.SceneObject.GetOrAdd(type);

    /// <summary>
    /// Tells the caller whether the component is new, for example to set it up only once.
    /// </summary>
    public static T GetOrAddComponent<T>(this SceneObject gameObj, out bool newlyAdded) where T : Component
    {
        var found = gameObj.Get<T>();
        newlyAdded = found == null;
        return found ?? gameObj.Add<T>();
    }

    public static T GetOrAddComponent<T>(this Component child, out bool newlyAdded) where T : Component =>
        child.SceneObject.GetOrAddComponent<T>(out newlyAdded);

    /// <summary>Any component of the base type will do; only without one the exact type is added.</summary>
    public static TBase GetOrAddComponent<TBase, T>(this SceneObject gameObj) where TBase : class where T : Component, TBase =>
        gameObj.Get<TBase>() ?? gameObj.Add<T>();
    /// <summary>
    /// Searches for TBase but adds T, so the result may be another implementation than T.
    /// </summary>
    public static TBase GetOrAddComponent<TBase, T>(this Component child) where TBase : class where T : Component, TBase =>
        child.SceneObject.GetOrAddComponent<TBase, T>();
}
