namespace Levels;

/// <summary>Counts the starts of the game on this machine, also those that ended while it loaded.</summary>
public static class SessionsCounterHandler
{
    private const string Key = "SessionsCounter";

    public static int SessionsCounter => Preferences.GetInt(Key);

    public static void IncrementSessionsCounter() => Preferences.SetInt(Key, SessionsCounter + 1);
}
