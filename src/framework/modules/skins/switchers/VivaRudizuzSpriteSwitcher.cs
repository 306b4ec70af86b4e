/*
 * Shows a sprite of the present skin on its object once the generic base has found it for the
 * authored reference.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Modules;

public sealed class VivaRudizuzSpriteSwitcher : AVivaRudizuzSwitcher<VivaRudizuzSkin, Sprite>
{
    [Authored] private VivaRudizuzSpriteReference? reference;

    public override AVivaRudizuzSkinReference<VivaRudizuzSkin, Sprite>? Reference => reference;
    protected override string ReferenceKind => "SpriteReference";

    protected override void Apply(Sprite value)
    {
        // An object may carry either component or both; each one present gets the sprite.
        if (Get<Image>() is { } image)
            image.Sprite = value;
        if (Get<SpriteRenderer>() is { } spriteRenderer)
            spriteRenderer.Sprite = value;
    }
}
