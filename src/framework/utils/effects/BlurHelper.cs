using Engine.Rendering;

namespace Tavu.Utils.Helpers;

/// <summary>Blurs pictures on the processor: for those made once, not for each frame.</summary>
public static class BlurHelper
{
    /// <summary>A blurred copy. Several rounds come close to a soft lens.</summary>
    public static Texture Blur(Texture srcTex, int radius, int iterations, bool disposeSourceTexture)
    {
        var result = new Texture(srcTex.Width, srcTex.Height);
        var pixels = srcTex.GetPixels();
        for (var i = 0; i < iterations; i++)
            pixels = BlurLines(BlurLines(pixels, srcTex.Width, srcTex.Height, radius, true), srcTex.Width, srcTex.Height, radius, false);
        result.SetPixels(pixels);
        result.Apply();
        if (disposeSourceTexture)
            EngineObject.Destroy(srcTex);
        return result;
    }

    /// <summary>A copy that is blurred along its rows or columns only.</summary>
    public static Texture OneDimensialBlur(Texture srcTex, int radius, bool horizontal, bool disposeSourceTexture)
    {
        var result = new Texture(srcTex.Width, srcTex.Height);
        OneDimensialBlur(srcTex, result, radius, horizontal);
        if (disposeSourceTexture)
            EngineObject.Destroy(srcTex);
        return result;
    }

    public static void OneDimensialBlur(Texture srcTex, Texture destText, int radius, bool horizontal)
    {
        destText.SetPixels(BlurLines(srcTex.GetPixels(), srcTex.Width, srcTex.Height, radius, horizontal));
        destText.Apply();
    }

    /// <summary>Each pixel becomes the average of those up to the radius before and behind it; the edge counts on beyond the picture.</summary>
    private static Color32[] BlurLines(Color32[] source, int width, int height, int radius, bool horizontal)
    {
        var (lines, length) = horizontal ? (height, width) : (width, height);
        var result = new Color32[source.Length];
        for (var line = 0; line < lines; line++)
        {
            var (r, g, b) = (0, 0, 0);
            for (var i = -radius; i <= radius; i++)
                Count(i, 1);
            for (var i = 0; i < length; i++)
            {
                result[Index(i)] = new Color32(Average(r), Average(g), Average(b));
                Count(i - radius, -1);
                Count(i + radius + 1, 1);
            }

            void Count(int place, int sign)
            {
                var pixel = source[Index(Math.Clamp(place, 0, length - 1))];
                r += sign * pixel.R;
                g += sign * pixel.G;
                b += sign * pixel.B;
            }

            int Index(int place) => horizontal ? place + line * width : line + place * width;
        }
        return result;

        byte Average(int sum) => (byte)Maths.Round(sum / (2f * radius + 1));
    }
}
