using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>What rules and world read of the saved match.</summary>
public interface IMapData
{
    IGameMode? GameMode { get; }
    IRandom RandomNumberGenerator { get; }
    IRevealedAreaPersistentData RevealedAreaPersistentData { get; }
    IMapGamePersistentData GamePersistentData { get; }
    IMapSetupPersistentData MapSetupPersistentData { get; }

    /// <summary>Marked by whoever changes something that must be saved.</summary>
    ISaveObjectDirty SaveObjectDirty { get; }
    IReadOnlyList<ABaseCurrencyDefinition> MapCurrencies { get; }
    ABaseCurrencyDefinition MainCurrency { get; }
    MapSettings MapSettings { get; }
    Size MapSize { get; }
    HexGridType HexGridType { get; }
    int CurrentPlayerNumber { get; set; }
    int TurnNumber { get; set; }
}
