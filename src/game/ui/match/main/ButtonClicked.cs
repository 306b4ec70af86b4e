namespace UI.LevelUI;

using Tavu.Core.Events;

/// <summary>A button of a panel was pressed; the click is seen there.</summary>
/// <param name="Pos">In the world of the interface.</param>
public readonly record struct ButtonClicked(Vector3 Pos) : IEvent;
