/*
 * Renders the main camera once into a temporary target, copies the pixels into a texture, and
 * returns a blurred sprite of it.
 */
using Engine.Rendering;

namespace Wendamar.Framework.Core.Helpers;

public static class ScreenshotHelper
{
    /// <summary>A blurred picture of what the main camera sees.</summary>
    /// <param name="widthSize">In pixels; the height follows the screen.</param>
    public static Sprite TakeScreenshot(int widthSize, int blurRadius, int blurIterations)
    {
        var camera = Camera.Main ?? throw new InvalidOperationException("There is no main camera.");
        // Multiplies first, because whole numbers drop the fraction: 100 on a screen of 1920 by
        // 1080 gives 56.
        var height = widthSize * Device.ScreenHeight / Device.ScreenWidth;
        var photo = new Texture(widthSize, height);
        var target = RenderTexture.GetTemporary(widthSize, height, 24);
        var before = camera.Target;
        try
        {
            camera.Target = target;
            camera.Render();
            photo.SetPixels(target.ReadPixels());
        }
        finally
        {
            // Also runs when rendering throws, and detaches the target from the camera before
            // releasing it.
            camera.Target = before;
            RenderTexture.ReleaseTemporary(target);
        }
        return Sprite.Create(LinearBlur.Blur(photo, blurRadius, blurIterations), new Rect(0, 0, widthSize, height), new Vector2(0.5f), 1);
    }
}
