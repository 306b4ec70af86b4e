namespace Tavu.Timer;

/// <summary>A timer that designers set up.</summary>
public sealed class TimerPreset : DataAsset
{
    [Authored] public string TimerID = "";

    /// <summary>Seconds.</summary>
    [Authored] public float Duration;

    /// <summary>Passed on to whoever hears of the timer.</summary>
    [Authored] public string? Param;
}

public static class TimerPresetExtensions
{
    public static void SetTimerIDFromPreset(this BaseTimerController controller, TimerPreset preset) => controller.SetTimerID(preset.TimerID);

    /// <summary>False when the preset names no timer or the game has none.</summary>
    public static bool StartTimerFromPreset(this TimerPreset preset, float? duration = null, string? param = null)
    {
        if (string.IsNullOrEmpty(preset.TimerID) || !AGame.TryGetService<ITimerManager>(out var manager))
            return false;
        manager.CreateTimer(preset.TimerID, duration ?? preset.Duration, param ?? preset.Param);
        return true;
    }
}
