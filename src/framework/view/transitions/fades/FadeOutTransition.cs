using Engine.Animation;
using Engine.Rendering;
using Engine.Ui;
using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>The old screen vanishes behind a colour or picture, and the new one comes out of it.</summary>
public sealed class FadeOutTransition : AScreenTransition
{
    [Authored] public Sprite? OptionalSprite;
    [Authored] public Color Color = new(0, 0, 0);

    /// <summary>Seconds until the old screen is covered.</summary>
    [Authored] public float HideDuration = 0.5f;
    [Authored] public Ease HidingEase = Ease.OutQuad;

    /// <summary>Seconds until the new screen is seen.</summary>
    [Authored] public float ShowDuration = 0.3f;
    [Authored] public Ease ShowingEase = Ease.InQuad;

    private Image? _cover;

    public override bool DisposeOldScreenBeforeAnimation => true;

    public override IEnumerator OnOldScreenClosing(ScreenDetail? oldScreen)
    {
        var cover = _cover = ScreenTransitionUtils.GetOrCreateImage();
        cover.Sprite = OptionalSprite;
        cover.Color = Color.WithA(0);
        cover.IsEnabled = true;
        return Play(HideDuration, HidingEase, share => cover.Color = Color.WithA(share));
    }

    public override IEnumerator Animate(bool deactivateOnComplete) => Play(ShowDuration, ShowingEase, share => _cover!.Color = Color.WithA(1 - share));

    public override void Cleanup()
    {
        if (_cover.Exists())
            _cover.IsEnabled = false;
        _cover = null;
    }
}
