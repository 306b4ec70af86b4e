/*
 * Puts one value of the present skin on the object that carries the component: a sprite, a colour,
 * a localized term, a copied template or a transform. Four of the classes only hold an authored
 * reference and say in Apply how the value is used; the generic base looks the value up when the
 * object is created and calls Apply only if it finds one. The localized term skips that lookup and
 * asks its reference directly. Nothing here listens for a change of skin, so another look needs
 * another call of SwitchByVivaRudizuzSkin.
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
        // The two components are looked for separately: an object with both gets the sprite on
        // both, and one with neither stays as it is.
        if (Get<Image>() is { } image)
            image.Sprite = value;
        if (Get<SpriteRenderer>() is { } spriteRenderer)
            spriteRenderer.Sprite = value;
    }
}

public sealed class VivaRudizuzColorSwitcher : AVivaRudizuzSwitcher<VivaRudizuzSkin, Color>
{
    [Authored] private VivaRudizuzColorReference? reference;

    public override AVivaRudizuzSkinReference<VivaRudizuzSkin, Color>? Reference => reference;
    protected override string ReferenceKind => "ColorReference";

    protected override void Apply(Color value)
    {
        if (Get<Graphic>() is { } graphic)
            graphic.Color = value;
        if (Get<SpriteRenderer>() is { } spriteRenderer)
            spriteRenderer.Color = value;
    }
}

/// <summary>
/// Built on the non-generic base because the text comes from reference.TryGetCurrent, not from the
/// skin that is handed in.
/// </summary>
[Requires(typeof(LocalizedText))]
public sealed class VivaRudizuzLocalizeTermSwitcher : AVivaRudizuzSwitcher
{
    [Authored] private VivaRudizuzLocalizedStringReference? reference;

    public override void SwitchByVivaRudizuzSkin(VivaRudizuzSkin skin)
    {
        if (reference == null)
            Debug.LogError("No LocalizedStringReference selected!", this);
        else if (reference.TryGetCurrent(out var text))
            Require<LocalizedText>().Term = text.Term;
    }
}

/// <summary>Puts a copy of the skin's template in the place of all children.</summary>
public sealed class VivaRudizuzPrefabSwitcher : AVivaRudizuzSwitcher<VivaRudizuzSkin, SceneObject>
{
    [Authored] private VivaRudizuzPrefabReference? reference;

    public override AVivaRudizuzSkinReference<VivaRudizuzSkin, SceneObject>? Reference => reference;
    public bool HasMoreChildren => Transform.ChildCount > 1;
    protected override string ReferenceKind => "PrefabReference";

    protected override void Apply(SceneObject value)
    {
        // The old children go before the copy is made; in the other order the loop would meet the
        // new copy as well.
        foreach (var child in Transform.Children)
            Destroy(child.SceneObject);
        Copy(value, Transform).Transform.LocalPosition = Vector3.Zero;
    }
}

public sealed class VivaRudizuzTransformSwitcher : AVivaRudizuzSwitcher<VivaRudizuzSkin, TransformSnapshot>
{
    [Authored] private VivaRudizuzTransformReference? reference;

    public override AVivaRudizuzSkinReference<VivaRudizuzSkin, TransformSnapshot>? Reference => reference;
    protected override string ReferenceKind => "TransformReference";

    protected override void Apply(TransformSnapshot value) => value.ApplyTo(Transform);

    /// <summary>
    /// Replaces the wording that the base logs when the skin holds no value for the reference.
    /// </summary>
    protected override string MissingValueMessage(string skin, string reference) =>
        $"Skin '{skin}' has no record for TransformReference '{reference}'!";
}
