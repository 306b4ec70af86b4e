/*
 * Swipes a ScreenPhoto by shifting its anchors, in shares of the parent's size. PrepareAnimation
 * has to come before Animate, which uses the photo unchecked, and CleanUpAfterAnimation disposes
 * of it so that the next swipe takes a new one.
 */
using Engine.Ui;

namespace Tavu.View;

/// <summary>Moves a picture of the screen.</summary>
public sealed class ImageSwipeTransitionController : ISwipeTransitionController
{
    [Authored] public Color Color = Color.White;

    /// <summary>How often the picture's size is halved.</summary>
    [Authored] public int DownSample;

    /// <summary>Cameras on these layers are left out.</summary>
    [Authored] public LayerMask ScreenshotIgnoresLayers;

    private ScreenPhoto? _photo;

    public SwipeDirection Direction { get; set; }
    public SwipeMode Mode { get; set; }

    /// <summary>
    /// Only the first call takes the picture; later ones keep it, even if the screen has changed
    /// since.
    /// </summary>
    public void PrepareAnimation() => _photo ??= new ScreenPhoto(DownSample, ScreenshotIgnoresLayers, Color);

    public void Animate(float progress)
    {
        // Leaving runs from 0 to 1 and arriving from -1 to 0, negated for left and down. Leaving
        // to the left at 0.25 gives -0.25, so the anchors span -0.25 to 0.75.
        var way = Mode == SwipeMode.Leaving ? progress : progress - 1;
        if (Direction.IsBackwards())
            way = -way;
        var place = Direction.IsHorizontal() ? new Vector2(way, 0) : new Vector2(0, way);
        var picture = (RectTransform)_photo!.Image.Transform;
        picture.AnchorMin = place;
        picture.AnchorMax = Vector2.One + place;
    }

    public void CleanUpAfterAnimation()
    {
        _photo?.Dispose();
        _photo = null;
    }
}
