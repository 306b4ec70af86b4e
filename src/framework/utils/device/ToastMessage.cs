using Engine.Animation;
using Engine.Ui;

namespace Tavu.Utils;

/// <summary>A line of text at the bottom of the screen that goes by itself.</summary>
public sealed class ToastMessage : Component
{
    [Authored] public Text Text = null!;
    [Authored] public CanvasGroup Group = null!;

    public void Show(string message, float seconds)
    {
        Text.Value = message;
        new TweenSequence()
            .Append(Group.TweenAlpha(1, 0.25f))
            .AppendInterval(seconds)
            .Append(Group.TweenAlpha(0, 0.15f))
            .RealTime()
            .OnComplete(() => Destroy(SceneObject));
    }
}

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
