using Tavu.TurnBasedGame.Research;

namespace UI.LevelUI.Events;

using Tavu.Core.Events;

/// <summary>Lets a hand point at the offer of this technology.</summary>
public readonly record struct ToggleTechnologyHintEvent(TechnologyPreset Preset) : IEvent;
