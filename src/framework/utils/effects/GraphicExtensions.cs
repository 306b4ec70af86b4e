using Engine.Rendering;
using Engine.Ui;

namespace Tavu.ExtensionMethods;

public static class GraphicExtensionMethods
{
    public static void SetAlpha(this Graphic graphic, float alpha) => graphic.Color = graphic.Color.WithA(alpha);
}

public static class ImageExtensionMethods
{
    /// <summary>An image without a sprite is switched off instead of showing a white box.</summary>
    public static void SetSprite(this Image image, Sprite? sprite)
    {
        image.IsEnabled = sprite.Exists();
        image.Sprite = sprite;
    }
}
