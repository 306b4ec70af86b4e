using Engine.Animation;

namespace Tavu.ExtensionMethods;

/// <summary>Punches that add up, and flights to a target that may move meanwhile.</summary>
public static class TweeningExtensions
{
    /// <summary>Strikes an object in a direction of the world; it swings back to where other movements put it.</summary>
    public static Tween DOBlendablePunchPosition(this Transform target, Vector3 punch, float duration, int vibrato, float elasticity) =>
        target.DOBlendablePunchLocalPosition(target.Parent?.VectorToLocal(punch) ?? punch, duration, vibrato, elasticity);

    public static Tween DOBlendablePunchLocalPosition(this Transform target, Vector3 punch, float duration, int vibrato, float elasticity) =>
        target.TweenPunchPosition(punch, duration, vibrato, elasticity);

    public static Tween DOBlendablePunchScale(this Transform target, Vector3 punch, float duration, int vibrato, float elasticity) =>
        target.TweenPunchScale(punch, duration, vibrato, elasticity);

    /// <summary>Arrives exactly, wherever the target has gone.</summary>
    public static Tween DOMove(this Transform t, Transform to, float duration) => t.DOMove(to, Vector3.Zero, duration);

    public static Tween DOMove(this Transform t, Transform to, Vector3 targetPosLocalOffset, float duration) =>
        Chase(t, duration, new Flight(t, to, targetPosLocalOffset, Vector3.Zero, 0, false));

    /// <summary>Flies in a bow to the side of the straight way.</summary>
    /// <param name="forwardVector">Stands upright on the plane of the bow.</param>
    /// <param name="amplitude">How far from the straight way the middle of the bow lies.</param>
    /// <param name="rotate">Turns the object to where it flies.</param>
    public static Tween DOMoveParabola(this Transform t, Transform to, Vector3 targetPosLocalOffset, Vector3 forwardVector, float amplitude, float duration, bool rotate) =>
        Chase(t, duration, new Flight(t, to, targetPosLocalOffset, forwardVector, amplitude, rotate));

    /// <summary>Up to 1 in the middle of the time, and back to 0.</summary>
    public static EaseFunction ParabolaEase() => static (time, duration, _, _) => 4 * time / duration * (1 - time / duration);

    private static Tween Chase(Transform t, float duration, Flight flight) => Tweens.To(() => flight.Progress, flight.MoveTo, 1f, duration).On(t);
}
