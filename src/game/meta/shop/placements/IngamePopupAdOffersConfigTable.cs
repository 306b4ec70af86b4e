using Newtonsoft.Json;

namespace Shop;

/// <summary>How often the windows of a match offer something for a song of the bard, and for how long.</summary>
public sealed class IngamePopupAdOffersConfigTable : DataAsset, IRemoteConfigUpdatable
{
    [Authored] public IngamePopupAdOffersConfig? Config { get; set; }
    [Authored] private RemoteConfigValueUpdater remoteDefinition = new();

    public void OnRemoteUpdate() => remoteDefinition.ReplaceValue<IngamePopupAdOffersConfig>(value => Config = value);
}

public sealed class IngamePopupAdOffersConfig
{
    /// <summary>Seconds for which an offer stays open.</summary>
    [Authored, JsonProperty("expiration_time")] public int ExpirationTime;
    /// <summary>What it costs without the advert.</summary>
    [Authored, JsonProperty("premium_price")] public CurrencyAmountInt? PremiumPrice;
    /// <summary>Discoveries give their bonus through the lucky wheel.</summary>
    [Authored, JsonProperty("use_lucky_wheel")] public bool UseLuckyWheel;
    /// <summary>By the id of the offer.</summary>
    [Authored, JsonProperty("placements")] public Dictionary<string, IngamePopupAdOffersConfigPlacement>? Placements;
}

/// <summary>How likely an offer is, from 0 to 1: until it has been made in a match, and later in the same one.</summary>
public sealed class IngamePopupAdOffersConfigPlacement
{
    [Authored, JsonProperty("first_show_chance")] public float FirstShowChance;
    [Authored, JsonProperty("secondary_show_change")] public float SecondaryShowChance;
}
