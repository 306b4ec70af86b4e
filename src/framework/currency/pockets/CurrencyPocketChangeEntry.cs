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

public readonly record struct CurrencyPocketChangeEntry<T>(CurrencyChange<T> CurrencyChange, ACurrencyPocket<T> CurrencyPocket, bool IsValid = true)
    : IUpdateCurrencyDisplayValue
{
    ACurrencyPocket? IUpdateCurrencyDisplayValue.CurrencyPocket => CurrencyPocket;

    public static CurrencyPocketChangeEntry<T> GetInvalid() => default;

    public void ApplyToDisplayValue()
    {
        if (IsValid)
            CurrencyPocket.ApplyChangeToDisplayValue(CurrencyChange);
    }

    public void Animate(Vector3? fromPosition, float delay)
    {
        if (IsValid)
            CurrencyPocket.Animate(new(CurrencyChange, fromPosition, delay));
    }
}
