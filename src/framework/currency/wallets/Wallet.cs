using Tavu.Utils.NumericUtils;

namespace Tavu.Currency;

/// <param name="newlyCreated">False when the pocket was loaded.</param>
public delegate void OnPocketCreatedCallback(ACurrencyPocket pocket, bool newlyCreated);

/// <summary>
/// The currencies of one owner: the player's own outside the matches, or those of a kingdom in a match. It does not refuse
/// to spend what is not there: ask <c>HasEnoughCurrency</c> first.
/// </summary>
public sealed partial class Wallet : IDisposable
{
    private readonly IWalletData _walletData;
    private readonly Dictionary<string, ACurrencyPocket> _safePocketsDictionary = [];
    private readonly WalletSignals _signals = new();
    private bool _resetNegativeValuesToZero;

    /// <summary>Makes a pocket when a currency is first asked for.</summary>
    public bool AutoCreatePockets;

    public Wallet(string walletID, IWalletData walletData, ISaveObjectDirty saveObjectDirty, bool autoCreatePockets)
    {
        WalletID = walletID;
        _walletData = walletData;
        SaveObject = saveObjectDirty;
        AutoCreatePockets = autoCreatePockets;
    }

    /// <summary>Loads or makes the pockets of the currencies, each of which may occur once.</summary>
    public Wallet(string walletID, IWalletData walletData, ISaveObjectDirty saveObjectDirty, IEnumerable<ABaseCurrencyDefinition> currencyDefinitions)
        : this(walletID, walletData, saveObjectDirty, true)
    {
        foreach (var definition in currencyDefinitions)
            TryInitializePocket(definition);
    }

    public Wallet(string walletID, IWalletData walletData, ISaveObjectDirty saveObjectDirty, IEnumerable<ACurrencyDefinitionWithStartAmount> currencyDefinitionsWithStartAmounts)
        : this(walletID, walletData, saveObjectDirty, true)
    {
        foreach (var definition in currencyDefinitionsWithStartAmounts)
            TryInitializePocket(definition.BaseCurrencyDefinition!, definition.OnPocketCreated);
    }

    public event OnPocketCreatedCallback? OnPocketInitializedEvent;

    public string WalletID { get; }

    /// <summary>Owns the saved amounts.</summary>
    public ISaveObjectDirty SaveObject { get; }

    /// <summary>Tells the pocket and a value of no fixed meaning; a change made through the wallet is told twice.</summary>
    public Signal<ACurrencyPocket, object> SignalOnCurrencyChange => _signals.Changed;
    public Signal<ACurrencyPocket, object> SignalOnCurrencyDisplayValueChange => _signals.DisplayChanged;

    /// <summary>Tells also where in the world the change came from.</summary>
    public Signal<ACurrencyPocket, object, Vector3?> SignalOnAnimatedValueChange => _signals.Animated;

    /// <summary>Brings balances below 0 up to it: those it has now and those it will load.</summary>
    public bool ResetNegativeValuesToZero
    {
        get => _resetNegativeValuesToZero;
        set
        {
            if (value == _resetNegativeValuesToZero)
                return;
            _resetNegativeValuesToZero = value;
            OnPocketInitializedEvent -= ResetLoadedPocket;
            if (!value)
                return;
            foreach (var pocket in _safePocketsDictionary.Values)
                ResetNegativeValue(pocket);
            OnPocketInitializedEvent += ResetLoadedPocket;
        }
    }

    /// <summary>Null when the wallet does not hold the currency.</summary>
    public ACurrencyPocket? GetCurrencyPocket(ABaseCurrencyDefinition? currencyDefinition)
    {
        if (currencyDefinition.Exists() && !string.IsNullOrEmpty(currencyDefinition.UniqueID))
            return AutoCreatePockets ? LoadOrCreateCurrencyPocket(currencyDefinition) : _safePocketsDictionary.GetValueOrDefault(currencyDefinition.UniqueID);
        Debug.LogError(currencyDefinition.Exists()
            ? "[Wallet] Trying to get currency pocket with 'null' or empty ID"
            : "[Wallet] Trying to get currency pocket with 'null' currencyDefinition");
        return null;
    }

    public ACurrencyPocket<T>? GetCurrencyPocket<T>(ABaseCurrencyDefinition? currencyDefinition) => GetCurrencyPocket(currencyDefinition) as ACurrencyPocket<T>;

    public bool TryGetCurrencyPocket(ABaseCurrencyDefinition? currencyDefinition, [NotNullWhen(true)] out ACurrencyPocket? pocket) =>
        (pocket = GetCurrencyPocket(currencyDefinition)) != null;

    public bool TryGetCurrencyPocket<T>(ABaseCurrencyDefinition? currencyDefinition, [NotNullWhen(true)] out ACurrencyPocket<T>? pocket) =>
        (pocket = GetCurrencyPocket<T>(currencyDefinition)) != null;

    /// <summary>Makes the pocket where pockets are made at first use.</summary>
    public bool CanHoldCurrency(ABaseCurrencyDefinition? currencyDefinition) => GetCurrencyPocket(currencyDefinition) != null;

    public ACurrencyPocket LoadOrCreateCurrencyPocket(ABaseCurrencyDefinition currencyDefinition) =>
        _safePocketsDictionary.GetValueOrDefault(currencyDefinition.UniqueID) ?? InitializePocket(currencyDefinition);

    /// <summary>False when the wallet holds the currency already.</summary>
    public bool LoadOrCreateCurrencyPocket(ACurrencyDefinitionWithStartAmount currencyDefinitionWithStartAmount)
    {
        var definition = currencyDefinitionWithStartAmount.BaseCurrencyDefinition!;
        if (_safePocketsDictionary.ContainsKey(definition.UniqueID))
            return false;
        InitializePocket(definition, currencyDefinitionWithStartAmount.OnPocketCreated);
        return true;
    }

    public void LoadOrCreateCurrencyPockets(IEnumerable<ABaseCurrencyDefinition> currencyDefinitions)
    {
        foreach (var definition in currencyDefinitions)
            LoadOrCreateCurrencyPocket(definition);
    }

    public void LoadOrCreateCurrencyPockets(IEnumerable<ACurrencyDefinitionWithStartAmount> currencyDefinitionsWithStartAmounts)
    {
        foreach (var definition in currencyDefinitionsWithStartAmounts)
            LoadOrCreateCurrencyPocket(definition);
    }

    /// <summary>No amount and a free one are always covered.</summary>
    public bool HasEnoughCurrency(ICurrencyAmount? currencyAmount) =>
        currencyAmount is null or { IsFree: true }
            || GetCurrencyPocket(currencyAmount.CurrencyDefinition)?.CurrencyAmount.CompareTo(currencyAmount) >= 0;

    public bool HasEnoughCurrency<T>(CurrencyAmount<T> currencyAmount) => HasEnoughCurrency(currencyAmount.CurrencyDefinition, currencyAmount.Value);

    public bool HasEnoughCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T minAmount) =>
        TryGetCurrencyPocket<T>(currencyDefinition, out var pocket) && Comparer<T>.Default.Compare(pocket.Value, minAmount) >= 0;

    /// <summary>Amounts of the same currency must be covered together.</summary>
    public bool HasEnoughCurrency<T>(IReadOnlyList<CurrencyAmount<T>>? currencyAmounts)
    {
        for (var i = 0; i < currencyAmounts?.Count; i++)
        {
            if (!TryGetCurrencyPocket<T>(currencyAmounts[i].CurrencyDefinition, out var pocket))
                return false;
            var left = pocket.Value;
            for (var earlier = 0; earlier < i; earlier++)
                if (currencyAmounts[earlier].GetID() == pocket.Definition.UniqueID)
                    left = Operator.Subtract(left, currencyAmounts[earlier].Value);
            if (Comparer<T>.Default.Compare(left, currencyAmounts[i].Value) < 0)
                return false;
        }
        return true;
    }

    /// <summary>Ends all listening and forgets the pockets. What is saved stays.</summary>
    public void Dispose()
    {
        _signals.RemoveAllListeners();
        OnPocketInitializedEvent = null;
        _safePocketsDictionary.Clear();
    }

    /// <summary>One record that cannot be used must not cost the player all others.</summary>
    private void TryInitializePocket(ABaseCurrencyDefinition definition, Action<ACurrencyPocket>? onCreated = null)
    {
        try
        {
            InitializePocket(definition, onCreated);
        }
        catch (InvalidOperationException error)
        {
            Debug.LogException(error);
        }
    }

    private ACurrencyPocket InitializePocket(ABaseCurrencyDefinition definition, Action<ACurrencyPocket>? onCreated = null)
    {
        var loaded = TryLoad(definition);
        var pocket = loaded ?? definition.CreateNewCurrencyPocket(SaveObject);
        // Listeners look the currency up again.
        _safePocketsDictionary.Add(definition.UniqueID, pocket);
        if (loaded == null)
            _walletData.AddCurrencyPocketSO(pocket.PocketSO);
        OnPocketInitializedEvent?.Invoke(pocket, loaded == null);
        if (loaded == null)
            onCreated?.Invoke(pocket);
        pocket.SyncDisplayValue(false);
        pocket.Relay(_signals);
        return pocket;
    }

    private ACurrencyPocket? TryLoad(ABaseCurrencyDefinition definition)
    {
        var index = _walletData.CurrencyPocketSOs.FindIndex(record => record.CurrencyID == definition.UniqueID);
        if (index < 0)
            return null;
        var record = _walletData.CurrencyPocketSOs[index];
        if (!definition.CanInitializeFrom(record))
            throw new InvalidOperationException($"Currency type mismatch for '{definition.UniqueID}'. Definition is {definition.GetType().Name}, SO is {record.GetType().Name}");
        var pocket = definition.InitCurrencyPocket(record, SaveObject)!;
        // A currency that has become an energy keeps its amount in a new record.
        _walletData.CurrencyPocketSOs[index] = pocket.PocketSO;
        return pocket;
    }

    private void ResetLoadedPocket(ACurrencyPocket pocket, bool newlyCreated)
    {
        if (!newlyCreated)
            ResetNegativeValue(pocket);
    }

    private void ResetNegativeValue(ACurrencyPocket pocket)
    {
        if (pocket is ACurrencyPocket<int> { Value: < 0 })
            SetCurrency(pocket.Definition, 0, DirtyFlag.Manual);
        else if (pocket is ACurrencyPocket<double> { Value: < 0 })
            SetCurrency(pocket.Definition, 0.0, DirtyFlag.Manual);
    }
}
