/*
 * Restyles an image from presets on each write of the state. Sprite and colour go through separate
 * ApplyStyle calls, each behind its own flag, so either can change without the other.
 */
using Engine.Ui;
using Tavu.Presets;

namespace Tavu.StateControls.Toggle;

[Requires(typeof(Image))]
public class ToggleImageStyle : AToggleGraphic<Image>
{
    [Authored] public bool ChangeSprite;
    [Authored] public SpriteStylePreset? OnSprite;
    [Authored] public SpriteStylePreset? OffSprite;
    [Authored] public bool ChangeColor;
    [Authored] public ColorStylePreset? OnColor;
    [Authored] public ColorStylePreset? OffColor;

    protected override void ApplyLook(Image graphic)
    {
        if (ChangeSprite)
            graphic.ApplyStyle(State ? OnSprite : OffSprite);
        if (ChangeColor)
            graphic.ApplyStyle(State ? OnColor : OffColor);
    }
}
