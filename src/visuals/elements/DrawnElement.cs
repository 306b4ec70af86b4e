/*
 * Gives interface graphics and world sprites one face for colour, material and picture, so that
 * callers need not tell them apart. Colour and material test for a SpriteRenderer and otherwise
 * cast to Graphic, so a component of another type throws there. On picks the component to wrap,
 * and yields null when the object has none of the accepted kinds.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Wendamar.Framework.Visuals;

/// <summary>An element of the interface or a sprite in the world.</summary>
internal readonly record struct DrawnElement(Component Component)
{
    public Color Color
    {
        get => Component is SpriteRenderer sprite ? sprite.Color : ((Graphic)Component).Color;
        set
        {
            if (Component is SpriteRenderer sprite)
                sprite.Color = value;
            else
                ((Graphic)Component).Color = value;
        }
    }

    public Material? Material
    {
        get => Component is SpriteRenderer sprite ? sprite.SharedMaterial : ((Graphic)Component).Material;
        set
        {
            if (Component is SpriteRenderer sprite)
                sprite.SharedMaterial = value;
            else
                ((Graphic)Component).Material = value;
        }
    }

    /// <summary>
    /// A RawImage holds a texture and no sprite: it reads as null, and writing gives it the
    /// sprite's texture, or none for null. Other graphics ignore the write.
    /// </summary>
    public Sprite? Sprite
    {
        get => Component switch { Image image => image.Sprite, SpriteRenderer sprite => sprite.Sprite, _ => null };
        set
        {
            switch (Component)
            {
                case Image image:
                    image.Sprite = value;
                    break;
                case SpriteRenderer sprite:
                    sprite.Sprite = value;
                    break;
                case RawImage raw:
                    raw.Texture = value?.Texture;
                    break;
            }
        }
    }

    /// <summary>The one that effects on an object are laid on: a picture if it has one.</summary>
    public static DrawnElement? On(SceneObject target) =>
        (target.Get<Image>() ?? target.Get<SpriteRenderer>() ?? (Component?)target.Get<Graphic>()) is { } component ? new(component) : null;
}
