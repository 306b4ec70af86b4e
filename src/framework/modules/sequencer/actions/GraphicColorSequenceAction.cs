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

    public override void Update(float parentDeltaTime)
    {
        var deltaTime = parentDeltaTime * LocalTimeScale;
        if (IsPaused || IsCompleted || ConsumeDelay(deltaTime))
            return;
        if (!IsPlaying)
            Play();
        _progress = duration > 0 ? Math.Min(1, _progress + deltaTime / duration) : 1;
        graphic.Color = Color.Lerp(_startColor, targetColor, _progress);
        if (_progress >= 1)
            SetAsComplete();
    }

    protected override void SetAsComplete()
    {
        graphic.Color = targetColor;
        if (disableOnComplete)
            graphic.IsEnabled = false;
        base.SetAsComplete();
    }
}
