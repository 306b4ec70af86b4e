using Engine.Rendering;

namespace Tavu.Currency;

/// <summary>One currency of the game: its id in save files, its looks, and the maker of its pockets.</summary>
public abstract class ABaseCurrencyDefinition : ASavedDefinition
{
    /// <summary>Stands in save files and never changes.</summary>
    [Authored] public string UniqueID = "";

    /// <summary>Title, sounds, colours and pictures.</summary>
    [Authored] private ICurrencySkin? _currencySkin;

    /// <summary>Whether the player can do something with it. What has no use is not drawn.</summary>
    public virtual bool IsOfUse => true;

    public override string SaveID { get => UniqueID; set => UniqueID = value; }
    public ICurrencySkin? CurrencySkin { get => _currencySkin; set => _currencySkin = value; }

    public virtual string CurrencyTitle => _currencySkin?.CurrencyTitle ?? "";
    public virtual string CurrencyDescription => _currencySkin?.CurrencyDescription ?? "";
    public virtual string IncreaseSound => _currencySkin?.IncreasedSound ?? "";
    public virtual string DecreasedSound => _currencySkin?.DecreasedSound ?? "";

    /// <summary>The currency with an id in a save file; a stand-in when there is none any more.</summary>
    public static ABaseCurrencyDefinition FromSaveID(string saveID) => GlobalData.Get<CurrencyDefinitions>().GetDefinition(saveID);

    public static T? FromSaveIDAs<T>(string saveID) where T : ABaseCurrencyDefinition => FromSaveID(saveID) as T;

    /// <summary>Whether a saved record is of the kind that this currency keeps its amounts in.</summary>
    public abstract bool CanInitializeFrom(ACurrencyPocketSO? record);

    /// <summary>A pocket over a saved record; null when the record is of another kind.</summary>
    public abstract ACurrencyPocket? InitCurrencyPocket(ACurrencyPocketSO? record, ISaveObjectDirty saveObject);

    /// <summary>A pocket with a new record, which holds the initial amount.</summary>
    public abstract ACurrencyPocket CreateNewCurrencyPocket(ISaveObjectDirty saveObject);

    public abstract ICurrencyAmount GetEmptyCurrencyAmount();

    public Sprite? DefaultSprite => _currencySkin?.DefaultSprite;

    /// <summary>The skin's colour for a use, or its default colour with a warning.</summary>
    public Color GetColor(CurrencyColorID? id) => _currencySkin?.GetColor(id) ?? Color.White;
    public Sprite? GetSprite(CurrencySpriteID? id) => _currencySkin?.GetSprite(id);

    /// <summary>The name of the skin's sprite inside texts, or its default one with a warning.</summary>
    public string GetSpriteName(CurrencySpriteNameID? id) => _currencySkin?.GetSpriteName(id) ?? "";

    public bool TryGetColor(CurrencyColorID? id, out Color color)
    {
        color = default;
        return _currencySkin?.TryGetColor(id, out color) ?? false;
    }

    public bool TryGetSprite(CurrencySpriteID? id, [NotNullWhen(true)] out Sprite? sprite)
    {
        sprite = null;
        return _currencySkin?.TryGetSprite(id, out sprite) ?? false;
    }

    public bool TryGetSpriteName(CurrencySpriteNameID? id, [NotNullWhen(true)] out string? spriteName)
    {
        spriteName = null;
        return _currencySkin?.TryGetSpriteName(id, out spriteName) ?? false;
    }
}
