using Newtonsoft.Json;

namespace Tavu.Services;

/// <summary>When the player is asked to rate the game, and what he gets.</summary>
public sealed class RatingRemoteConfigValues : DataAsset, IRemoteConfigUpdatable
{
    [Authored] public RatingConfigData RemoteConfigData { get; private set; } = new();
    [Authored] private RemoteConfigValueUpdater RemoteDefinition = new();

    public void OnRemoteUpdate() => RemoteDefinition.ReplaceValue<RatingConfigData>(value => RemoteConfigData = value);
}

[JsonTypeName("RatingConfig"), JsonObject(MemberSerialization.OptIn)]
public sealed class RatingConfigData
{
    /// <summary>He gives his stars in the game, not on its page in a store.</summary>
    [Authored, JsonProperty] public bool UseInAppReview { get; private set; }
    /// <summary>The offer whose reward it is.</summary>
    [Authored, JsonProperty] public string OfferId { get; private set; } = "";
    /// <summary>How often it is paid at most.</summary>
    [Authored, JsonProperty] public int MaxRewardClaimCount { get; private set; }

    // Each question has its own condition. One without is never asked.
    [Authored, JsonProperty] public ICondition? PrimaryOpenCondition { get; private set; }
    [Authored, JsonProperty] public ICondition? SecondaryOpenCondition { get; private set; }
    [Authored, JsonProperty] public ICondition? ExtraOpenCondition { get; private set; }
}
