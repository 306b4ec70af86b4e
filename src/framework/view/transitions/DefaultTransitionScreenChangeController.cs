/*
 * Runs a change of screens as one routine, waiting for each step of the transition before the
 * next. The old screen is covered or photographed first, then the new one is loaded, initialised
 * and given frames to settle. ScreenTransition has to be set before Run, and Clear cleans it up
 * and forgets it.
 */
using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>Changes screens with a transition.</summary>
public sealed class DefaultTransitionScreenChangeController(ScreenManager screenManager) : AScreenChangeController(screenManager)
{
    /// <summary>Frames for the new screen to settle before it is seen.</summary>
    public int LoadDelay = 2;

    public IScreenTransition? ScreenTransition { get; set; }

    public override IEnumerator Run(string nextScreenName, object[]? paramList)
    {
        // The local keeps the same transition for the whole run, even if Clear empties the
        // property meanwhile.
        var transition = ScreenTransition!;
        InitializeController(nextScreenName);
        NotifyActiveScreenOfClosing();
        yield return transition.OnOldScreenClosing(OldScreen);
        transition.EnableTransitionOverlay();
        yield return BringNewScreen();
        if (!CheckNewScreenValid())
            yield break;

        InitializeNewScreen(paramList);
        // This counts the field itself down to zero, so it must be set again before each change,
        // as TransitionManager does.
        for (; LoadDelay > 0; LoadDelay--)
            yield return null;
        DispatchScreenChangingSignal();
        yield return transition.OnNewScreenLoaded(NewScreen!);

        // A swipe needs both screens alive and animates before the unloading; a fade animates
        // after it, over the new screen alone.
        if (!transition.DisposeOldScreenBeforeAnimation)
            yield return transition.Animate(true);
        UnloadOldScreen();
        ActivateNewScreen();
        if (transition.DisposeOldScreenBeforeAnimation)
            yield return transition.Animate(true);
    }

    public override void Clear()
    {
        base.Clear();
        ScreenTransition?.Cleanup();
        ScreenTransition = null;
    }
}
