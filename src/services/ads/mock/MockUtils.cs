/*
 * Builds an image on a canvas of its own, above the rest of the game, for trying out what lies
 * over it. Both public methods let MakeImage set up camera, layer and canvas, and then only place
 * the image. They return the canvas object, the parent of the image, so destroying it removes
 * both.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Adverts.MockAds;

/// <summary>For trying out what covers the game.</summary>
public static class MockUtils
{
    /// <summary>Covers the whole screen and takes all clicks, until the object is destroyed.</summary>
    public static SceneObject ShowBlockingOverlay(Color backgroundColor)
    {
        var cover = MakeImage(backgroundColor);
        cover.SetAnchor(AnchorPresets.StretchAll);
        cover.ResetOffset();
        return cover.Parent!.SceneObject;
    }

    public static SceneObject ShowBlockingOverlay(Color backgroundColor, AnchorPresets anchor, PivotPresets pivot, Vector2 size)
    {
        var cover = MakeImage(backgroundColor);
        cover.SetAnchor(anchor);
        cover.SetPivot(pivot);
        cover.SizeDelta = size;
        return cover.Parent!.SceneObject;
    }

    private static RectTransform MakeImage(Color color)
    {
        // The camera with the greatest depth draws last, so the cover lies over the others. At
        // least one camera must exist.
        var camera = Camera.All.MaxBy(camera => camera.Depth)!;
        // The highest layer this camera draws: with 0 and 5 it is 5. Last throws if the camera
        // draws none.
        var layer = Enumerable.Range(0, 32).Last(camera.Layers.Has);
        var blocker = new SceneObject("ScreenBlocker", rect: true) { Layer = layer };
        var canvas = blocker.Add<Canvas>();
        (canvas.Camera, canvas.Order) = (camera, int.MaxValue);
        // A change of scene does not remove it, so the caller must destroy it.
        SceneManager.KeepAcrossScenes(blocker);
        var image = new SceneObject("Image", blocker.Transform) { Layer = layer }.Add<Image>();
        image.Color = color;
        return (RectTransform)image.Transform;
    }
}
