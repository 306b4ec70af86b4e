using Tavu.Modules;

namespace Conditions;

/// <summary>Talents were opened before the player has reached the level for them.</summary>
[JsonTypeName("TalentUnlockOverridenCondition")]
public sealed class TalentUnlockOverridenCondition : ABoolCondition
{
    protected override bool GetValue() => SaveData.TalentData.UnlockOverriden;
}
