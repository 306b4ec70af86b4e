using Tavu.View.Screen;

namespace Levels;

/// <summary>The loader of the game. Its picture stays until the first screen has taken its place.</summary>
public sealed class FirstScreenLoader : GameLoader
{
    protected override IEnumerator OpenFirstScreen()
    {
        while (AGame.Service<ScreenManager>().ActiveScreen == null)
            yield return null;
    }
}

/// <summary>Counts the starts of the game on this machine, also those that ended while it loaded.</summary>
public static class SessionsCounterHandler
{
    private const string Key = "SessionsCounter";

    public static int SessionsCounter => Preferences.GetInt(Key);

    public static void IncrementSessionsCounter() => Preferences.SetInt(Key, SessionsCounter + 1);
}
