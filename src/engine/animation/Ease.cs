/*
 * Names the easing kinds and gives the shape of a function that works one out from time, duration,
 * overshoot and period.
 */
namespace Engine.Animation;

public enum Ease
{
    /// <summary>
    /// Default comes first, so a field left unset holds it.
    /// </summary>
    Default, Linear,
    InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce, InFlash, OutFlash, InOutFlash,
}

public delegate float EaseFunction(float time, float duration, float overshoot, float period);

public static class Eases
{
    public static float Evaluate(Ease ease, float time, float duration = 1, float overshoot = 1.70158f, float period = 0) => throw new System.NotImplementedException();
}
