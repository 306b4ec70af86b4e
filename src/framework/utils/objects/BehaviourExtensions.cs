/*
 * Wraps an action in a short routine started on the given component. The timed and conditional
 * variants choose a wait object and hand it to StartAfter, while the frame variants count their
 * yields in InvokeInFrames. SortChildren stands apart and reorders a transform's children.
 */
namespace Tavu.Core.ExtensionMethods;

/// <summary>Actions that run later, as long as the component they were started on lives and its object is active.</summary>
public static class BehaviourExtensions
{
    public static Routine InvokeAfterTime(this Component me, Action action, float time) => me.StartAfter(Wait.Seconds(time), action);
    public static Routine InvokeAfterTimeRealtime(this Component me, Action action, float time) => me.StartAfter(Wait.RealSeconds(time), action);
    public static Routine InvokeOnEndOfFrame(this Component me, Action action) => me.StartAfter(Wait.EndOfFrame, action);
    public static Routine InvokeWhen(this Component me, Func<bool> predicate, Action action) => me.StartAfter(Wait.Until(predicate), action);
    public static Routine InvokeNextFrame(this Component me, Action action) => me.InvokeInFrames(action, 1);

    /// <summary>With 0 frames the action runs inside the call.</summary>
    public static Routine InvokeInFrames(this Component me, Action action, int frames)
    {
        // Checked outside the iterator, whose body would not run before its first step, so a null
        // action throws at the caller.
        ArgumentNullException.ThrowIfNull(action);
        return me.StartRoutine(Steps());

        IEnumerator Steps()
        {
            // Each yield waits one frame; a negative count acts like 0.
            for (var i = 0; i < frames; i++)
                yield return null;
            action();
        }
    }

    private static Routine StartAfter(this Component me, object wait, Action action)
    {
        ArgumentNullException.ThrowIfNull(action);
        return me.StartRoutine(Steps());

        IEnumerator Steps()
        {
            yield return wait;
            action();
        }
    }

    public static void SortChildren(this Transform transform, Comparison<Transform> comparison)
    {
        // Works on a copy, because setting SiblingIndex changes the order of the children being
        // read. Children that compare equal may swap places.
        var children = new List<Transform>(transform.Children);
        children.Sort(comparison);
        for (var i = 0; i < children.Count; i++)
            children[i].SiblingIndex = i;
    }
}
