/*
 * Picks the colour of the delta layer on creation and at each change event: a value of 0.3 with
 * 0.5 still shown counts as a loss, while equal numbers get the colour of a gain.
 */
namespace Tavu.View;

/// <summary>Gives gains and losses of the bar beside it their colours.</summary>
[Requires(typeof(DeltaProgressBarController))]
public sealed class DeltaProgressBarColorController : Component
{
    [Authored] public Color IncreasingColor = new(0, 1, 0);
    [Authored] public Color DecreasingColor = new(1, 0, 0);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        var bar = Require<DeltaProgressBarController>();
        bar.OnChangeEvent += Apply;
        Apply(bar);
    }

    private void Apply(AProgressBarController bar)
    {
        if (bar is DeltaProgressBarController delta)
            delta.DeltaFIllColor = delta.Progress < delta.DisplayedProgress ? DecreasingColor : IncreasingColor;
    }
}
