using Engine.Animation;
using static Wendamar.Framework.Core.Helpers.MathHelper;

namespace Wendamar.Framework.Animation.TimeControler;

/// <summary>What an animation makes of its progress: steps, a way back, another range.</summary>
public sealed class TimeDimension
{
    public enum TimeEndValue { Start, End, Custom }

    /// <summary>Number of steps that the way is divided into.</summary>
    [Authored] public int TSplit = 1;
    /// <summary>The share of the time in which it rests between steps, 0 to 1.</summary>
    [Authored] public float TSplitPercentDelay;
    /// <summary>Over all steps.</summary>
    [Authored] public Curve TSplitEaseCurve = Curve.Linear(0, 0, 1, 1);
    /// <summary>Forward in the first half, back in the second.</summary>
    [Authored] public bool YoyoEmulation;
    /// <summary>The values at the start and at the end.</summary>
    [Authored] public Vector2 TRange = new(0, 1);
    /// <summary>Starts elsewhere in the range, which is then run through in a circle: the share of it that is skipped.</summary>
    [Authored] public float TShift;
    /// <summary>The value at the very end.</summary>
    [Authored] public TimeEndValue TEndValue = TimeEndValue.End;
    [Authored] public float TEndValueCustom;

    public float Apply(float t, Func<float, float> ease)
    {
        if (TSplit > 1)
            t = TSplitEaseCurve.Evaluate(t);
        if (EqualsInTolerance(t, 1, 0.00001f) && (TEndValue == TimeEndValue.Custom || TEndValue == TimeEndValue.Start && TShift == 0))
            return TEndValue == TimeEndValue.Custom ? TEndValueCustom : TRange.X;

        var isGoingBack = YoyoEmulation && t > 0.5f;
        var there = YoyoEmulation ? isGoingBack ? Modulo(2 * t, 1) : 2 * t : t;
        var eased = TSplit > 1 ? EaseStep(there, ease) : ease(there);
        return PlaceInRange(isGoingBack ? 1 - eased : eased);
    }

    /// <summary>Each step goes an equal part of the way and then rests.</summary>
    private float EaseStep(float t, Func<float, float> ease)
    {
        var length = 1f / TSplit;
        var step = (int)((t - 0.00001f) / length);
        return (step + ease(Math.Min(1, Modulo(t, length) / (length * (1 - TSplitPercentDelay))))) / TSplit;
    }

    private float PlaceInRange(float eased)
    {
        var (from, to) = (TRange.X, TRange.Y);
        if (TShift == 0)
            return from + (to - from) * eased;
        var size = MathF.Abs(to - from);
        var shifted = Math.Min(from, to) + Modulo(size * (TShift + eased), size);
        return from > to ? 1 - shifted : shifted;
    }
}
