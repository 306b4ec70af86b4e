/*
 * Pays a set amount to the owner of the unit it is applied to, by way of MapCoins.Pay.
 */
using Newtonsoft.Json;

namespace Map.World;

/// <summary>Pays the player of its unit.</summary>
[JsonTypeName("UnitPay")]
public sealed class AddCurrencyEffect : AApplyToUnitEffect
{
    [Authored, JsonProperty] public CurrencyAmountInt? CurrencyAmount;

    public override IEffect GetCopy() => CopyTo(new AddCurrencyEffect());

    public override void Apply(ABaseUnit targetUnit, object? source)
    {
        // Without an amount, or on a unit that no player owns, nothing is paid; source plays no
        // part.
        if (CurrencyAmount is { } amount && targetUnit.TryGetOwnerPlayer(out var player))
            MapCoins.Pay(player, [amount], targetUnit);
    }

    protected override void CopyValuesTo(AEffect targetEffect)
    {
        base.CopyValuesTo(targetEffect);
        if (targetEffect is AddCurrencyEffect target)
            target.CurrencyAmount = CurrencyAmount;
    }
}
