/*
 * Draws the matching cameras into a texture and, for a background, blurs the result with a
 * material. CreateBackground checks the material, captures between its two signals, shrinks the
 * picture, blurs it back and forth between two small textures and copies it back to full size.
 * CreateScreenshot only captures. Textures that these methods hand out are noted in
 * _activeRenderTextures until they are given back; a texture that the caller passes in stays the
 * caller's own.
 */
using Engine.Rendering;
using Tavu.Utils.Signals;

namespace Tavu.View.Window.Blur;

/// <summary>Takes pictures of the screen for the grounds of windows and for transitions. Whoever gets one gives it back.</summary>
public static class CachedRenderTextures
{
    /// <summary>How far each blur reaches.</summary>
    public enum BlurKernelSize { Small, Medium, Big }

    private const string GammaCorrectionKeyword = "GAMMA_CORRECTION";

    private static readonly int RadiusID = NameId.Of("_Radius");
    /// <summary>
    /// Only pictures handed out to callers; the 2 is a starting capacity, not a limit.
    /// </summary>
    private static readonly List<RenderTexture> _activeRenderTextures = new(2);

    /// <summary>Before and after the cameras draw for a blurred picture: for what must look different in it.</summary>
    public static SafeSignal SignalWillRenderBlurredBackground { get; } = new();
    public static SafeSignal SignalBlurredBackgroundRenderingFinished { get; } = new();

    public static RenderTexture? CreateBackground(Material? blurMaterial, int downsample, int iterations, BlurKernelSize kernelSize, float interpolation,
        bool gammaCorrection, LayerMask cameraLayerMask)
    {
        // Checked before a texture is taken, so a null result leaves nothing to give back.
        if (!IsGiven(blurMaterial))
            return null;
        var picture = GetRenderTexture(Device.ScreenWidth, Device.ScreenHeight, 24);
        CreateBackground(picture, blurMaterial, downsample, iterations, kernelSize, interpolation, gammaCorrection, cameraLayerMask);
        return picture;
    }

    /// <summary>The picture is made smaller by half as often as told, and blurred as often as told, each time a little wider.</summary>
    public static bool CreateBackground(RenderTexture renderTexture, Material? blurMaterial, int downsample, int iterations, BlurKernelSize kernelSize,
        float interpolation, bool gammaCorrection, LayerMask cameraLayerMask)
    {
        if (!IsGiven(blurMaterial))
            return false;
        SignalWillRenderBlurredBackground.Dispatch();
        Capture(renderTexture, cameraLayerMask);
        SignalBlurredBackgroundRenderingFinished.Dispatch();
        // The keyword is global: it applies to the copies below and keeps its value after the
        // call.
        Material.SetGlobalKeyword(GammaCorrectionKeyword, gammaCorrection);

        var (width, height) = ScreenSize(downsample);
        // These two never leave the method, so they bypass the list and are released directly at
        // the end.
        var small = RenderTexture.GetTemporary(width, height, format: renderTexture.Format);
        var other = RenderTexture.GetTemporary(width, height, format: renderTexture.Format);
        RenderTexture.Copy(renderTexture, small, blurMaterial);
        // Each kernel size has two passes in a row: Small uses 1 and 2, Medium 3 and 4, Big 5 and
        // 6. The order of the enum therefore has to match the order of passes in the material.
        var firstPass = 1 + 2 * (int)kernelSize;
        for (var i = 1; i <= iterations; i++)
        {
            // The radius grows with each round: an interpolation of 0.5 gives 0.5, 1 and 1.5 over
            // three iterations. With zero iterations the picture is only shrunk and enlarged
            // again.
            blurMaterial.SetFloat(RadiusID, interpolation * i);
            RenderTexture.Copy(small, other, blurMaterial, firstPass);
            // The second pass brings the result back into small, which the next round and the
            // final copy read.
            RenderTexture.Copy(other, small, blurMaterial, firstPass + 1);
        }
        RenderTexture.Copy(small, renderTexture);
        RenderTexture.ReleaseTemporary(small);
        RenderTexture.ReleaseTemporary(other);
        return true;
    }

    public static RenderTexture CreateScreenshot(int downsample, bool gammaCorrection, LayerMask cameraLayerMask)
    {
        // Unlike a background, a screenshot keeps its reduced size.
        var (width, height) = ScreenSize(downsample);
        var picture = GetRenderTexture(width, height, 24);
        CreateScreenshot(picture, gammaCorrection, cameraLayerMask);
        return picture;
    }

    /// <summary>
    /// Dispatches neither of the blur signals, so listeners do not change their look for a plain
    /// screenshot.
    /// </summary>
    public static bool CreateScreenshot(RenderTexture renderTexture, bool gammaCorrection, LayerMask cameraLayerMask)
    {
        Capture(renderTexture, cameraLayerMask);
        Material.SetGlobalKeyword(GammaCorrectionKeyword, gammaCorrection);
        return true;
    }

    public static void ReleaseBackground(RenderTexture renderTexture) => Release(renderTexture);
    public static void ReleaseScreenshot(RenderTexture renderTexture) => Release(renderTexture);

    private static bool IsGiven([NotNullWhen(true)] Material? blurMaterial)
    {
        if (!blurMaterial.Exists())
            Debug.LogError("[CachedRenderTextures].CreateBackground() blurMaterial is null!");
        return blurMaterial.Exists();
    }

    /// <summary>
    /// Each step of downsample halves both sides: 1920 by 1080 with 2 gives 480 by 270. The lower
    /// bound of 1 keeps a large shift from producing a side of zero.
    /// </summary>
    private static (int Width, int Height) ScreenSize(int downsample) =>
        (Math.Max(1, Device.ScreenWidth >> downsample), Math.Max(1, Device.ScreenHeight >> downsample));

    private static RenderTexture GetRenderTexture(int width, int height, int depthBuffer)
    {
        var texture = RenderTexture.GetTemporary(width, height, depthBuffer);
        _activeRenderTextures.Add(texture);
        return texture;
    }

    private static void Release(RenderTexture texture)
    {
        // Only a texture still in the list is released, so giving one back twice, or giving back
        // one that was not handed out here, does nothing.
        if (_activeRenderTextures.Remove(texture))
            RenderTexture.ReleaseTemporary(texture);
    }

    /// <summary>Draws all that the cameras on these layers see of them. Cameras that draw into pictures of their own are left alone.</summary>
    private static void Capture(RenderTexture target, LayerMask layers)
    {
        target.Clear(Color.Black);
        foreach (var camera in Camera.All.ToArray())
        {
            // The mask is used twice: a camera takes part only if its own object is on one of the
            // layers, and it then draws only those of its layers that are in the mask.
            if (!layers.Has(camera.SceneObject.Layer) || camera.Target.Exists())
                continue;
            var seen = camera.Layers;
            camera.Layers = seen & layers;
            camera.Target = target;
            camera.Render();
            // Null is the right value to restore, as cameras with a target of their own were
            // skipped above.
            camera.Target = null;
            camera.Layers = seen;
        }
    }

    [ResetStatics]
    private static void ResetStatics()
    {
        _activeRenderTextures.Clear();
        // The signals live as long as the class and cannot be replaced, so their listeners are
        // removed instead.
        SignalWillRenderBlurredBackground.RemoveAllListeners();
        SignalBlurredBackgroundRenderingFinished.RemoveAllListeners();
    }
}
