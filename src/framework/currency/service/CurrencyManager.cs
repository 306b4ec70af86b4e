namespace Tavu.Currency;

/// <summary>Keeps the player's wallets in one file. It is registered as <see cref="ICurrencyManager"/> once they are loaded.</summary>
public class CurrencyManager : ABaseServiceManager<ICurrencyManager>, ICurrencyManager
{
    /// <summary>Name of the save file.</summary>
    [Authored] protected string DataStorageSaveName = "_CRC";
    [Authored] protected string GlobalWalletID = "Global";

    /// <summary>What the global wallet holds from the start, each currency once.</summary>
    [Authored] protected ABaseCurrencyDefinition[] CurrencyDefinitions = [];

    /// <summary>Reads the file on a thread of its own.</summary>
    [Authored] protected bool UseAsyncLoad;

    /// <summary>Forgives saved debts.</summary>
    [Authored] protected bool SetNegativeValuesToZero;

    protected JsonNetDataStorageDirty<CurrencySO> CurrencyDS = null!;

    /// <summary>Whether the wallets can be used.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Null until the file is read.</summary>
    public Wallet GlobalWallet { get; private set; } = null!;

    protected override bool ApplyDestroyProtectionInAwake => true;

    public JsonNetDataStorageDirty<CurrencySO> GetCurrencyDataStorage() => CurrencyDS;

    public bool ContainsCustomWallet(string walletID) => FindEntry(walletID) != null;

    public Wallet GetOrCreateCustomWallet(string walletID)
    {
        var entry = FindEntry(walletID);
        if (entry == null)
            CurrencyDS.Data.CustomWallets.Add(entry = new CustomWallet(walletID));
        return WalletOf(entry);
    }

    public bool TryGetCustomWallet(string walletID, [NotNullWhen(true)] out Wallet? wallet)
    {
        wallet = FindEntry(walletID) is { } entry ? WalletOf(entry) : null;
        return wallet != null;
    }

    public bool DeleteWalletEntry(string walletID, bool disposeWallet)
    {
        if (FindEntry(walletID) is not { } entry)
            return false;
        if (disposeWallet)
            entry.Wallet?.Dispose();
        CurrencyDS.Data.CustomWallets.Remove(entry);
        // Otherwise the wallet could be back after the next start.
        CurrencyDS.SetDirty(DirtyFlag.OnEndOfFrame);
        return true;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Initialize();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        CurrencyDS.Dispose();
    }

    protected virtual void Initialize()
    {
        CurrencyDS = OpenStore();
        if (UseAsyncLoad)
        {
            LoadInBackground();
            return;
        }
        CurrencyDS.Load(true);
        OnStoreLoaded();
    }

    private void LoadInBackground() => CurrencyDS.LoadAsync(_ => AGame.CallOnMainThread(OnStoreLoaded));

    private JsonNetDataStorageDirty<CurrencySO> OpenStore() =>
        new(DataStorageSaveName, SaveKeys.Of("currencies"), autoLoad: false, serverSync: true);

    private void OnStoreLoaded()
    {
        if (!this.Exists())
            return;
        if (CurrencyDS.IsUnread)
        {
            // The player's money is there: better wait for it than begin with none.
            LoadInBackground();
            return;
        }
        GlobalWallet = new Wallet(GlobalWalletID, CurrencyDS.Data.GlobalWalletData, CurrencyDS.Data, CurrencyDefinitions);
        GlobalWallet.ResetNegativeValuesToZero = SetNegativeValuesToZero;
        // Before those who waited for the service are called.
        Initialized = true;
        OnLoaded();
    }

    private CustomWallet? FindEntry(string walletID) => Initialized
        ? CurrencyDS.Data.CustomWallets.Find(entry => entry.WalletID == walletID)
        : throw new InvalidOperationException("Called when CurrencyManager is not yet initialized");

    private Wallet WalletOf(CustomWallet entry) => entry.Wallet ??= new Wallet(entry.WalletID, entry.WalletData, CurrencyDS.Data, true);
}
