/*
 * Colours its object from the present skin once the generic base has found the value for the
 * authored reference.
 */
using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Modules;

public sealed class VivaRudizuzColorSwitcher : AVivaRudizuzSwitcher<VivaRudizuzSkin, Color>
{
    [Authored] private VivaRudizuzColorReference? reference;

    public override AVivaRudizuzSkinReference<VivaRudizuzSkin, Color>? Reference => reference;
    protected override string ReferenceKind => "ColorReference";

    protected override void Apply(Color value)
    {
        // Graphic and SpriteRenderer are tried one after the other, so neither excludes the other.
        if (Get<Graphic>() is { } graphic)
            graphic.Color = value;
        if (Get<SpriteRenderer>() is { } spriteRenderer)
            spriteRenderer.Color = value;
    }
}
