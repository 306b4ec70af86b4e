namespace Tavu.Currency;

/// <summary>Names a use of a colour or picture that every currency fills in its own way.</summary>
public abstract class ABaseVisualID : DataAsset;

public sealed class CurrencyColorID : ABaseVisualID;

public sealed class CurrencySpriteID : ABaseVisualID;

/// <summary>A use of a sprite inside texts.</summary>
public sealed class CurrencySpriteNameID : ABaseVisualID;

/// <summary>The usual ones, at one place for whoever looks for them. Displays name theirs directly.</summary>
public sealed class CurrencyVisualIds : DataAsset
{
    [Authored] public CurrencySpriteID FlyInSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID SmallSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID NormalSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID LargeSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID HugeSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID OutlineSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID RewardSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID RewardBackgroundSprite { get; private set; } = null!;
    [Authored] public CurrencySpriteID AddIconSprite { get; private set; } = null!;
    [Authored] public CurrencyColorID TextColor { get; private set; } = null!;
    [Authored] public CurrencyColorID IconColor { get; private set; } = null!;
    [Authored] public CurrencyColorID BackgroundColor { get; private set; } = null!;
}
