namespace Tavu.Currency;

/// <summary>Names a use of a colour or picture that every currency fills in its own way.</summary>
public abstract class ABaseVisualID : DataAsset;

public sealed class CurrencyColorID : ABaseVisualID;

public sealed class CurrencySpriteID : ABaseVisualID;

/// <summary>A use of a sprite inside texts.</summary>
public sealed class CurrencySpriteNameID : ABaseVisualID;
