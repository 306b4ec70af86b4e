/*
 * Offers the saved match as one flat set of properties, each of which reads or writes straight
 * through to the setup record or the game record and keeps no copy. A derived class supplies the
 * records and the storage, so the properties work only once those records are there. No setter
 * calls Save.
 */
using Tavu.Currency;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved match, wherever it is kept.</summary>
public abstract class AMapData : IMapData, IDisposable
{
    public abstract IMapGamePersistentData GamePersistentData { get; }
    public abstract IMapSetupPersistentData MapSetupPersistentData { get; }
    public abstract IRevealedAreaPersistentData RevealedAreaPersistentData { get; }
    public abstract ISaveObjectDirty SaveObjectDirty { get; }

    public GameMode? GameMode => MapSetupPersistentData.GameMode;
    IGameMode? IMapData.GameMode => GameMode;
    /// <summary>
    /// The setup must name its settings before this is used: MapCurrencies and MainCurrency read
    /// through it and would throw on null.
    /// </summary>
    public MapSettings MapSettings => MapSetupPersistentData.MapSettings!;
    public IReadOnlyList<ABaseCurrencyDefinition> MapCurrencies => MapSettings.Currencies;
    public ABaseCurrencyDefinition MainCurrency => MapSettings.MainCurrency!;
    public Size MapSize => MapSetupPersistentData.Size;
    public HexGridType HexGridType => MapSetupPersistentData.GridType;

    public bool MaxTurnsLimitEnabled { get => MapSetupPersistentData.MaxTurnsLimitEnabled; set => MapSetupPersistentData.MaxTurnsLimitEnabled = value; }

    /// <summary>Setting it switches the limit on.</summary>
    public int MaxTurnsLimit
    {
        get => MapSetupPersistentData.MaxTurnsLimit;
        set
        {
            // Any value switches the limit on, even 0. To store a limit of 30 that is off, set
            // MaxTurnsLimit first and MaxTurnsLimitEnabled to false afterwards.
            MaxTurnsLimitEnabled = true;
            MapSetupPersistentData.MaxTurnsLimit = value;
        }
    }

    public TeamRelationsManager TeamRelationsManager => GamePersistentData.TeamRelationsManager;
    public IRandom RandomNumberGenerator => GamePersistentData.Rng;
    public int CurrentPlayerNumber { get => GamePersistentData.ActivePlayer; set => GamePersistentData.ActivePlayer = value; }
    public int TurnNumber { get => GamePersistentData.TurnNumber; set => GamePersistentData.TurnNumber = value; }

    /// <summary>In seconds.</summary>
    public long WorldPlayTime { get => GamePersistentData.WorldPlayTime; set => GamePersistentData.WorldPlayTime = value; }

    public abstract void Save();
    public abstract void Load();
    public abstract void DeleteData();
    public abstract void Dispose();
}
