/*
 * Offers the player's wallets to other code as one service. An implementer supplies the global
 * wallet, the data store and the handling of custom wallets; the remaining members have bodies
 * here that hand their arguments to GlobalWallet. Those bodies read GlobalWallet at each call, so
 * it must be set before any of them is used, and they are reached through a reference of the
 * interface type, not of the implementing class. Amounts are typed: the T of a call has to match
 * the number type of the currency's pocket.
 */
namespace Tavu.Currency;

/// <summary>
/// The service of what the player owns outside the matches. The short forms below work on the global wallet; other
/// services may keep wallets of their own here.
/// </summary>
public interface ICurrencyManager
{
    Wallet GlobalWallet { get; }

    /// <summary>
    /// Listeners are attached to the wallet that is there at this moment, so subscribe only once it
    /// is loaded.
    /// </summary>
    Signal<ACurrencyPocket, object> SignalOnCurrencyChange => GlobalWallet.SignalOnCurrencyChange;
    Signal<ACurrencyPocket, object> SignalOnCurrencyDisplayValueChange => GlobalWallet.SignalOnCurrencyDisplayValueChange;
    Signal<ACurrencyPocket, object, Vector3?> SignalOnAnimatedValueChange => GlobalWallet.SignalOnAnimatedValueChange;

    /// <summary>
    /// Global and custom wallets lie in the same store and are saved together.
    /// </summary>
    JsonNetDataStorageDirty<CurrencySO> GetCurrencyDataStorage();

    /// <summary>
    /// Looks only and makes nothing. CurrencyManager throws an InvalidOperationException from this
    /// and the other custom wallet methods until its file is read.
    /// </summary>
    bool ContainsCustomWallet(string walletID);
    /// <summary>
    /// Within a run the same ID gives the same Wallet object until its entry is deleted, so its
    /// listeners are shared by all who ask.
    /// </summary>
    Wallet GetOrCreateCustomWallet(string walletID);
    /// <summary>
    /// May build the Wallet object for a saved entry, but never adds an entry.
    /// </summary>
    bool TryGetCustomWallet(string walletID, [NotNullWhen(true)] out Wallet? wallet);

    /// <param name="disposeWallet">Ends all listening to it.</param>
    bool DeleteWalletEntry(string walletID, bool disposeWallet);

    /// <summary>
    /// Not a mere question: where the wallet makes pockets at first use, asking creates the pocket
    /// and its record.
    /// </summary>
    bool CanHoldCurrency(ABaseCurrencyDefinition? currencyDefinition) => GlobalWallet.CanHoldCurrency(currencyDefinition);
    ACurrencyPocket? GetCurrencyPocket(ABaseCurrencyDefinition? currencyDefinition) => GlobalWallet.GetCurrencyPocket(currencyDefinition);
    /// <summary>
    /// Null also when the currency is held but its pocket counts in another type than T.
    /// </summary>
    ACurrencyPocket<T>? GetCurrencyPocket<T>(ABaseCurrencyDefinition? currencyDefinition) => GlobalWallet.GetCurrencyPocket<T>(currencyDefinition);
    /// <summary>
    /// A missing definition or an empty ID is logged as an error and gives false.
    /// </summary>
    bool TryGetCurrencyPocket(ABaseCurrencyDefinition? currencyDefinition, [NotNullWhen(true)] out ACurrencyPocket? pocket) => GlobalWallet.TryGetCurrencyPocket(currencyDefinition, out pocket);
    bool TryGetCurrencyPocket<T>(ABaseCurrencyDefinition? currencyDefinition, [NotNullWhen(true)] out ACurrencyPocket<T>? pocket) => GlobalWallet.TryGetCurrencyPocket(currencyDefinition, out pocket);

    /// <summary>How much the player owns of a currency that is counted in whole pieces.</summary>
    int GetAmount(ABaseCurrencyDefinition? currencyDefinition) => GetCurrencyPocket<int>(currencyDefinition)?.Value ?? 0;

    /// <summary>
    /// Here a missing or free amount counts as covered before any pocket is looked up.
    /// </summary>
    bool HasEnoughCurrency(ICurrencyAmount? currencyAmount) => GlobalWallet.HasEnoughCurrency(currencyAmount);
    /// <summary>
    /// Has no such shortcut: even an amount of 0 needs a pocket of type T.
    /// </summary>
    bool HasEnoughCurrency<T>(CurrencyAmount<T> currencyAmount) => GlobalWallet.HasEnoughCurrency(currencyAmount);
    /// <summary>
    /// With 100 owned, 60 and 50 of one currency fail, as only 40 are left for the second. A null
    /// or empty list is covered.
    /// </summary>
    bool HasEnoughCurrency<T>(IReadOnlyList<CurrencyAmount<T>>? currencyAmounts) => GlobalWallet.HasEnoughCurrency(currencyAmounts);
    bool HasEnoughCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T minAmount) => GlobalWallet.HasEnoughCurrency(currencyDefinition, minAmount);

    /// <summary>
    /// False for null and for amounts that are neither int nor double.
    /// </summary>
    bool AddCurrency(ICurrencyAmount? currencyAmount, DirtyFlag flag) => GlobalWallet.AddCurrency(currencyAmount, flag);
    bool AddCurrency<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => GlobalWallet.AddCurrency(currencyAmount, flag);
    /// <summary>
    /// Amounts are booked one by one; one that finds no pocket is logged and the rest still follow.
    /// </summary>
    void AddCurrency<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, DirtyFlag flag) => GlobalWallet.AddCurrency(currencyAmounts, flag);
    bool AddCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => GlobalWallet.AddCurrency(currencyDefinition, amount, flag);
    /// <summary>
    /// Gives null for a missing amount, where the spending and setting counterparts throw.
    /// </summary>
    IUpdateCurrencyDisplayValue? AddCurrencySilent(ICurrencyAmount? currencyAmount, DirtyFlag flag) => GlobalWallet.AddCurrencySilent(currencyAmount, flag);
    CurrencyPocketChangeEntry<T> AddCurrencySilent<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => GlobalWallet.AddCurrencySilent(currencyAmount, flag);
    CurrencyPocketChangeEntry<T> AddCurrencySilent<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => GlobalWallet.AddCurrencySilent(currencyDefinition, amount, flag);
    /// <summary>
    /// Returns the list it was given, with invalid entries included.
    /// </summary>
    List<CurrencyPocketChangeEntry<T>> AddCurrencySilent<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, List<CurrencyPocketChangeEntry<T>> destList, DirtyFlag flag) => GlobalWallet.AddCurrencySilent(currencyAmounts, destList, flag);
    /// <summary>
    /// The callback runs after each amount and before the next is booked; it may be null.
    /// </summary>
    void AddCurrencySilentCallback<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, Action<CurrencyPocketChangeEntry<T>>? changeCallback, DirtyFlag flag) => GlobalWallet.AddCurrencySilent(currencyAmounts, changeCallback, flag);

    /// <summary>
    /// A free amount is skipped, but null throws an ArgumentOutOfRangeException.
    /// </summary>
    void SpendCurrency(ICurrencyAmount? currencyAmount, DirtyFlag flag) => GlobalWallet.SpendCurrency(currencyAmount, flag);
    void SpendCurrency<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => GlobalWallet.SpendCurrency(currencyAmount, flag);
    void SpendCurrency<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, DirtyFlag flag) => GlobalWallet.SpendCurrency(currencyAmounts, flag);
    /// <summary>
    /// True says that a pocket was found, not that the balance covered the amount.
    /// </summary>
    bool SpendCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => GlobalWallet.SpendCurrency(currencyDefinition, amount, flag);
    IUpdateCurrencyDisplayValue SpendCurrencySilent(ICurrencyAmount? currencyAmount, DirtyFlag flag) => GlobalWallet.SpendCurrencySilent(currencyAmount, flag);
    CurrencyPocketChangeEntry<T> SpendCurrencySilent<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => GlobalWallet.SpendCurrencySilent(currencyAmount, flag);
    CurrencyPocketChangeEntry<T> SpendCurrencySilent<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => GlobalWallet.SpendCurrencySilent(currencyDefinition, amount, flag);

    bool SetCurrency(ICurrencyAmount? currencyAmount, DirtyFlag flag) => GlobalWallet.SetCurrency(currencyAmount, flag);
    bool SetCurrency<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => GlobalWallet.SetCurrency(currencyAmount, flag);
    /// <summary>
    /// Set in list order, so of two amounts for one currency the later one stays.
    /// </summary>
    void SetCurrency<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, DirtyFlag flag) => GlobalWallet.SetCurrency(currencyAmounts, flag);
    bool SetCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => GlobalWallet.SetCurrency(currencyDefinition, amount, flag);
    IUpdateCurrencyDisplayValue SetCurrencySilent(ICurrencyAmount? currencyAmount, DirtyFlag flag) => GlobalWallet.SetCurrencySilent(currencyAmount, flag);
    CurrencyPocketChangeEntry<T> SetCurrencySilent<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => GlobalWallet.SetCurrencySilent(currencyAmount, flag);
    CurrencyPocketChangeEntry<T> SetCurrencySilent<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => GlobalWallet.SetCurrencySilent(currencyDefinition, amount, flag);

    /// <summary>
    /// Takes no DirtyFlag, because only the number on screen moves and nothing has to be saved.
    /// </summary>
    void AddToCurrencyDisplayValue<T>(ABaseCurrencyDefinition? currencyDefinition, T amount) => GlobalWallet.AddToCurrencyDisplayValue(currencyDefinition, amount);
    void SubtractFromCurrencyDisplayValue<T>(ABaseCurrencyDefinition? currencyDefinition, T amount) => GlobalWallet.SubtractFromCurrencyDisplayValue(currencyDefinition, amount);
    void SetCurrencyDisplayValue<T>(ABaseCurrencyDefinition? currencyDefinition, T amount) => GlobalWallet.SetCurrencyDisplayValue(currencyDefinition, amount);
}
