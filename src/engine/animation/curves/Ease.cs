namespace Engine.Animation;

/// <summary>How a movement spreads its way over its time. After Linear each family has three: In, Out, InOut.</summary>
public enum Ease
{
    Default, Linear,
    InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
    InQuart, OutQuart, InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo,
    InCirc, OutCirc, InOutCirc, InBack, OutBack, InOutBack, InElastic, OutElastic, InOutElastic,
    InBounce, OutBounce, InOutBounce, InFlash, OutFlash, InOutFlash,
}

/// <summary>An ease of one's own: the share of the way at a time between 0 and the duration.</summary>
public delegate float EaseFunction(float time, float duration, float overshoot, float period);
