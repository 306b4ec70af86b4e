using Tavu.Modules;

namespace Tavu.TurnBasedGame.Map.GameActions;

/// <summary>Holds a routine until the map has shown all that has happened.</summary>
public sealed class WaitForMapSequenceEnd() : WaitForSequenceEnd<IMapSequencer>(MapSequencer.MapEventTrack);
