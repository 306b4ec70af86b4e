/*
 * Builds the tweens that move, turn, scale, punch and shake a transform. Moves, turns and scalings
 * go through To, with getters that take the running punch offsets off and setters that put them
 * back, so the tween itself works on the place at rest. Punches and shakes are NudgeTweens, which
 * supply those offsets. A jump is a tween from 0 to 1 whose setter works out the place.
 */
using System;
using System.Numerics;

namespace Engine.Animation;

/// <summary>Shortest goes the short way round; FullTurns counts the angles out, also beyond a turn.</summary>
public enum RotateMode { Shortest, FullTurns }

/// <summary>Short forms for what is animated most: moving, turning and scaling.</summary>
public static partial class TweenExtensions
{
    public static Tween TweenPosition(this Transform t, Vector3 end, float seconds) => To(t, Position, SetPosition, end, seconds);
    /// <summary>
    /// Changes one axis of the place read at that moment, so tweens of other axes, or other code,
    /// can move the rest meanwhile.
    /// </summary>
    public static Tween TweenPositionX(this Transform t, float end, float seconds) =>
        To(t, static t => Position(t).X, static (t, x) => SetPosition(t, Position(t) with { X = x }), end, seconds);
    public static Tween TweenPositionY(this Transform t, float end, float seconds) =>
        To(t, static t => Position(t).Y, static (t, y) => SetPosition(t, Position(t) with { Y = y }), end, seconds);
    public static Tween TweenPositionZ(this Transform t, float end, float seconds) =>
        To(t, static t => Position(t).Z, static (t, z) => SetPosition(t, Position(t) with { Z = z }), end, seconds);

    /// <summary>
    /// The local forms need no conversion, as punch offsets are themselves local.
    /// </summary>
    public static Tween TweenLocalPosition(this Transform t, Vector3 end, float seconds) => To(t, LocalPosition, SetLocalPosition, end, seconds);
    public static Tween TweenLocalPositionX(this Transform t, float end, float seconds) =>
        To(t, static t => LocalPosition(t).X, static (t, x) => SetLocalPosition(t, LocalPosition(t) with { X = x }), end, seconds);
    public static Tween TweenLocalPositionY(this Transform t, float end, float seconds) =>
        To(t, static t => LocalPosition(t).Y, static (t, y) => SetLocalPosition(t, LocalPosition(t) with { Y = y }), end, seconds);
    public static Tween TweenLocalPositionZ(this Transform t, float end, float seconds) =>
        To(t, static t => LocalPosition(t).Z, static (t, z) => SetLocalPosition(t, LocalPosition(t) with { Z = z }), end, seconds);

    public static Tween TweenRotation(this Transform t, Quaternion end, float seconds) => To(t, Rotation, SetRotation, end, seconds);
    /// <summary>
    /// A quaternion cannot hold full turns: an end two turns past the start is the same rotation,
    /// and nothing would move. FullTurns therefore blends the angles themselves and makes a
    /// rotation of them at each write.
    /// </summary>
    public static Tween TweenRotation(this Transform t, Vector3 end, float seconds, RotateMode mode = RotateMode.Shortest) =>
        mode == RotateMode.Shortest
            ? t.TweenRotation(Maths.Euler(end), seconds)
            : To(t, static t => Maths.ToEuler(Rotation(t)), static (t, angles) => SetRotation(t, Maths.Euler(angles)), end, seconds);

    public static Tween TweenLocalRotation(this Transform t, Quaternion end, float seconds) => To(t, LocalRotation, SetLocalRotation, end, seconds);
    /// <summary>
    /// The start angles are worked out from the present rotation, which does not remember earlier
    /// full turns; only the end angles can ask for more than one.
    /// </summary>
    public static Tween TweenLocalRotation(this Transform t, Vector3 end, float seconds, RotateMode mode = RotateMode.Shortest) =>
        mode == RotateMode.Shortest
            ? t.TweenLocalRotation(Maths.Euler(end), seconds)
            : To(t, static t => Maths.ToEuler(LocalRotation(t)), static (t, angles) => SetLocalRotation(t, Maths.Euler(angles)), end, seconds);

    public static Tween TweenScale(this Transform t, float end, float seconds) => t.TweenScale(new Vector3(end), seconds);
    /// <summary>
    /// Offsets of scale are added, not multiplied: a punch of 0.2 takes a scale of 1 to 1.2 and a
    /// scale of 2 to 2.2.
    /// </summary>
    public static Tween TweenScale(this Transform t, Vector3 end, float seconds) =>
        To(t, static t => t.LocalScale - Nudges.ScaleOf(t), static (t, scale) => t.LocalScale = scale + Nudges.ScaleOf(t), end, seconds);

    /// <summary>Hops to the end in bows as high as the power. Without another ease it keeps its speed over the ground.</summary>
    public static Tween TweenJump(this Transform t, Vector3 end, float power, int count, float seconds)
    {
        // Captured by the setter and filled by OnStart, before the first value is shown, so a
        // delayed jump leaves from where the transform is by then.
        var start = Vector3.Zero;
        // The straight way and the height are added. At way 1 the bow is 0, so the jump lands on
        // the end itself.
        return To(t, static _ => 0f, (t, way) => SetPosition(t, Vector3.Lerp(start, end, way) + new Vector3(0, power * Bow(way, count), 0)), 1f, seconds)
            .Eased(Ease.Linear).OnStart(() => start = Position(t));
    }

    /// <summary>
    /// With a vibrato of 4 and an elasticity of 0.5, the turning points lie at 1, -1/3 and 1/3 of
    /// the punch: the strength fades by thirds, and the elasticity weakens the swing back. A
    /// vibrato below 2 counts as 2, one swing out and back.
    /// </summary>
    public static Tween TweenPunchPosition(this Transform t, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        new NudgeTween(t, NudgeKind.Position, Swings.Punch(punch, vibrato, elasticity), seconds);
    /// <summary>
    /// The punch holds angles. Those of several punches are added up before a rotation is made of
    /// them.
    /// </summary>
    public static Tween TweenPunchRotation(this Transform t, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        new NudgeTween(t, NudgeKind.Rotation, Swings.Punch(punch, vibrato, elasticity), seconds);
    public static Tween TweenPunchScale(this Transform t, Vector3 punch, float seconds, int vibrato = 10, float elasticity = 1) =>
        new NudgeTween(t, NudgeKind.Scale, Swings.Punch(punch, vibrato, elasticity), seconds);

    /// <summary>Shakes the place.</summary>
    /// <param name="vibrato">How often it turns round.</param>
    /// <param name="randomness">Degrees by which a swing may miss the line of the one before; 0 shakes along one line.</param>
    /// <param name="snapping">Only whole units.</param>
    public static Tween TweenShake(this Transform t, float seconds, Vector3 strength, int vibrato = 10, float randomness = 90, bool snapping = false, bool fadeOut = true) =>
        new NudgeTween(t, NudgeKind.Position, Swings.Shake(strength, vibrato, randomness, snapping, fadeOut, TweenModule.Current.Random), seconds);

    private static Nudges Nudges => TweenModule.Current.Nudges;

    private static Vector3 LocalPosition(Transform t) => t.LocalPosition - Nudges.PositionOf(t);
    private static void SetLocalPosition(Transform t, Vector3 position) => t.LocalPosition = position + Nudges.PositionOf(t);

    private static Vector3 Position(Transform t)
    {
        var nudge = Nudges.PositionOf(t);
        // The offset is local, so it is taken off the local position before the parent turns that
        // into a world position; under a turned or scaled parent, taking it off the world position
        // would miss. Without a parent, local and world are the same.
        return nudge == default ? t.Position : t.Parent?.ToWorld(t.LocalPosition - nudge) ?? t.LocalPosition - nudge;
    }

    private static void SetPosition(Transform t, Vector3 position)
    {
        // The world position comes first, since setting it replaces the local one and would wipe
        // out an offset added before.
        t.Position = position;
        var nudge = Nudges.PositionOf(t);
        if (nudge != default)
            t.LocalPosition += nudge;
    }

    /// <summary>
    /// The turn of a punch is the right-hand factor, so its inverse must stand on the right too:
    /// rest * turn * inverse turn leaves the rest. Quaternion products cannot be swapped.
    /// </summary>
    private static Quaternion LocalRotation(Transform t) => t.LocalRotation * Quaternion.Inverse(Nudges.RotationOf(t));
    private static void SetLocalRotation(Transform t, Quaternion rotation) => t.LocalRotation = rotation * Nudges.RotationOf(t);
    /// <summary>
    /// The turn is still the last factor in the world rotation, so no way through the parent is
    /// needed here, unlike for positions.
    /// </summary>
    private static Quaternion Rotation(Transform t) => t.Rotation * Quaternion.Inverse(Nudges.RotationOf(t));
    private static void SetRotation(Transform t, Quaternion rotation) => t.Rotation = rotation * Nudges.RotationOf(t);

    /// <summary>The height of hops of one height on the way from 0 to 1.</summary>
    private static float Bow(float way, int count)
    {
        // With two hops, a way of 0.25 gives 0.5, the top of the first hop, with height 1; a way
        // of 0.5 or 1 gives 0, the ground. Clamping keeps an ease that overshoots from starting
        // another hop, and a count below 1 makes one hop.
        var hop = Math.Clamp(way, 0, 1) * Math.Max(1, count) % 1;
        return 4 * hop * (1 - hop);
    }

    /// <summary>
    /// Creating the tween also registers it with the current module, so callers need not start it
    /// unless AutoPlay is off.
    /// </summary>
    private static ValueTween<TOwner, T> To<TOwner, T>(TOwner owner, Func<TOwner, T> get, Action<TOwner, T> set, T end, float seconds) =>
        new(owner, get, set, end, seconds);
}
