using Tavu.TurnBasedGame.Research;

namespace TalentSystem;

/// <summary>What a talent does for its player.</summary>
public abstract class ATalentAttribute
{
    /// <param name="talentId">Names the change, so that a later one takes its place.</param>
    /// <param name="level">0 changes nothing.</param>
    public abstract void ApplyModifier(string talentId, int level);
}

/// <summary>Raises something by a number that grows with each level.</summary>
public abstract class AFloatTalentAttribute : ATalentAttribute
{
    /// <summary>At level 1.</summary>
    [Authored] private float baseValue;
    /// <summary>For each further level.</summary>
    [Authored] private float increment;

    public float BaseValue { get => baseValue; set => baseValue = value; }
    public float Increment { get => increment; set => increment = value; }

    /// <summary>Behind the value, such as "%".</summary>
    public abstract string Suffix { get; }
    /// <summary>Before the value, such as "+", or "-" for a cost that falls.</summary>
    public abstract string IncrementPrefix { get; }

    public float GetValue(int level) => level == 0 ? 0 : baseValue + increment * (level - 1);
    public string Describe(int level) => $"{(level == 0 ? "" : IncrementPrefix)}{GetValue(level):0.##}{Suffix}".InLanguage();
}

public sealed class FloatTalentAttribute : AFloatTalentAttribute
{
    [Authored] private FloatAttributeModifierPreset playerAttributeModifier = null!;

    public override string Suffix => playerAttributeModifier.Suffix;
    public override string IncrementPrefix => playerAttributeModifier.IncrementPrefix;

    public override void ApplyModifier(string talentId, int level)
    {
        if (level > 0)
            playerAttributeModifier.ApplyValue(talentId, GetValue(level));
    }
}

/// <summary>Raises several attributes by the same number.</summary>
public sealed class FloatMultiAttributeModifierPreset : AFloatTalentAttribute
{
    /// <summary>The first one says how the value is written.</summary>
    [Authored] private List<FloatAttributeModifierPreset> playerAttributeModifiers = [];

    public override string Suffix => playerAttributeModifiers[0].Suffix;
    public override string IncrementPrefix => playerAttributeModifiers[0].IncrementPrefix;

    public override void ApplyModifier(string talentId, int level)
    {
        if (level > 0)
            playerAttributeModifiers.ForEach(modifier => modifier.ApplyValue(talentId, GetValue(level)));
    }
}

/// <summary>Allows something.</summary>
public sealed class BoolEnablingTalentAttribute : ATalentAttribute
{
    [Authored] private BoolPlayerAttribute playerAttribute = null!;

    public override void ApplyModifier(string talentId, int level)
    {
        if (level > 0)
            playerAttribute.SetModifier(talentId, true);
    }
}
