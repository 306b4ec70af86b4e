using Tavu.View.Screen;

namespace Tavu.View;

/// <summary>A picture of the old screen is pushed out, so the screen itself needs nothing for it.</summary>
public sealed class ScreenshotSwipeTransition : ASwipeTransition
{
    [Authored] public ImageSwipeTransitionController ScreenshotController = new();

    public override IEnumerator OnOldScreenClosing(ScreenDetail? oldScreen)
    {
        Leaving = ScreenshotController;
        ScreenshotController.PrepareAnimation();
        yield break;
    }
}
