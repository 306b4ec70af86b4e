namespace Tavu.View.BaseEvents;

/// <summary>Asks the menu to open the shop.</summary>
/// <param name="Params">The currency that the player is short of, if that is why.</param>
public readonly record struct ShowShopEvent(object? Params) : IEvent;
