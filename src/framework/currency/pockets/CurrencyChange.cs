namespace Tavu.Currency;

public interface ICurrencyChange;

/// <summary>What a value of a pocket was and is now.</summary>
public readonly record struct CurrencyChange<T>(T PreviousValue, T CurrentValue) : ICurrencyChange;

/// <summary>A change that wants to be seen, from a place in the world where it came from.</summary>
/// <param name="Delay">In seconds.</param>
public readonly record struct CurrencyAnimatedChange<T>(CurrencyChange<T> Change, Vector3? FromPosition, float Delay) : ICurrencyChange;

/// <summary>A change as counters and flying coins show it: they know whole numbers only.</summary>
public readonly record struct CurrencyAnimatedDifference(int Difference, Vector3? FromPosition, float Delay);
