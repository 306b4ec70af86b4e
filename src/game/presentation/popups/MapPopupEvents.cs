namespace Map.Presentation;

/// <summary>
/// Shows over a place what a player is about to get. The player has it only when the popup is through: it raises
/// <see cref="AddCurrencyToPlayerEvent"/>.
/// </summary>
/// <param name="AnimateFlyIn">It flies to the display.</param>
public readonly record struct ShowCurrencyAddedPopupEvent(int SourcePlayerNumber, CurrencyAmountInt[] CurrencyToShow,
    IMapEntityContainerLocation? ContainerLocation, bool AnimateFlyIn) : IEvent;

/// <summary>A tap that selected nothing was felt all the same.</summary>
public readonly record struct SpawnClickParticlesEvent(Vector3 Position) : IEvent;
