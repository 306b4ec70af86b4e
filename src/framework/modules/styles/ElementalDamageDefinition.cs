using Engine.Rendering;
using Engine.Ui;

namespace Tavu.Modules;

/// <summary>A kind of damage with its look, such as fire or poison.</summary>
public sealed class ElementalDamageDefinition : SavedDefinition
{
    public enum SpriteSize { Small, Normal, Large, Outline }

    [Authored] public LocalizedString TitleTerm;
    [Authored] public Color TextColor = Color.White;
    [Authored] public Color IconColor = Color.White;

    /// <summary>The sprite that stands for the element inside texts.</summary>
    [Authored] public string TextSpriteName = "";
    [Authored] public Sprite? SmallSprite;
    [Authored] public Sprite? NormalSprite;
    [Authored] public Sprite? LargeSprite;
    [Authored] public Sprite? OutlineSprite;

    public Sprite? GetSprite(SpriteSize size) => size switch
    {
        SpriteSize.Small => SmallSprite,
        SpriteSize.Normal => NormalSprite,
        SpriteSize.Large => LargeSprite,
        SpriteSize.Outline => OutlineSprite,
        _ => throw new ArgumentOutOfRangeException(nameof(size), size, null),
    };
}

public sealed class ElementalDamageDefinitions : ADefinitionsTranslator<ElementalDamageDefinition>;
