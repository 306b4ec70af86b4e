namespace Tavu.TurnBasedGame.Research;

public readonly record struct ResearchUnlockedEvent(Research Research, ABasePlayer Player) : IEvent;

/// <summary>Opens the whole tree with the technology in the middle.</summary>
public readonly record struct ShowResearchTreeUIEvent(ATechPlayer TargetPlayer, TechnologyPreset? FocusPreset) : IEvent;

/// <summary>Opens the window of one research.</summary>
public readonly record struct ShowResearchWindowEvent(ATechPlayer TargetPlayer, ResearchPreset? FocusPreset) : IEvent;
