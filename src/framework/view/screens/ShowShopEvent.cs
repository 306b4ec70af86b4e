namespace Tavu.View.BaseEvents;

using Tavu.Core.Events;

/// <summary>Asks the menu to open the shop.</summary>
public readonly record struct ShowShopEvent(object? Params) : IEvent;
