namespace Tavu.Modules;

public enum StatusEffectType { Neutral, Positive, Negative }

/// <summary>What the player is told about an effect.</summary>
public record struct StatusEffect(StatusEffectType EffectType, int UsesLeft, int TurnsLeft);
