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
