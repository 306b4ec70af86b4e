using Tavu.Services;

namespace Shop;

/// <summary>Has the badges of the shop say that the gift of the day waits.</summary>
[Requires(typeof(DailyDealsManager))]
public sealed class FreeDealNotes : Component
{
    [Authored] private GlobalNotificationHolder Notes = null!;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Require<DailyDealsManager>().OffersRefreshed.AddListener(Count);
        Count();
    }

    private void Count() => Notes.OwnNotificationEnabled = Require<DailyDealsManager>().IsAvailableFreeDeal;
}
