using Newtonsoft.Json;

namespace Shop;

/// <summary>Decides whether an offer may greet the player, and of which kinds.</summary>
public sealed class SpecialOffersPopupManager : AServiceManager<SpecialOffersPopupManager>
{
    [Authored] private SpecialPopupOffersRemoteConfig _config = new();
    [Authored] private RemoteConfigValueUpdater updater = new();
    [Authored] private WindowDefinition _windowDefinition = null!;

    public WindowDefinition WindowDefinition => _windowDefinition;
    /// <summary>Since the start of the game an offer has come that nobody had asked for.</summary>
    public bool HasGreeted { get; set; }

    public bool IsAllowedToOpenOffer() => _config is { IsOn: true } && _config.allow_popup_offer!.Evaluate();

    /// <param name="type">A <see cref="Levels.SpecialPopupOfferType"/>.</param>
    public bool IsGivenTypeBlocked(int type) => _config is { IsOn: true } && _config.blocked_types!.Contains(type);

    protected override void WhenCreated()
    {
        base.WhenCreated();
        updater.ReplaceValue<SpecialPopupOffersRemoteConfig>(config => _config = config);
    }
}

/// <summary>The names of its members are those of the values from outside.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class SpecialPopupOffersRemoteConfig
{
    [Authored, JsonProperty] public bool enabled;
    /// <summary>Before, no offer comes.</summary>
    [Authored, JsonProperty] public ICondition? allow_popup_offer;
    /// <summary>Numbers of the kinds that never come.</summary>
    [Authored, JsonProperty] public List<int>? blocked_types;

    /// <summary>One that says only half of it counts as switched off.</summary>
    internal bool IsOn => enabled && allow_popup_offer != null && blocked_types != null;
}
