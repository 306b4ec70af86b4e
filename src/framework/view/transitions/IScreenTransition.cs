using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>
/// Covers or moves the screens while one takes the place of the other. Each routine is run to its end before the change
/// goes on.
/// </summary>
public interface IScreenTransition
{
    /// <summary>The old screen goes before the animation, because it is covered; otherwise both are seen in it.</summary>
    bool DisposeOldScreenBeforeAnimation { get; }

    IEnumerator OnOldScreenClosing(ScreenDetail? oldScreen);
    void EnableTransitionOverlay();
    IEnumerator OnNewScreenLoaded(ScreenDetail newScreen);
    IEnumerator Animate(bool deactivateOnComplete);

    /// <summary>After the change, however it ended: nothing of the transition may stay on the screen.</summary>
    void Cleanup();
}

/// <summary>Chooses the transition for a change.</summary>
public interface IScreenTransitionManager
{
    ITransitionPreset PrepareTransition(string? oldScreen, string newScreen);
}

/// <summary>Has a way of its own to change screens.</summary>
public interface IScreenChangeControllerProvider
{
    AScreenChangeController? GetCustomController(ScreenManager screenManager);
}
