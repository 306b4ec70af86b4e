namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>How a mask changes a value: not at all, or by taking its own instead, multiplying or adding it.</summary>
public enum MaskEffect { NoEffect, Constant, Multiplication, Addition }

public interface IMaskEffect
{
    float ApplyMaskEffect(float value);
}

public record struct MaskDefinition([property: Authored] MaskEffect Effect, [property: Authored] float Value) : IMaskEffect
{
    public readonly float ApplyMaskEffect(float value) => Effect.Apply(Value, value);
}

internal static class MaskEffects
{
    public static float Apply(this MaskEffect effect, float own, float value) => effect switch
    {
        MaskEffect.NoEffect => value,
        MaskEffect.Constant => own,
        MaskEffect.Multiplication => own * value,
        MaskEffect.Addition => value + own,
        _ => throw new ArgumentOutOfRangeException(nameof(effect), effect, null),
    };
}
