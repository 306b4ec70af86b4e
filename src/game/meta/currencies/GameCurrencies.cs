using Engine.Ui;
using InventorySystem;

namespace Currency;

/// <summary>Raises the levels of cards.</summary>
public sealed class MaterialCurrencyDefinitionInt : CurrencyDefinitionInt
{
    /// <summary>The player has a card that needs it.</summary>
    public override bool IsOfUse => !AGame.TryGetService(out InventoryManager? inventory) || inventory.NeedsMaterial(this);
}

/// <summary>A currency that a server knows, by an id of its own.</summary>
public interface IGameBackendSyncCurrency
{
    string GameBackendCurrencyID { get; }
}

public sealed class GameBackendCurrencyDefinitionInt : CurrencyDefinitionInt, IGameBackendSyncCurrency
{
    [Authored] private string GameBackendID = "";

    public string GameBackendCurrencyID => GameBackendID;
}

public sealed class GameBackendCurrencyDefinitionRegenInt : CurrencyDefinitionRegenInt, IGameBackendSyncCurrency
{
    [Authored] private string GameBackendID = "";

    public string GameBackendCurrencyID => GameBackendID;
}

/// <summary>Looks of a currency whose texts name the type of card that it is for, as "{[UnitType]}".</summary>
public sealed class UpgradeCurrencySkin : CurrencySkin
{
    [Authored] private ItemTypeDefinition? _UnitType;

    public string ItemTypeNameLocalized => _UnitType.Exists() ? _UnitType.NameLocalized : "Undefined";

    public override string CurrencyTitle => NameType(base.CurrencyTitle);
    public override string CurrencyDescription => NameType(base.CurrencyDescription);

    private string NameType(string text) => Localization.Fill(text, name => name == "UnitType" ? ItemTypeNameLocalized : null);
}
