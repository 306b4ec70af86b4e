/*
 * Keeps two timed offers, one for the day and one for the week, in the application save data, each
 * paired with its own timer. Once the offer manager is there, BeginPacks fetches the generator,
 * listens to both timers and checks each pack once. From then on a timer's change of state leads
 * back to the matching Try method, which draws a pack, restarts the timer and signals the change
 * only when the old pack is over.
 */
using Tavu.Offers;
using Tavu.Timer;

namespace Shop;

/// <summary>Draws the pack of the day, anew at midnight, and that of the week, anew when Monday begins.</summary>
public sealed class TimedPacksManager : AServiceManager<TimedPacksManager>
{
    [Authored] private BaseTimerController dailyPacksTimer = null!;
    [Authored] private BaseTimerController limitedTimePacksTimer = null!;

    /// <summary>
    /// Set by BeginPacks before it attaches the listeners. Both Try methods need it as soon as a
    /// pack is over.
    /// </summary>
    private TimedPackOfferGenerator? _offerGenerator;

    public Signal DailyPacksChanged { get; } = new();
    public Signal LimitedTimePacksChanged { get; } = new();

    public TimedOfferPack? CurrentDailyPackOffer
    {
        get => SaveData.ApplicationData.CurrentDailyPackOffer;
        set => SaveData.ApplicationData.CurrentDailyPackOffer = value;
    }

    public TimedOfferPack? CurrentLimitedTimePackOffer
    {
        get => SaveData.ApplicationData.CurrentLimitedTimePackOffer;
        set => SaveData.ApplicationData.CurrentLimitedTimePackOffer = value;
    }

    public void TryInitializeDailyPacks()
    {
        if (!IsOver(dailyPacksTimer, CurrentDailyPackOffer))
            return;
        // The pack is stored before the timer starts, so a listener that the start calls finds
        // both in place and draws no second one.
        CurrentDailyPackOffer = _offerGenerator!.GenerateRandomDailyPack();
        dailyPacksTimer.StartTimerUntilMidnight();
        DailyPacksChanged.DispatchGuarded();
    }

    public void TryInitializeLimitedTimePacks()
    {
        if (!IsOver(limitedTimePacksTimer, CurrentLimitedTimePackOffer))
            return;
        CurrentLimitedTimePackOffer = _offerGenerator!.GenerateRandomLimitedTimePack();
        // Whoever comes on a Sunday would have it for some hours only: he keeps it through the next week.
        var today = limitedTimePacksTimer.GetCurrentLocalDateTime().Date;
        // Sunday is 0 and Saturday 6, so this is 7 minus the day. Wednesday gives 4, and the timer
        // ends 5 days on, next Monday. Sunday gives 7, and it ends after 8 days, on the Monday
        // after next.
        var daysToSunday = (DayOfWeek.Saturday - today.DayOfWeek) + 1;
        limitedTimePacksTimer.StartTimerUntil(today.AddDays(daysToSunday + 1));
        LimitedTimePacksChanged.DispatchGuarded();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        AGame.AddOnServiceCallback<IOfferManager>(BeginPacks);
    }

    protected override void WhenDestroyed()
    {
        if (AGame.HasInstance)
            AGame.RemoveOnServiceCallback<IOfferManager>(BeginPacks);
        base.WhenDestroyed();
    }

    private void BeginPacks(IOfferManager offers)
    {
        _offerGenerator = offers.GetOfferGenerator<TimedPackOfferGenerator>();
        if (_offerGenerator == null)
        {
            Debug.LogError("[DailyDeals] Missing offer generator!");
            return;
        }
        dailyPacksTimer.SignalOnTimerStateChange.AddListener(_ => TryInitializeDailyPacks());
        limitedTimePacksTimer.SignalOnTimerStateChange.AddListener(_ => TryInitializeLimitedTimePacks());
        // A timer that ran out earlier need not signal again, so both are checked once by hand.
        TryInitializeDailyPacks();
        TryInitializeLimitedTimePacks();
    }

    /// <summary>Also without a pack, as after a lost save. Before the timer is known nothing can be said.</summary>
    private static bool IsOver(BaseTimerController timer, TimedOfferPack? pack) => timer.State != TimerState.Undefined && (!timer.IsRunning || pack == null);
}
