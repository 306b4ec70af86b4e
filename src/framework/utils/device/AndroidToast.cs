namespace Tavu.Utils;

/// <summary>Short messages over everything else. A phone shows its own, the desktop the game's.</summary>
public static class AndroidToast
{
    private const float ShortSeconds = 2;
    private const float LongSeconds = 3.5f;

    public static bool ShowMessage(string message, bool longDuration = false)
    {
        if (Assets.Load<ToastMessage>("ToastMessage") is { } template)
            EngineObject.Copy(template).Show(message, longDuration ? LongSeconds : ShortSeconds);
        return true;
    }
}
