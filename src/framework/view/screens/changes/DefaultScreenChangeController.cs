namespace Tavu.View.Screen;

/// <summary>One screen takes the place of the other at once.</summary>
public sealed class DefaultScreenChangeController(ScreenManager screenManager) : AScreenChangeController(screenManager)
{
    /// <summary>Frames between the loading of the new screen and its first picture.</summary>
    public int LoadDelay = 2;

    public override IEnumerator Run(string nextScreenName, object[]? paramList)
    {
        InitializeController(nextScreenName);
        NotifyActiveScreenOfClosing();
        var isReload = ScreenManager.CurrentScreenID == nextScreenName;
        yield return BringNewScreen();
        for (; LoadDelay > 0 && !isReload; LoadDelay--)
            yield return null;
        if (!CheckNewScreenValid())
            yield break;
        InitializeNewScreen(paramList);
        DispatchScreenChangingSignal();
        UnloadOldScreen();
        ActivateNewScreen();
    }
}
