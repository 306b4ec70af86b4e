/*
 * Turns a member name from a clip into an AnimatedMember that reads and writes it as a Vector4, so
 * that plain number curves can drive vectors, colours, numbers and flags alike. Find splits off an
 * axis suffix and asks Open for the rest, which tries the built-in names, then "Component.Member",
 * then the members of a rectangle. The accessors stay in _members, because some of them carry
 * state that the axes of one member must share.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Ui;

namespace Engine.Animation;

/// <summary>An object that clips move, and its members as four numbers each.</summary>
internal sealed class AnimatedObject(SceneObject target)
{
    /// <summary>
    /// Holds null for names that led nowhere, so that those are not searched for again.
    /// </summary>
    private readonly Dictionary<string, Access?> _members = [];
    private readonly Transform _place = target.Transform;

    private sealed record Access(Func<Vector4> Get, Action<Vector4> Set);

    /// <summary>None if the object has no such member.</summary>
    public AnimatedMember? Find(string name)
    {
        // The place in the string modulo 4 is the axis: "Scale.Y" gives 1, and "Color.A" gives 7 %
        // 4 = 3. An unknown letter gives -1, which is AllAxes, so the name keeps its ending and is
        // looked up whole.
        var axis = name.Length > 2 && name[^2] == '.' ? "XYZWRGBA".IndexOf(name[^1]) % 4 : AnimatedMember.AllAxes;
        if (axis != AnimatedMember.AllAxes)
            name = name[..^2];
        if (!_members.TryGetValue(name, out var member))
            _members[name] = member = Open(name);
        // "Shift.X" and "Shift.Y" get members of their own but one Access. With two, each would
        // keep its own vector, and writing one axis would put the other back to zero.
        return member == null ? null : new(member.Get, member.Set, axis);
    }

    /// <summary>
    /// Shift, Turn and Grow take the resting placement here, at the first lookup, and later offsets
    /// count from that. Alpha prefers a CanvasGroup to a Graphic.
    /// </summary>
    private Access? Open(string name) => name switch
    {
        "Position" => Of(() => _place.LocalPosition, v => _place.LocalPosition = v),
        "Scale" => Of(() => _place.LocalScale, v => _place.LocalScale = v),
        "Rotation" => Kept(_place.LocalEulerAngles, v => _place.LocalRotation = Maths.Euler(v)),
        "Shift" => Kept(Vector3.Zero, Shifting(_place.LocalPosition)),
        "Turn" => Kept(Vector3.Zero, Turning(_place.LocalRotation)),
        "Grow" => Kept(Vector3.One, Growing(_place.LocalScale)),
        "Active" => Of(() => target.ActiveSelf, target.SetActive),
        "Alpha" => target.Get<CanvasGroup>() is { } group ? Of(() => group.Alpha, a => group.Alpha = a)
            : target.Get<Graphic>() is { } graphic ? Of(() => graphic.Alpha, a => graphic.Alpha = a) : null,
        "Color" => target.Get<Graphic>() is { } graphic ? Of(() => graphic.Color, c => graphic.Color = c) : null,
        _ => name.Contains('.') ? OpenComponent(name) : _place is RectTransform rect ? OpenRect(rect, name) : null,
    };

    private static Access? OpenRect(RectTransform rect, string name) => name switch
    {
        "Anchored" => Of(() => rect.AnchoredPosition, v => rect.AnchoredPosition = v),
        "Size" => Of(() => rect.SizeDelta, v => rect.SizeDelta = v),
        "Pivot" => Of(() => rect.Pivot, v => rect.Pivot = v),
        "AnchorMin" => Of(() => rect.AnchorMin, v => rect.AnchorMin = v),
        "AnchorMax" => Of(() => rect.AnchorMax, v => rect.AnchorMax = v),
        "OffsetMin" => Of(() => rect.OffsetMin, v => rect.OffsetMin = v),
        "OffsetMax" => Of(() => rect.OffsetMax, v => rect.OffsetMax = v),
        _ => null,
    };

    private Access? OpenComponent(string name)
    {
        var dot = name.IndexOf('.');
        var components = new List<Component>();
        target.GetAll(components);
        // Only the exact name of the component's own type matches, not that of a base class; the
        // first match wins.
        var component = components.Find(c => c.GetType().Name.AsSpan().SequenceEqual(name.AsSpan(0, dot)));
        var member = component == null ? null : AuthoredType.Of(component.GetType()).Find(name[(dot + 1)..]);
        if (member == null)
            return null;
        if (member.Type == typeof(float))
            return Bind<float>(Of);
        if (member.Type == typeof(bool))
            return Bind<bool>(Of);
        // A curve gives fractions, so the value is rounded before it reaches the member.
        if (member.Type == typeof(int))
            return Bind<int>(static (get, set) => Of(() => get(), v => set(Maths.Round(v))));
        if (member.Type == typeof(Color))
            return Bind<Color>(Of);
        if (member.Type == typeof(Vector2))
            return Bind<Vector2>(Of);
        return member.Type == typeof(Vector3) ? Bind<Vector3>(Of) : null;

        // T decides which overload of Of is meant. The component is not null here, since without
        // one there is no member and the method has returned.
        Access Bind<T>(Func<Func<T>, Action<T>, Access> wrap) => wrap(member.GetterOf<T>(component!), member.SetterOf<T>(component!));
    }

    private Action<Vector3> Shifting(Vector3 rest) => v => _place.LocalPosition = rest + v;
    /// <summary>
    /// With the rest on the left, the turn happens about the axes of the resting object, not those
    /// of its parent.
    /// </summary>
    private Action<Vector3> Turning(Quaternion rest) => v => _place.LocalRotation = rest * Maths.Euler(v);
    private Action<Vector3> Growing(Vector3 rest) => v => _place.LocalScale = rest * v;

    /// <summary>For what cannot be read back from the object: the value is what was written last.</summary>
    private static Access Kept(Vector3 value, Action<Vector3> set) => Of(() => value, v => set(value = v));

    private static Access Of(Func<Vector3> get, Action<Vector3> set) => new(() => new(get(), 0), v => set(v.AsVector3()));
    private static Access Of(Func<Vector2> get, Action<Vector2> set) => new(() => new(get(), 0, 0), v => set(v.AsVector2()));
    /// <summary>
    /// The number fills all four places when read, but only X is written back.
    /// </summary>
    private static Access Of(Func<float> get, Action<float> set) => new(() => new(get()), v => set(v.X));
    /// <summary>
    /// A curve from 0 to 1 switches the flag on just past its middle; exactly 0.5 is still off.
    /// </summary>
    private static Access Of(Func<bool> get, Action<bool> set) => new(() => new(get() ? 1 : 0), v => set(v.X > 0.5f));
    private static Access Of(Func<Color> get, Action<Color> set) =>
        new(() => get() is var c ? new(c.R, c.G, c.B, c.A) : default, v => set(new(v.X, v.Y, v.Z, v.W)));
}
