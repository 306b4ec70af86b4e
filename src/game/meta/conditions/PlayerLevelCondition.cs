/*
 * Hands the player's current level from the save data to the comparison in the base class; it
 * always has a value.
 */
using Tavu.Modules;

namespace Conditions;

/// <summary>Compares the level of the player.</summary>
[JsonTypeName("PlayerLevelCondition")]
public sealed class PlayerLevelCondition : AIntCondition
{
    protected override bool TryGetValue(out int value)
    {
        value = SaveData.PlayerProfileData.CurrentPlayerLevel;
        return true;
    }
}
