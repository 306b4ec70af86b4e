using System;

namespace Engine.Animation;

/// <summary>The eases as functions. Each family has one formula, that of its In; Out and InOut mirror it.</summary>
public static class Eases
{
    internal const float UsualOvershoot = 1.70158f;

    /// <summary>The share of the way at a time, which may also lie outside the duration.</summary>
    /// <param name="overshoot">Back: how far it swings past the end; Elastic: how strongly; Flash: how often it goes there and back.</param>
    /// <param name="period">Elastic: the length of a swing as a share of the duration; 0 is the usual one.</param>
    public static float Evaluate(Ease ease, float time, float duration = 1, float overshoot = UsualOvershoot, float period = 0)
    {
        var x = duration > 0 ? time / duration : 1;
        if (ease == Ease.Default)
            ease = Ease.OutQuad;
        if (ease == Ease.Linear)
            return x;
        if (ease >= Ease.InFlash)
            return Flash(Evaluate(ease - Ease.InFlash + Ease.InQuad, x), overshoot);
        if (x is 0 or 1)
            return x;

        var family = (ease - Ease.InSine) / 3 * 3 + Ease.InSine;
        return (ease - family) switch
        {
            0 => In(family, x, overshoot, period > 0 ? period : 0.3f),
            1 => 1 - In(family, 1 - x, overshoot, period > 0 ? period : 0.3f),
            _ => InOut(family, x, overshoot * 1.525f, period > 0 ? period : 0.45f),
        };
    }

    private static float InOut(Ease family, float x, float overshoot, float period) =>
        x < 0.5f ? In(family, 2 * x, overshoot, period) / 2 : 1 - In(family, 2 - 2 * x, overshoot, period) / 2;

    private static float In(Ease family, float x, float overshoot, float period) => family switch
    {
        Ease.InSine => 1 - MathF.Cos(x * MathF.PI / 2),
        Ease.InQuad => x * x,
        Ease.InCubic => x * x * x,
        Ease.InQuart => x * x * x * x,
        Ease.InQuint => x * x * x * x * x,
        Ease.InExpo => x <= 0 ? 0 : MathF.Pow(2, 10 * (x - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(MathF.Max(0, 1 - x * x)),
        Ease.InBack => x * x * ((overshoot + 1) * x - overshoot),
        Ease.InElastic => InElastic(x, overshoot / UsualOvershoot, period),
        _ => 1 - OutBounce(1 - x),
    };

    private static float InElastic(float x, float strength, float period)
    {
        strength = MathF.Max(1, strength);
        var shift = period / MathF.Tau * MathF.Asin(1 / strength);
        return -strength * MathF.Pow(2, 10 * (x - 1)) * MathF.Sin((x - 1 - shift) * MathF.Tau / period);
    }

    /// <summary>Four parabolas, each a quarter as high as the one before.</summary>
    private static float OutBounce(float x)
    {
        const float Steepness = 7.5625f;
        const float Step = 1 / 2.75f;
        var (middle, floor) = x switch
        {
            < Step => (0, 0),
            < 2 * Step => (1.5f * Step, 0.75f),
            < 2.5f * Step => (2.25f * Step, 0.9375f),
            _ => (2.625f * Step, 0.984375f),
        };
        return Steepness * (x - middle) * (x - middle) + floor;
    }

    private static float Flash(float x, float times)
    {
        var way = x * MathF.Max(1, MathF.Round(times)) % 2;
        return way <= 1 ? way : 2 - way;
    }
}
