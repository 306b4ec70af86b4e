namespace Tavu.Currency;

/// <summary>A change whose display is still to come. Whoever made the change applies or animates it.</summary>
public interface IUpdateCurrencyDisplayValue
{
    ACurrencyPocket? CurrencyPocket { get; }

    /// <summary>False when the wallet could not hold the currency; nothing happens then.</summary>
    bool IsValid { get; }
    void ApplyToDisplayValue();

    /// <summary>Leaves the display value to whoever plays the animation.</summary>
    /// <param name="delay">In seconds.</param>
    void Animate(Vector3? fromPosition, float delay);
}

/// <summary>Plays once: a second call of either kind does nothing.</summary>
public sealed class CurrencyPocketChangeEntry<T>(CurrencyChange<T> change, ACurrencyPocket<T>? pocket) : IUpdateCurrencyDisplayValue
{
    private bool _isPlayed;

    public CurrencyChange<T> CurrencyChange { get; } = change;
    public ACurrencyPocket<T>? CurrencyPocket { get; } = pocket;
    [MemberNotNullWhen(true, nameof(CurrencyPocket))]
    public bool IsValid => CurrencyPocket != null;

    ACurrencyPocket? IUpdateCurrencyDisplayValue.CurrencyPocket => CurrencyPocket;

    public static CurrencyPocketChangeEntry<T> GetInvalid() => new(default, null);

    public void ApplyToDisplayValue()
    {
        if (_isPlayed || !IsValid)
            return;
        _isPlayed = true;
        CurrencyPocket.ApplyChangeToDisplayValue(CurrencyChange);
    }

    public void Animate(Vector3? fromPosition, float delay)
    {
        if (_isPlayed || !IsValid)
            return;
        // Where no counter listens nothing is played: one that is shown later may still do it.
        _isPlayed = CurrencyPocket.SignalOnAnimateDifference.listener != null;
        CurrencyPocket.Animate(new(CurrencyChange, fromPosition, delay));
    }
}
