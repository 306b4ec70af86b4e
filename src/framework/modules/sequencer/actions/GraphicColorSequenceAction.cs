/*
 * Moves the graphic's colour a little closer to the target on each step, starting from the colour
 * found at Play, and sets the exact target on completion.
 */
using Engine.Ui;

namespace Tavu.Modules;

/// <summary>Fades an element of the interface to a colour.</summary>
public class GraphicColorSequenceAction(Graphic graphic, Color targetColor, float duration, bool disableOnComplete) : ASequenceAction
{
    private Color _startColor;
    private float _progress;

    public override void Play()
    {
        base.Play();
        _startColor = graphic.Color;
    }

    protected override void Step()
    {
        // With a duration of 2 and a DeltaTime of 0.5 this adds 0.25; a duration of zero or less
        // finishes in one step.
        _progress = duration > 0 ? Math.Min(1, _progress + DeltaTime / duration) : 1;
        graphic.Color = Color.Lerp(_startColor, targetColor, _progress);
        if (_progress >= 1)
            End();
    }

    protected override void SetAsComplete()
    {
        graphic.Color = targetColor;
        if (disableOnComplete)
            graphic.IsEnabled = false;
        base.SetAsComplete();
    }

    protected override void DisposeActionOnReset() => _progress = 0;
}
