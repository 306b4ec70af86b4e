using Tavu.Currency;

namespace Map.Rules;

/// <summary>The level of the campaign that a match is played for. No service of this kind is there in any other match.</summary>
public interface IMatchLevel
{
    /// <summary>Coins that its world adds to the player's treasury.</summary>
    CurrencyAmountInt? StartingCoinsBonus { get; }

    void RecordResult(int turnCount, bool won);
}
