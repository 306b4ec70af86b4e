using Tavu.Adverts;
using Tavu.Services;
using Tavu.Timer;

namespace Shop;

/// <summary>Has the badges of the shop say that the bard opens a chest for a song. Whoever has its key needs no song.</summary>
public sealed class SongChestNotes : Component
{
    [Authored] private GlobalNotificationHolder Notes = null!;
    /// <summary>The keys of the chests, and the timers that keep the bard away from them.</summary>
    [Authored] private CurrencyFreeTimerID[] Chests = [];

    private List<TimerListener> _timers = [];

    private static ICurrencyManager Currencies => AGame.Service<ICurrencyManager>();

    protected override void WhenStarted()
    {
        base.WhenStarted();
        _timers = [.. Chests.Select(chest => new TimerListener(chest.TimerID))];
        foreach (var timer in _timers)
        {
            timer.SignalOnTimerStateChange.AddListener(_ => Count());
            timer.Enable();
        }
        Currencies.SignalOnCurrencyChange.AddListener(OnCurrencyChanged);
        Count();
    }

    protected override void WhenDestroyed()
    {
        _timers.ForEach(timer => timer.Dispose());
        if (AGame.TryGetService(out ICurrencyManager? currencies))
            currencies.SignalOnCurrencyChange.RemoveListener(OnCurrencyChanged);
        base.WhenDestroyed();
    }

    private void OnCurrencyChanged(ACurrencyPocket pocket, object _)
    {
        if (Chests.Any(chest => chest.CurrencyDefinition == pocket.Definition))
            Count();
    }

    private void Count()
    {
        var sings = AGame.TryGetService(out IAds? ads) && !ads.IsRewardedVideoTurnedOff;
        Notes.OwnNotificationsCount = sings ? Chests.Zip(_timers).Count(chest => chest.Second.State == TimerState.Expired && !HasKey(chest.First)) : 0;
    }

    private static bool HasKey(CurrencyFreeTimerID chest) => Currencies.GetAmount((CurrencyDefinitionInt)chest.CurrencyDefinition!) > 0;
}
