namespace Tavu.View;

/// <summary>Colours the bar beside it by how full it is.</summary>
public class ProgressBarGradientColorController : Component
{
    [Authored] public Color EmptyColor = new(1, 0, 0);
    [Authored] public Color FullColor = new(0, 1, 0);
    /// <summary>On the way between the two, which would mix to a muddy one. Clear leaves it out.</summary>
    [Authored] public Color MiddleColor;

    /// <summary>Stays near the colour of the empty bar for longer.</summary>
    public virtual Color GetColor(float progress)
    {
        var share = Math.Clamp(progress * progress, 0, 1);
        return MiddleColor.A <= 0 ? Color.Lerp(EmptyColor, FullColor, share)
            : share < 0.5f ? Color.Lerp(EmptyColor, MiddleColor, share * 2)
            : Color.Lerp(MiddleColor, FullColor, share * 2 - 1);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var bar = Require<AProgressBarController>();
        bar.OnChangeEvent += Apply;
        Apply(bar);
    }

    private void Apply(AProgressBarController bar) => bar.FIllColor = GetColor(bar.DisplayedProgress / bar.Range.Max);
}
