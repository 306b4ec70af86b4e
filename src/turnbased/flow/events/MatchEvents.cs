using Tavu.Currency;

namespace Tavu.TurnBasedGame.Flow;

public readonly record struct TurnNumberChangeEvent(int TurnNumber) : IEvent;
public readonly record struct MaxTurnsLimitChangeEvent(int MaxTurnsLimit) : IEvent;

/// <summary>The map is to be shown through this player's eyes.</summary>
public readonly record struct SetObserverEvent(int ObserverPlayerNumber) : IEvent;

public readonly record struct ForceWinGameEvent(int PlayerNumber) : IEvent;

/// <param name="SourceEntity">Where it was earned.</param>
public readonly record struct AddCurrencyToPlayerEvent(CurrencyAmountInt[] CurrencyAmountsInt, int ToPlayerNumber, IMapEntity? SourceEntity, object? Param) : IEvent
{
    public AddCurrencyToPlayerEvent(CurrencyAmountInt amount, int toPlayerNumber, IMapEntity? sourceEntity, object? param)
        : this([amount], toPlayerNumber, sourceEntity, param) { }
}

public readonly record struct AddLevelCurrencyCheat(int PlayerNumber) : IEvent;

public readonly record struct PerTurnIncomeChangedEvent : IEvent;

public readonly record struct AutoplayModeChange(bool Enabled, string SelectedBrainId) : IEvent;

/// <summary>The computer plays the rest of this one turn for the player.</summary>
public readonly record struct AutoplaySingleTurnUse : IEvent;

/// <summary>How a player answers an offer that an advert pays for.</summary>
public enum MatchGameplayAdInteractionType { Rejection, PaidAdSkip, GemPurchase }

public readonly record struct MatchGameplayAdPlacementInteraction(MatchGameplayAdInteractionType InteractionType, string PlacementId, int GemSpend) : IEvent;
