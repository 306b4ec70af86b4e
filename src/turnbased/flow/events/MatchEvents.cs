using Tavu.Currency;

namespace Tavu.TurnBasedGame.Flow;

using Tavu.Core.Events;

/// <param name="SourceEntity">Where it was earned.</param>
public readonly record struct AddCurrencyToPlayerEvent(CurrencyAmountInt[] CurrencyAmountsInt, int ToPlayerNumber, IMapEntity? SourceEntity, object? Param) : IEvent
{
    public AddCurrencyToPlayerEvent(CurrencyAmountInt amount, int toPlayerNumber, IMapEntity? sourceEntity, object? param)
        : this([amount], toPlayerNumber, sourceEntity, param) { }
}

public readonly record struct PerTurnIncomeChangedEvent : IEvent;

/// <param name="DirectMoveByPlayer">The human has chosen this way.</param>
public readonly record struct UnitMoveEvent(ABaseUnit Unit, CellPath CellPath, IPlayer? SourcePlayer, bool DirectMoveByPlayer, float SpeedMultiplier, bool Rotate) : IEvent;
