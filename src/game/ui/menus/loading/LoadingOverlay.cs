using Engine.Animation;
using Engine.Ui;

namespace UI.Menu;

/// <summary>Covers everything while a match is loaded.</summary>
public sealed class LoadingOverlay : Component
{
    private const float FadeOutDelay = 0.1f;

    /// <summary>Seconds.</summary>
    [Authored] private float fadeInDuration = 0.2f;
    [Authored] private float fadeOutDuration = 0.4f;
    [Authored] private CanvasGroup background = null!;

    private Tween? _fadeTweener;

    public bool IsFading => _fadeTweener is { IsPlaying: true };

    public void FadeIn()
    {
        // An older way out would uncover the screen in the middle of the next load.
        _fadeTweener?.Kill();
        background.SceneObject.SetActive(true);
        _fadeTweener = background.TweenAlpha(1, fadeInDuration);
    }

    public void FadeOut()
    {
        _fadeTweener?.Kill();
        _fadeTweener = background.TweenAlpha(0, fadeOutDuration).Delay(FadeOutDelay).OnComplete(() => background.SceneObject.SetActive(false));
    }
}
