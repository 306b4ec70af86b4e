namespace Map.World;

/// <summary>A unit that its player may send home for a part of its price.</summary>
public interface IDisbandableUnit
{
    CurrencyAmountInt GetDisbandValue();
    bool CanBeDisbanded();
}
