/*
 * Swaps the sprite, the colour or both of an image when the state is written; the base class calls
 * ApplyLook only while the image is enabled for that side.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.StateControls.Toggle;

[Requires(typeof(Image))]
public class ToggleImage : AToggleGraphic<Image>
{
    [Authored] public bool ChangeSprite;
    [Authored] public Sprite? OnSprite;
    [Authored] public Sprite? OffSprite;
    [Authored] public bool ChangeColor;
    [Authored] public Color OnStateColor = Color.White;
    [Authored] public Color OffStateColor = new(0.5f, 0.5f, 0.5f);

    protected override void ApplyLook(Image graphic)
    {
        if (ChangeSprite)
            graphic.Sprite = State ? OnSprite : OffSprite;
        if (ChangeColor)
            graphic.Color = State ? OnStateColor : OffStateColor;
    }
}
