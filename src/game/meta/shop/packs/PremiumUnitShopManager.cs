/*
 * Puts one guest in front of the shop and changes him by a timer. WhenCreated asks for the remote
 * settings, then waits for the timer service, and Initialize connects the listener to it. When the
 * timer reaches a state other than running or undefined, SetNextPremiumUnit starts it anew and
 * draws the next guest by weight. Only the guest is saved; his offer is looked up at each call and
 * so follows what is available at that moment.
 */
using InventorySystem;
using Newtonsoft.Json;
using Tavu.Offers;
using Tavu.Timer;

namespace Shop.PremiumUnits;

/// <summary>Has one guest after the other stand in front of the shop, for some days each.</summary>
public sealed class PremiumUnitShopManager : AServiceManager<PremiumUnitShopManager>
{
    /// <summary>Ends when the next guest comes.</summary>
    [Authored] private TimerListener timerListener = new();
    [Authored] private UTimeSpan _timeToShowPremiumUnit = new();
    [Authored] private PremiumUnitSettings _settings = new();
    [Authored] private RemoteConfigValueUpdater remoteDefinitionData = new();

    private ITimerManager? _timerManager;

    public TimerListener Timer => timerListener;

    private static UnitItemDefinition? Featured
    {
        get => SaveData.ApplicationData.CurrentPremiumUnitDisplayed;
        set => SaveData.ApplicationData.CurrentPremiumUnitDisplayed = value;
    }

    public List<PremiumUnitGroupDefinition> GetAllOffers() => AGame.Service<IOfferManager>().GetOfferGenerator<PremiumUnitsOfferGenerator>()?.Definitions ?? [];
    public bool HasAnyAvailableOffers() => GetAllOffers().Exists(group => group.HasAvailableOffer());

    /// <summary>One of each guest who can be hired.</summary>
    public List<PremiumUnitOfferDefinition> GetAllAvailableUnits() =>
        [.. GetAllOffers().Select(group => group.TryGetAvailableOffer(out var offer) ? offer : null).OfType<PremiumUnitOfferDefinition>()];

    /// <summary>The guest who stands in front.</summary>
    public bool TryGetCurrentOffer([NotNullWhen(true)] out PremiumUnitOfferDefinition? offer) => TryGetOfferForUnit(Featured, out offer);

    public bool TryGetOfferForUnit(UnitItemDefinition? unit, [NotNullWhen(true)] out PremiumUnitOfferDefinition? offer)
    {
        // A group without an available offer does not end the search, so a later group of the same
        // unit may still answer.
        foreach (var group in GetAllOffers())
            if (group.UnitGroupID == unit && group.TryGetAvailableOffer(out offer))
                return true;
        offer = null;
        return false;
    }

    /// <summary>Another guest steps forward. If there is none, the present one stays as long as he can be hired.</summary>
    public void SetNextPremiumUnit()
    {
        // Started before the draw and whatever its result, so there is another try after the same
        // span even if nobody was found. A span of 3 days makes 259200 seconds. Before Initialize
        // has run there is no timer manager, and no timer is started.
        _timerManager?.CreateTimer(timerListener.TimerID!, (float)_timeToShowPremiumUnit.timeSpan.TotalSeconds);
        // The present guest is left out so that he does not follow himself. With two others
        // available, of priority 3 and 1, the first has 3 chances in 4.
        var next = new WeightedRandomBag<PremiumUnitGroupDefinition>(GetAllOffers(), group => _settings.GetUnitPriority(group.UnitGroupID),
            group => group.UnitGroupID != Featured && group.HasAvailableOffer()).GetRandom();
        // The present guest was not in the bag, so an empty draw says nothing about him and he is
        // checked separately. If he cannot be hired either, nobody stands in front.
        if (next != null)
            Featured = next.UnitGroupID;
        else if (!TryGetCurrentOffer(out _))
            Featured = null;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // First, since the next guest may be drawn at once.
        remoteDefinitionData.ReplaceValue<PremiumUnitSettings>(settings => _settings = settings);
        AGame.AddOnServiceCallback<ITimerManager>(Initialize);
    }

    protected override void WhenDestroyed()
    {
        // AGame may be gone before this manager is, so it is asked for its instance first.
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<ITimerManager>(Initialize);
        timerListener.Dispose();
        base.WhenDestroyed();
    }

    private void Initialize(ITimerManager timers)
    {
        // The manager is stored and the handler added before the listener is enabled, so a change
        // signalled from then on reaches SetNextPremiumUnit with a manager that can start the
        // timer.
        _timerManager = timers;
        timerListener.SignalOnTimerStateChange.AddListener(OnTimerChanged);
        timerListener.Enable();
    }

    private void OnTimerChanged(TimerState state)
    {
        // A running timer means that the present guest still has time left, and an undefined state
        // is no reason to change him either.
        if (state is not (TimerState.Running or TimerState.Undefined))
            SetNextPremiumUnit();
    }

    /// <summary>Which guests come more often.</summary>
    [JsonTypeName("PremUnitSet"), JsonObject(MemberSerialization.OptIn)]
    public sealed class PremiumUnitSettings
    {
        /// <summary>
        /// The first entry of a unit counts; later ones for the same unit have no effect.
        /// </summary>
        [Authored, JsonProperty] private List<UnitPriorityToShow> unitPrioritiesToShows = [];

        /// <summary>1 for those who are not named.</summary>
        public float GetUnitPriority(UnitItemDefinition unit) =>
            unitPrioritiesToShows.FindIndex(entry => entry.Unit == unit) is var index and >= 0 ? unitPrioritiesToShows[index].Priority : 1;
    }

    [JsonObject(MemberSerialization.OptIn)]
    public readonly record struct UnitPriorityToShow([property: Authored, JsonProperty] UnitItemDefinition Unit, [property: Authored, JsonProperty] float Priority);
}
