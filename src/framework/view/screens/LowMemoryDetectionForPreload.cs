/*
 * Waits for the device's low memory event from start to destruction. When it comes, preloading of
 * windows and screens is switched off and unused assets are released, unless the player's stored
 * override is set.
 */
using Tavu.View.Screen;
using Tavu.View.Window;

namespace Tavu.View;

/// <summary>Stops keeping and preloading screens and windows on machines that run out of memory.</summary>
public sealed class LowMemoryDetectionForPreload : Component
{
    private const string OverrideKey = "Preload_UserOverride";

    /// <summary>The player wants quick screens whatever the machine says.</summary>
    public static bool PreloadUserOverride
    {
        get => Preferences.GetInt(OverrideKey) == 1;
        set
        {
            Preferences.SetInt(OverrideKey, value ? 1 : 0);
            Preferences.Save();
        }
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Device.LowMemory += OnLowMemory;
    }

    protected override void WhenDestroyed()
    {
        Device.LowMemory -= OnLowMemory;
        base.WhenDestroyed();
    }

    private static void OnLowMemory()
    {
        if (PreloadUserOverride)
        {
            Debug.LogWarning("Low memory detected! User had overriden the preload setting. -> No action");
            return;
        }
        Debug.LogWarning("Low memory detected! Setting preloads to false.");
        WindowManager.PreloadUserTurnedOn = false;
        // Saved in the preferences, so it stays off in later runs until it is set again.
        ScreenManager.PreloadUserTurnedOn = false;
        // Comes last, as switching screens off can dispose of kept ones, whose assets may then be
        // unused.
        Assets.ReleaseUnused();
    }
}
