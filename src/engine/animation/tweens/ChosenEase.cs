namespace Engine.Animation;

/// <summary>The ease of a tween: one of the list, a curve or a function of the caller's own.</summary>
internal readonly struct ChosenEase
{
    private readonly Ease _ease;
    private readonly float _overshoot;
    private readonly Curve? _curve;
    private readonly EaseFunction? _function;

    public ChosenEase(Ease ease, float overshoot) => (_ease, _overshoot) = (ease, overshoot);
    public ChosenEase(Curve curve) => _curve = curve;
    public ChosenEase(EaseFunction function) => _function = function;

    /// <summary>A curve is stretched over the whole time, whatever its length.</summary>
    public float At(float share) =>
        _curve != null ? _curve.Evaluate(share * _curve.Length)
        : _function != null ? _function(share, 1, Eases.UsualOvershoot, 0)
        : Eases.Evaluate(_ease, share, 1, _overshoot);
}
