namespace Tavu.Modules;

/// <summary>Changes a whole number, such as a unit's attack.</summary>
public abstract class AIntStatEffect : AEffect
{
    public abstract int ApplyEffectToValue(int value);

    /// <summary>What it adds to the given value.</summary>
    public abstract int GetEffectDiff(int value);
}
