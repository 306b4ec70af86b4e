using Engine.Animation;
using Engine.Ui;

namespace Tavu.ExtensionMethods;

/// <summary>Shows and hides parts of the interface together with their reactions to the pointer.</summary>
public static class CanvasGroupExtensions
{
    public static void SetVisible(this CanvasGroup group, bool visible)
    {
        Tweens.KillAll(group);
        group.SetReactions(visible);
        group.Alpha = visible ? 1 : 0;
    }

    /// <summary>Reacts at once, or no longer, and fades meanwhile.</summary>
    public static void SetVisible(this CanvasGroup group, bool visible, float alphaFadeDuration, Ease alphaFadeEase)
    {
        Tweens.KillAll(group);
        group.SetReactions(visible);
        group.Fade(visible, alphaFadeDuration, alphaFadeEase);
    }

    /// <summary>A fade for sequences: reactions change when its turn comes.</summary>
    public static Tween DOVisible(this CanvasGroup group, bool visible, float alphaFadeDuration, Ease alphaFadeEase) =>
        group.Fade(visible, alphaFadeDuration, alphaFadeEase).OnStart(() => group.SetReactions(visible));

    private static Tween Fade(this CanvasGroup group, bool visible, float duration, Ease ease) =>
        group.TweenAlpha(visible ? 1 : 0, duration).Eased(ease);

    private static void SetReactions(this CanvasGroup group, bool on)
    {
        group.Interactable = on;
        group.BlocksPointer = on;
    }
}
