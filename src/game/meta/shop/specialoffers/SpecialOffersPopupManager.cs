using Newtonsoft.Json;
using Tavu.Timer;

namespace Shop;

/// <summary>Decides whether an offer may greet the player, and of which kinds.</summary>
public sealed class SpecialOffersPopupManager : AServiceManager<SpecialOffersPopupManager>
{
    private const string PeaceTimer = "offerPopup";

    [Authored] private SpecialPopupOffersRemoteConfig _config = new();
    [Authored] private RemoteConfigValueUpdater updater = new();
    [Authored] private WindowDefinition _windowDefinition = null!;

    /// <summary>Between two offers that nobody has asked for, of whichever kind.</summary>
    [Authored] private float _hoursOfPeace;

    public WindowDefinition WindowDefinition => _windowDefinition;
    public bool LeavesInPeace => AGame.Service<ITimerManager>().IsTimerRunning(PeaceTimer);

    public void BeginPeace() => AGame.Service<ITimerManager>().CreateTimer(PeaceTimer, TimeSpan.FromHours(_hoursOfPeace));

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
