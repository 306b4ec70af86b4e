using Engine.Animation;
using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>A picture of the old screen fades away over the new one.</summary>
public sealed class ScreenshotFadeOut : AScreenTransition
{
    [Authored] public Color Color = Color.White;

    /// <summary>How often the picture's size is halved.</summary>
    [Authored] public int DownSample;

    /// <summary>Cameras on these layers are left out.</summary>
    [Authored] public LayerMask ScreenshotIgnoresLayers;

    [Authored] public float ShowDuration = 0.3f;
    [Authored] public Ease ShowingEase = Ease.InQuad;

    private ScreenPhoto? _photo;

    public override bool DisposeOldScreenBeforeAnimation => true;

    public override IEnumerator OnOldScreenClosing(ScreenDetail? oldScreen)
    {
        _photo = new ScreenPhoto(DownSample, ScreenshotIgnoresLayers, Color);
        yield break;
    }

    public override IEnumerator Animate(bool deactivateOnComplete) => Play(ShowDuration, ShowingEase, share => _photo!.Image.Color = Color.WithA(1 - share));

    public override void Cleanup()
    {
        _photo?.Dispose();
        _photo = null;
    }
}
