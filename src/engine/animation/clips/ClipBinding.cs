/*
 * Resolves the paths and member names of clips to members below one root and remembers the
 * results. Bind makes a BoundClip from a clip's tracks and splits its colours into four number
 * curves, so that playing knows only one kind of curve. Clips that name the same path and member
 * share one AnimatedMember, and with it the resting value and the value written last.
 */
using System.Collections.Generic;

namespace Engine.Animation;

/// <summary>Connects clips with the objects they move. Each path and member is looked up once, when a clip first names it.</summary>
internal sealed class ClipBinding(SceneObject root)
{
    private readonly Dictionary<Clip, BoundClip> _clips = [];
    private readonly Dictionary<string, AnimatedObject?> _objects = [];
    /// <summary>
    /// A null entry means searched and not found; a child or component that comes later is
    /// therefore not noticed.
    /// </summary>
    private readonly Dictionary<(string Path, string Member), AnimatedMember?> _members = [];

    public SceneObject Root => root;

    /// <summary>All that any clip has moved so far.</summary>
    public List<AnimatedMember> Members { get; } = [];

    public BoundClip Bind(Clip clip)
    {
        if (_clips.TryGetValue(clip, out var bound))
            return bound;
        bound = new(clip, this);
        foreach (var (path, members) in clip.Tracks)
            foreach (var (name, curve) in members)
                bound.Add(Find(path, name), curve);
        // Colours come after the tracks and are written in that order, so where both move the same
        // channel the colour wins.
        foreach (var (path, members) in clip.Colors)
            foreach (var (name, gradient) in members)
                AddColor(bound, path, name, gradient);
        return _clips[clip] = bound;
    }

    /// <summary>Puts everything back to where it was before clips moved it.</summary>
    public void WriteRest()
    {
        foreach (var member in Members)
            member.Write(member.Rest);
    }

    private void AddColor(BoundClip bound, string path, string name, Gradient gradient)
    {
        bound.Add(Find(path, name + ".R"), Channel(gradient, static c => c.R));
        bound.Add(Find(path, name + ".G"), Channel(gradient, static c => c.G));
        bound.Add(Find(path, name + ".B"), Channel(gradient, static c => c.B));
        bound.Add(Find(path, name + ".A"), Channel(gradient, static c => c.A));
    }

    /// <summary>
    /// Equal slopes at both ends of a stretch make the curve a straight line, which matches a plain
    /// blend of the colours. A channel going from 0 to 1 in 0.5 seconds gets slope 2.
    /// </summary>
    private static Curve Channel(Gradient gradient, System.Func<Color, float> part)
    {
        var curve = new Curve();
        var keys = gradient.Keys;
        for (var i = 0; i < keys.Count; i++)
            curve.Keys.Add(new(keys[i].Time, part(keys[i].Color), Slope(i - 1), Slope(i)));
        return curve;

        // No neighbour or no time between the keys gives 0, which also avoids dividing by zero.
        float Slope(int from) => from < 0 || from + 1 >= keys.Count || keys[from + 1].Time <= keys[from].Time
            ? 0
            : (part(keys[from + 1].Color) - part(keys[from].Color)) / (keys[from + 1].Time - keys[from].Time);
    }

    private AnimatedMember? Find(string path, string name)
    {
        if (_members.TryGetValue((path, name), out var member))
            return member;
        // One AnimatedObject serves all members of a path, and a path without an object is
        // searched for just once.
        if (!_objects.TryGetValue(path, out var target))
            _objects[path] = target = FindObject(path) is { } found ? new(found) : null;
        member = target?.Find(name);
        if (member != null)
            Members.Add(member);
        return _members[(path, name)] = member;
    }

    /// <summary>Models differ: what one lacks is left out.</summary>
    private SceneObject? FindObject(string path)
    {
        var place = root.Transform;
        if (path == "")
            return root;
        foreach (var name in path.Split('/'))
        {
            // Only the first name may lie deeper: after one step place is no longer the root. For
            // "ArmLeft/Hand", ArmLeft is searched for throughout the tree, Hand only with
            // FindChild.
            var next = place.FindChild(name) ?? (place == root.Transform ? FindBelow(place, name) : null);
            if (next == null)
                return null;
            place = next;
        }
        return place.SceneObject;
    }

    private static Transform? FindBelow(Transform place, string name)
    {
        // Goes depth first: a match far down under the first child comes before a nearer one under
        // the second. The caller has already tried the children of place itself.
        for (var i = 0; i < place.ChildCount; i++)
            if ((place.Child(i).FindChild(name) ?? FindBelow(place.Child(i), name)) is { } found)
                return found;
        return null;
    }
}
