/*
 * Changes a wallet's balances and what is seen of them. Adding, spending and setting come down to
 * three typed silent methods, which find the pocket, let it change and pass the result to Announce
 * for the signal and the save. Plain forms then give the entry to Show, which updates the number
 * on screen. Overloads for ICurrencyAmount first pick int or double, since pockets are typed. A
 * currency without a fitting pocket is logged and yields an invalid entry.
 */
using Tavu.Utils.NumericUtils;

namespace Tavu.Currency;

/// <summary>
/// Changes come in three forms. Plain ones move the value and the number on screen. Silent ones move the value and return
/// the change, which the caller later applies or animates. Fake and display ones move only what is seen.
/// </summary>
public sealed partial class Wallet
{
    /// <summary>
    /// False when no pocket of type T was found; nothing has changed then.
    /// </summary>
    public bool AddCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => Show(AddCurrencySilent(currencyDefinition, amount, flag));
    public bool AddCurrency<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => AddCurrency(currencyAmount.CurrencyDefinition, currencyAmount.Value, flag);
    /// <summary>
    /// A null amount, or one that is neither int nor double, is passed over and gives false.
    /// </summary>
    public bool AddCurrency(ICurrencyAmount? currencyAmount, DirtyFlag flag) => Show(AddCurrencySilent(currencyAmount, flag));

    /// <summary>
    /// There is no undoing: an amount without a pocket is logged, and those before and after it are
    /// still added.
    /// </summary>
    public void AddCurrency<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, DirtyFlag flag)
    {
        foreach (var amount in currencyAmounts)
            AddCurrency(amount, flag);
    }

    /// <summary>
    /// The result does not tell whether the balance was sufficient, only that a pocket was found.
    /// </summary>
    public bool SpendCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => Show(SpendCurrencySilent(currencyDefinition, amount, flag));

    /// <summary>A free amount changes nothing.</summary>
    public void SpendCurrency<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag)
    {
        // Leaving early also spares listeners a signal and the save object a dirty mark.
        if (!currencyAmount.IsFree)
            SpendCurrency(currencyAmount.CurrencyDefinition, currencyAmount.Value, flag);
    }

    public void SpendCurrency(ICurrencyAmount? currencyAmount, DirtyFlag flag)
    {
        // Null passes this test, as it is not a free amount, and then throws in
        // SpendCurrencySilent.
        if (currencyAmount is not { IsFree: true })
            Show(SpendCurrencySilent(currencyAmount, flag));
    }

    /// <summary>
    /// Check the whole list with HasEnoughCurrency beforehand; checking the amounts singly would
    /// miss that two of the same currency draw on one balance.
    /// </summary>
    public void SpendCurrency<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, DirtyFlag flag)
    {
        foreach (var amount in currencyAmounts)
            SpendCurrency(amount, flag);
    }

    public bool SetCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) => Show(SetCurrencySilent(currencyDefinition, amount, flag));
    public bool SetCurrency<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) => SetCurrency(currencyAmount.CurrencyDefinition, currencyAmount.Value, flag);
    public bool SetCurrency(ICurrencyAmount? currencyAmount, DirtyFlag flag) => Show(SetCurrencySilent(currencyAmount, flag));

    /// <summary>
    /// If a currency occurs twice, the later amount replaces the earlier.
    /// </summary>
    public void SetCurrency<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, DirtyFlag flag)
    {
        foreach (var amount in currencyAmounts)
            SetCurrency(amount, flag);
    }

    /// <summary>The entry is invalid when the wallet cannot hold the currency.</summary>
    public CurrencyPocketChangeEntry<T> AddCurrencySilent<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) =>
        RequirePocket<T>(currencyDefinition) is { } pocket ? Announce(pocket.Add(amount), flag) : CurrencyPocketChangeEntry<T>.GetInvalid();

    public CurrencyPocketChangeEntry<T> AddCurrencySilent<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) =>
        AddCurrencySilent(currencyAmount.CurrencyDefinition, currencyAmount.Value, flag);

    /// <summary>Null without an amount.</summary>
    public IUpdateCurrencyDisplayValue? AddCurrencySilent(ICurrencyAmount? currencyAmount, DirtyFlag flag) => currencyAmount switch
    {
        CurrencyAmount<int> amount => AddCurrencySilent(amount, flag),
        CurrencyAmount<double> amount => AddCurrencySilent(amount, flag),
        _ => null,
    };

    public void AddCurrencySilent<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, Action<CurrencyPocketChangeEntry<T>>? changeCallback, DirtyFlag flag)
    {
        foreach (var amount in currencyAmounts)
        {
            var change = AddCurrencySilent(amount, flag);
            // Invalid entries are handed over too, so the callback has to check for them.
            changeCallback?.Invoke(change);
        }
    }

    /// <summary>Appends the changes to the list.</summary>
    public List<CurrencyPocketChangeEntry<T>> AddCurrencySilent<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, List<CurrencyPocketChangeEntry<T>> destList, DirtyFlag flag)
    {
        // The list's Add serves as the callback, so the list grows by one entry for each amount,
        // in the same order.
        AddCurrencySilent(currencyAmounts, destList.Add, flag);
        return destList;
    }

    /// <summary>
    /// Has no exception for free amounts: spending 0 is still announced and marks the save object.
    /// </summary>
    public CurrencyPocketChangeEntry<T> SpendCurrencySilent<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) =>
        RequirePocket<T>(currencyDefinition) is { } pocket ? Announce(pocket.Subtract(amount), flag) : CurrencyPocketChangeEntry<T>.GetInvalid();

    public CurrencyPocketChangeEntry<T> SpendCurrencySilent<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) =>
        SpendCurrencySilent(currencyAmount.CurrencyDefinition, currencyAmount.Value, flag);

    /// <summary>
    /// Unlike adding, this throws on null, so a caller always gets an entry, though it may be
    /// invalid.
    /// </summary>
    public IUpdateCurrencyDisplayValue SpendCurrencySilent(ICurrencyAmount? currencyAmount, DirtyFlag flag) => currencyAmount switch
    {
        CurrencyAmount<int> amount => SpendCurrencySilent(amount, flag),
        CurrencyAmount<double> amount => SpendCurrencySilent(amount, flag),
        _ => throw UnknownKind(currencyAmount),
    };

    /// <summary>
    /// Announced even if the amount equals the present value, as nothing is compared here.
    /// </summary>
    public CurrencyPocketChangeEntry<T> SetCurrencySilent<T>(ABaseCurrencyDefinition? currencyDefinition, T amount, DirtyFlag flag) =>
        RequirePocket<T>(currencyDefinition) is { } pocket ? Announce(pocket.Set(amount), flag) : CurrencyPocketChangeEntry<T>.GetInvalid();

    public CurrencyPocketChangeEntry<T> SetCurrencySilent<T>(CurrencyAmount<T> currencyAmount, DirtyFlag flag) =>
        SetCurrencySilent(currencyAmount.CurrencyDefinition, currencyAmount.Value, flag);

    public IUpdateCurrencyDisplayValue SetCurrencySilent(ICurrencyAmount? currencyAmount, DirtyFlag flag) => currencyAmount switch
    {
        CurrencyAmount<int> amount => SetCurrencySilent(amount, flag),
        CurrencyAmount<double> amount => SetCurrencySilent(amount, flag),
        _ => throw UnknownKind(currencyAmount),
    };

    /// <summary>Adds nothing: the entry moves the number on screen as if it had.</summary>
    public CurrencyPocketChangeEntry<T> FakeAddCurrency<T>(ABaseCurrencyDefinition? currencyDefinition, T amount) =>
        RequirePocket<T>(currencyDefinition) is { } pocket ? pocket.GetFakeChangeEntry(pocket.Value, Operator.AddLimited(pocket.Value, amount))
            : CurrencyPocketChangeEntry<T>.GetInvalid();

    /// <summary>
    /// With 10 owned, faking 5 gives an entry from 10 to 15 while the value stays 10; Announce is
    /// not called.
    /// </summary>
    public CurrencyPocketChangeEntry<T> FakeAddCurrency<T>(CurrencyAmount<T> currencyAmount) => FakeAddCurrency(currencyAmount.CurrencyDefinition, currencyAmount.Value);

    public IUpdateCurrencyDisplayValue? FakeAddCurrency(ICurrencyAmount? currencyAmount) => currencyAmount switch
    {
        CurrencyAmount<int> amount => FakeAddCurrency(amount),
        CurrencyAmount<double> amount => FakeAddCurrency(amount),
        _ => null,
    };

    /// <summary>Appends the entries to the list.</summary>
    public List<CurrencyPocketChangeEntry<T>> FakeAddCurrency<T>(IReadOnlyList<CurrencyAmount<T>> currencyAmounts, List<CurrencyPocketChangeEntry<T>> destList)
    {
        // The value does not move between the amounts, so with 10 owned two fakes of 5 each run
        // from 10 to 15, not on to 20.
        foreach (var amount in currencyAmounts)
            destList.Add(FakeAddCurrency(amount));
        return destList;
    }

    /// <summary>
    /// Without a fitting pocket these three log an error and do nothing.
    /// </summary>
    public void AddToCurrencyDisplayValue<T>(ABaseCurrencyDefinition? currency, T amount) => RequirePocket<T>(currency)?.AddDisplayValue(amount);
    public void SubtractFromCurrencyDisplayValue<T>(ABaseCurrencyDefinition? currency, T amount) => RequirePocket<T>(currency)?.SubtractDisplayValue(amount);
    public void SetCurrencyDisplayValue<T>(ABaseCurrencyDefinition? currency, T amount) => RequirePocket<T>(currency)?.SetDisplayValue(amount);

    /// <summary>
    /// Null for a missing definition, an empty ID, a currency not held, or one whose pocket counts
    /// in another type than T. Asking for double on an int currency therefore logs it as not
    /// available although the wallet has it. Where pockets are made at first use, this call makes
    /// them.
    /// </summary>
    private ACurrencyPocket<T>? RequirePocket<T>(ABaseCurrencyDefinition? currencyDefinition)
    {
        if (!TryGetCurrencyPocket<T>(currencyDefinition, out var pocket))
            Debug.LogError($"[Wallet] Currency with ID '{currencyDefinition.OrNull()?.UniqueID}' not available");
        return pocket;
    }

    /// <summary>
    /// Expects a valid change, as the pocket is passed on unchecked. Listeners run after the value
    /// has moved but before Show, so the number on screen may still be the old one when they read
    /// it.
    /// </summary>
    private CurrencyPocketChangeEntry<T> Announce<T>(CurrencyPocketChangeEntry<T> change, DirtyFlag flag)
    {
        _signals.Changed.DispatchGuarded(change.CurrencyPocket!, change.CurrencyChange);
        SaveObject.SetDirty(flag);
        return change;
    }

    private static bool Show(IUpdateCurrencyDisplayValue? change)
    {
        // Called on invalid entries as well; only the result tells them apart.
        change?.ApplyToDisplayValue();
        return change is { IsValid: true };
    }

    private static ArgumentOutOfRangeException UnknownKind(ICurrencyAmount? currencyAmount) => new(nameof(currencyAmount), currencyAmount, "No amount of a known kind");
}
