namespace Tavu.View;

/// <summary>Colours the bar beside it by how full it is.</summary>
public class ProgressBarGradientColorController : Component
{
    [Authored] public Color EmptyColor = new(1, 0, 0);
    [Authored] public Color FullColor = new(0, 1, 0);

    /// <summary>Stays near the colour of the empty bar for longer.</summary>
    public virtual Color GetColor(float progress) => Color.Lerp(EmptyColor, FullColor, Math.Clamp(progress * progress, 0, 1));

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var bar = Require<AProgressBarController>();
        bar.OnChangeEvent += Apply;
        Apply(bar);
    }

    private void Apply(AProgressBarController bar) => bar.FIllColor = GetColor(bar.DisplayedProgress / bar.Range.Max);
}
