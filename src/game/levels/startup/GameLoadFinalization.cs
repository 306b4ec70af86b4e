using Tavu.Modules;
using Tavu.Utils.FrameRateSetting;
using Tavu.View.Screen;

namespace Levels;

using Tavu.Core.Events;

/// <summary>The last step of the start: sets up what needs all services, and sends the player to the first screen.</summary>
public sealed class GameLoadFinalization : Component, IHasLoadingCoroutine
{
    private const int FramesPerSecond = 60;

    [Authored] public string InitialScreen = "Menu";

    public IEnumerator LoadingCoroutine()
    {
        var screens = AGame.Service<ScreenManager>();
        if (!screens.Preloaded)
            yield return screens.LoadingCoroutine();
        // The loader fills its bar meanwhile: the first screen comes out of that picture.
        yield return null;
        OnLoadComplete(screens);
    }

    public float GetLoadingProgress() => AGame.Service<ScreenManager>().GetLoadingProgress();

    private void OnLoadComplete(ScreenManager screens)
    {
        FrameRateSetter.SetDefaultFrameRate(FramesPerSecond);
        VevIvaz.EventAggregator.Trigger(new OnGameLoadedEvent());
        screens.ChangeScreen(InitialScreen, []);
    }
}

/// <summary>Once for each start of the game, when all is loaded.</summary>
public readonly record struct OnGameLoadedEvent : IEvent;
