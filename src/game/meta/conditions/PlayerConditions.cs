using Newtonsoft.Json;
using Tutorials;

namespace Conditions;

// Ask how far the player has got, and what he has seen and chosen so far.

[JsonTypeName(nameof(PlayerLevelCondition))]
public sealed class PlayerLevelCondition : ACountCondition
{
    protected override int Count => SaveData.PlayerProfileData.CurrentPlayerLevel;
}

/// <summary>Levels that were won in all worlds. The first match counts as one.</summary>
[JsonTypeName(nameof(CompletedLevelsCondition))]
public sealed class CompletedLevelsCondition : ACountCondition
{
    protected override int Count => SaveData.WorldData.GetTotalLevelsCompletedAcrossWorlds() + (SaveData.PlayerProfileData.InitialLevelTutorialFinished ? 1 : 0);
}

/// <summary>The player has been through the first match.</summary>
[JsonTypeName(nameof(InitialLevelTutorialFinishedCondition))]
public sealed class InitialLevelTutorialFinishedCondition : ABoolCondition
{
    protected override bool GetValue() => SaveData.PlayerProfileData.InitialLevelTutorialFinished;
}

/// <summary>The player comes from a match and still has to see what he has won there.</summary>
[JsonTypeName(nameof(HomecomingCondition))]
public sealed class HomecomingCondition : ABoolCondition
{
    protected override bool GetValue() => LevelManager.IsHomecoming;
}

/// <summary>The first match is being played.</summary>
[JsonTypeName(nameof(InitialMatchTutControllerActiveCondition))]
public sealed class InitialMatchTutControllerActiveCondition : ABoolCondition
{
    protected override bool GetValue() => AGame.IsServiceRegistered<HexInitialTutMatchController>();
}

/// <summary>The player wants no lessons.</summary>
[JsonTypeName(nameof(TutorialsDisabledCondition))]
public sealed class TutorialsDisabledCondition : ABoolCondition
{
    protected override bool GetValue() => SaveData.ApplicationData.DisabledTutorials;
}

/// <summary>The player has looked at the community's window.</summary>
[JsonTypeName(nameof(CommunityWindowCondition))]
public sealed class CommunityWindowCondition : ABoolCondition
{
    protected override bool GetValue() => SaveData.ApplicationData.CommunityWindowOpened;
}

/// <summary>How often the player was asked to rate the game.</summary>
[JsonTypeName(nameof(RatingWindowOfferedCondition))]
public sealed class RatingWindowOfferedCondition : ACountCondition
{
    protected override int Count => SaveData.ApplicationData.RateWindowOfferedTimes;
}

/// <summary>How often he was given something for it.</summary>
[JsonTypeName(nameof(RatingRewardsCollectedCondition))]
public sealed class RatingRewardsCollectedCondition : ACountCondition
{
    protected override int Count => SaveData.ApplicationData.RatingRewardsCollected;
}

/// <summary>The game is that version or a later one.</summary>
[JsonTypeName(nameof(MinimalGameVersionCondition))]
public sealed class MinimalGameVersionCondition : ABoolCondition
{
    [Authored, JsonProperty] private Version _minimalVersion;

    protected override bool GetValue() => _minimalVersion.CompareTo(AGame.Instance!.GameVersion.Version) <= 0;
}

/// <summary>The same answer always, to switch something on or off from outside.</summary>
[JsonTypeName(nameof(ConstantBooleanCondition))]
public sealed class ConstantBooleanCondition : ABoolCondition
{
    [Authored, JsonProperty] private bool _ConstantReturnValue;

    protected override bool GetValue() => _ConstantReturnValue;
}
