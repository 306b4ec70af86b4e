using Tavu.Modules;

namespace Conditions;

/// <summary>The player has been through the first match.</summary>
public sealed class InitialLevelTutorialFinishedCondition : ABoolCondition
{
    protected override bool GetValue() => SaveData.PlayerProfileData.InitialLevelTutorialFinished;
}
