namespace Tavu.Utils.FrameRateSetting;

/// <summary>The frames per second that the player has chosen; kept on this machine.</summary>
public static class FrameRateSetter
{
    public const string TargetFpsID = "TargetFPS";
    /// <summary>Stands for "never chosen".</summary>
    public const int DefaultSaveValue = int.MinValue;

    public static readonly Signal<int> OnTargetFpsChanged = new();

    public static int GetTargetFps() => Clock.TargetFrameRate;
    public static int GetDefaultSavedFPSValue() => Preferences.GetInt(TargetFpsID, DefaultSaveValue);

    public static void SetTargetFps(int value)
    {
        Clock.TargetFrameRate = value;
        Preferences.SetInt(TargetFpsID, value);
        Preferences.Save();
        OnTargetFpsChanged.Dispatch(Clock.TargetFrameRate);
    }

    /// <summary>Counts only as long as the player has not chosen, and is not kept.</summary>
    public static void SetDefaultFrameRate(int defaultValue)
    {
        if (GetDefaultSavedFPSValue() == DefaultSaveValue)
            Clock.TargetFrameRate = defaultValue;
    }

    [StartUp]
    private static void OnRuntimeMethodLoad()
    {
        if (GetDefaultSavedFPSValue() is var saved and > 0)
            Clock.TargetFrameRate = saved;
    }

    [ResetStatics]
    private static void ClearOnReload() => OnTargetFpsChanged.RemoveAllListeners();
}
