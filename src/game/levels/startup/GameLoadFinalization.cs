using Analytics;
using Tavu.Analytics;
using Tavu.Services;
using Tavu.Utils.FrameRateSetting;
using Tavu.View.Screen;

namespace Levels;

/// <summary>The last step of the start: counts it, sets up what needs all services, and sends the player to the first screen, or into the first match.</summary>
public sealed class GameLoadFinalization : Component, IHasLoadingCoroutine
{
    private const int FramesPerSecond = 60;
    private const string FirstMatchId = "Tutorial";

    [Authored] public string InitialScreen = "Menu";
    /// <summary>For players who have not been through the first match. Without it, it never comes by itself.</summary>
    [Authored] public ICondition? InitialMatchStartCondition;

    private static OrbitanneAnalyticsManager? Analytics => AGame.TryGetService(out IAnalytics? analytics) ? analytics as OrbitanneAnalyticsManager : null;

    public IEnumerator LoadingCoroutine()
    {
        if (Analytics is { } analytics)
            analytics.Initialize();
        else
            Debug.LogWarning("Missing Analytics manager", this);
        CountStart();
        var screens = VevIvaz.ScreenManager;
        if (!screens.Preloaded)
            yield return screens.LoadingCoroutine();
        // The loader fills its bar meanwhile: the first screen comes out of that picture.
        yield return null;
        if (AGame.TryGetService(out GameBackendMigrationManager? migration))
            migration.DisplayMigrationWindow();
        else
            OnLoadComplete(screens);
    }

    public float GetLoadingProgress() => VevIvaz.ScreenManager.GetLoadingProgress();

    private static void CountStart()
    {
        var data = SaveData.ApplicationData;
        if (data.AppOpenCount == 0)
            VevIvaz.Tell(new EventNewPlayer());
        data.AppOpenCount++;
        data.SetDirty(DirtyFlag.Immediate);
    }

    private void OnLoadComplete(ScreenManager screens)
    {
        if (!SaveData.ApplicationData.UserChangedFPS && FrameRateSetter.GetDefaultSavedFPSValue() != FramesPerSecond)
            FrameRateSetter.SetTargetFps(FramesPerSecond);
        VevIvaz.Tell(new OnGameLoadedEvent());
        if (InitialMatchStartCondition?.Evaluate() == true)
        {
            Analytics?.LogFinishedTutorialStep("Loading_Finished");
            AGame.Service<LevelManager>().StartPredefinedMap(AGame.Service<WorldManager>().TutorialLevel, FirstMatchId, isTutorial: true);
        }
        else
        {
            screens.ChangeScreen(InitialScreen, []);
        }
        SaveData.ApplicationData.TryRegisterPlayedVersion(AGame.Instance!.GameVersion.Version);
    }
}

/// <summary>Once for each start of the game, when all is loaded.</summary>
public readonly record struct OnGameLoadedEvent : IEvent;
