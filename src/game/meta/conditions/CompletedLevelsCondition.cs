using Tavu.Modules;

namespace Conditions;

/// <summary>Levels that were won in all worlds. The first match counts as one.</summary>
[JsonTypeName(nameof(CompletedLevelsCondition))]
public sealed class CompletedLevelsCondition : AIntCondition
{
    protected override bool TryGetValue(out int value)
    {
        value = SaveData.WorldData.GetTotalLevelsCompletedAcrossWorlds() + (SaveData.PlayerProfileData.InitialLevelTutorialFinished ? 1 : 0);
        return true;
    }
}
