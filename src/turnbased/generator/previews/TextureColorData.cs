using Engine.Rendering;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>A small picture of a map: one colour per cell, as pixels or as hexagons of five by four pixels.</summary>
public sealed class TextureColorData
{
    private static readonly Color32 Nothing = new(255, 0, 255);

    public TextureColorData(Size size, HexGridType hexGridType) : this(size, hexGridType, new Color32[size.Length]) { }

    /// <param name="colors">Row by row, the lowest first.</param>
    public TextureColorData(Size size, HexGridType hexGridType, Color32[] colors)
    {
        Size = size;
        HexGridType = hexGridType;
        Colors = colors;
    }

    public Size Size { get; }
    public HexGridType HexGridType { get; }
    public Color32[] Colors { get; }

    /// <summary>Shows between and around the hexagons.</summary>
    public Color32 BaseColor { get; set; } = new(90, 97, 105);

    /// <summary>Of the picture made of hexagons.</summary>
    public Size HexSize => GetHexMapSize(Size);

    public static Size GetHexMapSize(Size size) => new(4 * size.Width + 1, 4 * size.Height + 2);

    /// <summary>Heights of 0 to 1 as grey.</summary>
    public static TextureColorData OfHeights(HexValueMap<float> heights) => Of(heights, height =>
    {
        var grey = (byte)(MathHelper.Saturate(height) * 255);
        return new Color32(grey, grey, grey);
    });

    /// <summary>Each preset in its own colour; cells without one cannot be overlooked.</summary>
    public static TextureColorData OfPresets<T>(HexValueMap<T> presets) where T : AMapObjectPreset? => Of(presets, ColorOf);
    public static TextureColorData OfFirstObjects(ObjectMap objects) => Of(objects, cell => ColorOf(cell?.FirstOrDefault()));
    public static TextureColorData OfLastObjects(ObjectMap objects) => Of(objects, cell => ColorOf(cell?.LastOrDefault()));

    public static TextureColorData Of<T>(HexValueMap<T> map, Converter<T, Color32> toColor) =>
        new(map.Size, map.HexGridType, Array.ConvertAll(map.Values, toColor));

    public Color32 GetColorAt(int x, int y) => Colors[x + y * Size.Width];

    /// <summary>Does nothing beyond the map.</summary>
    public void SetColorAt(int x, int y, Color32 color)
    {
        if (Size.Contains(x, y))
            Colors[x + y * Size.Width] = color;
    }

    /// <param name="destTexture">Filled and given back, in the right size; a new one when there is none.</param>
    public Texture UploadToTexture(bool hexMap, bool hexMapShadow, Texture? destTexture)
    {
        var size = hexMap ? HexSize : Size;
        if (!destTexture.Exists())
            destTexture = new Texture(size.Width, size.Height) { Filter = TextureFilter.Point };
        else if (destTexture.Width != size.Width || destTexture.Height != size.Height)
            destTexture.Resize(size.Width, size.Height);
        destTexture.SetPixels(hexMap ? GetHexColors(hexMapShadow) : Colors);
        destTexture.Apply();
        return destTexture;
    }

    /// <param name="shadow">Darkens the lower edges.</param>
    public Color32[] GetHexColors(bool shadow)
    {
        var pixels = new Color32[HexSize.Length];
        Array.Fill(pixels, BaseColor);
        for (var y = 0; y < Size.Height; y++)
            for (var x = 0; x < Size.Width; x++)
                DrawHexagon(x, y, GetColorAt(x, y), pixels, shadow);
        return pixels;
    }

    private void DrawHexagon(int x, int y, Color32 color, Color32[] pixels, bool shadow)
    {
        var isLow = HexGridType == HexGridType.even_q == (x % 2 == 0);
        var corner = 4 * x + (4 * y + (isLow ? 0 : 2)) * HexSize.Width;
        var edge = shadow ? MultiplyBy(color, 0.9f) : color;
        DrawRow(0, 1, 3, shadow ? MultiplyBy(color, 0.8f) : color);
        DrawRow(1, 0, 4, edge);
        DrawRow(1, 1, 3, color);
        DrawRow(2, 0, 4, color);
        DrawRow(3, 1, 3, color);

        void DrawRow(int row, int first, int last, Color32 rowColor) =>
            Array.Fill(pixels, rowColor, corner + row * HexSize.Width + first, last - first + 1);
    }

    public static Color32 ColorOf(AMapObjectPreset? preset) => preset?.Color ?? Nothing;

    private static Color32 MultiplyBy(Color32 color, float factor) =>
        new((byte)(color.R * factor), (byte)(color.G * factor), (byte)(color.B * factor), (byte)(color.A * factor));
}
