/*
 * Decides whether banners and interstitials may appear, by evaluating conditions from a config
 * that a remote update can replace.
 */
using Newtonsoft.Json;

namespace Shop;

/// <summary>Whether anything may be shown that the player has not asked for.</summary>
public sealed class AdvertisingSystemsLogicConditionsHandler : DataAsset, IRemoteConfigUpdatable
{
    [Authored] private AdvertisingSystemsConditions? _config;
    [Authored] private RemoteConfigValueUpdater updater = new();

    public AdvertisingSystemsConditions? Config => _config;

    /// <summary>
    /// Only a condition that evaluates to false forbids: a missing config or condition gives null,
    /// which becomes true.
    /// </summary>
    public bool CanBannersBeShown() => _config?.BannersCondition?.Evaluate() ?? true;
    public bool CanInterstisialsBeShown() => _config?.InterstitialsCondition?.Evaluate() ?? true;

    /// <summary>
    /// The whole config is exchanged, and no old condition is merged into the new one.
    /// </summary>
    public void OnRemoteUpdate() => updater.ReplaceValue<AdvertisingSystemsConditions>(value => _config = value);
}

/// <summary>A missing condition allows everything.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class AdvertisingSystemsConditions
{
    [Authored, JsonProperty("interstitials_condition")] public ICondition? InterstitialsCondition;
    [Authored, JsonProperty("banners_condition")] public ICondition? BannersCondition;
}
