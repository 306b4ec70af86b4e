namespace Tavu.View.BaseEvents;

/// <summary>Asks the menu to open the shop.</summary>
public readonly record struct ShowShopEvent(object? Params) : IEvent;
