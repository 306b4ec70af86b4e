namespace Map.Rules;

using Tavu.Core.Events;

/// <summary>A player has done something that earns score.</summary>
/// <param name="SourceContainerLocation">Where on the map the points appear.</param>
/// <param name="Number">How many times it was done.</param>
/// <param name="Animate">The points fly to the display.</param>
public readonly record struct AddPlayerScoreEvent(int SourcePlayerNumber, ScoreAction Action, IMapEntityContainerLocation? SourceContainerLocation, int Number, bool Animate) : IEvent;
