using Engine.Animation;
using Tavu.View.Screen;

namespace Tavu.View;

public abstract class AScreenTransition : DataAsset, IScreenTransition
{
    /// <summary>Goes on while the game's time stands still.</summary>
    [Authored] public bool UseUnscaledDeltaTime;

    public abstract bool DisposeOldScreenBeforeAnimation { get; }

    protected float DeltaTime => UseUnscaledDeltaTime ? Clock.UnscaledDelta : Clock.Delta;

    public abstract IEnumerator OnOldScreenClosing(ScreenDetail? oldScreen);
    public abstract IEnumerator Animate(bool deactivateOnComplete);
    public virtual void EnableTransitionOverlay() { }

    public virtual IEnumerator OnNewScreenLoaded(ScreenDetail newScreen)
    {
        yield break;
    }

    public virtual void Cleanup() { }

    /// <summary>Applies the eased share of the way in each frame. The last is always the whole way, however long the frames are.</summary>
    protected IEnumerator Play(float duration, Ease ease, Action<float> apply)
    {
        for (var progress = 0f; progress < 1;)
        {
            progress = duration > 0 ? Math.Min(1, progress + DeltaTime / duration) : 1;
            apply(Eases.Evaluate(ease, progress));
            yield return null;
        }
    }
}
