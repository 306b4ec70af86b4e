using Engine.Rendering;

namespace Wendamar.Framework.Core.Helpers;

/// <summary>Blurs pictures on the processor, for those that are made once.</summary>
public static class LinearBlur
{
    /// <param name="radius">In pixels.</param>
    /// <param name="iterations">The more, the softer. Without any, the picture itself comes back.</param>
    public static Texture Blur(Texture image, int radius, int iterations)
    {
        if (iterations < 1)
            return image;
        var (width, height) = (image.Width, image.Height);
        var pixels = image.GetPixels();
        var blurred = new Color32[pixels.Length];
        for (var i = 0; i < iterations; i++)
        {
            for (var y = 0; y < height; y++)
                BlurLine(pixels, blurred, y * width, 1, width, radius);
            for (var x = 0; x < width; x++)
                BlurLine(blurred, pixels, x, width, height, radius);
        }
        var result = new Texture(width, height);
        result.SetPixels(pixels);
        result.Apply();
        return result;
    }

    /// <summary>Each pixel becomes the mean of those around it; the sums move along with it.</summary>
    private static void BlurLine(Color32[] from, Color32[] to, int first, int step, int length, int radius)
    {
        var (red, green, blue) = (0, 0, 0);
        var window = 2 * radius + 1;
        for (var i = -radius; i <= radius; i++)
            Add(i, 1);
        for (var i = 0; i < length; i++)
        {
            to[first + i * step] = new Color32((byte)(red / window), (byte)(green / window), (byte)(blue / window));
            Add(i - radius, -1);
            Add(i + radius + 1, 1);
        }

        void Add(int index, int sign)
        {
            var pixel = from[first + Math.Clamp(index, 0, length - 1) * step];
            red += sign * pixel.R;
            green += sign * pixel.G;
            blue += sign * pixel.B;
        }
    }
}
