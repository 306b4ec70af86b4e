using UI.Menu;
using UI.Shared;

namespace Shop;

/// <summary>Brings other deals of today for a song. At midnight they come by themselves, and the window goes.</summary>
public abstract class ADealsRefreshWindow<T> : WindowControllerExtended where T : AShopDealsManager<T>
{
    [Authored] private protected VideoButton adButton = null!;

    /// <summary>The player has his other deals: a song that began before midnight uses up none of the new day.</summary>
    private bool _isOver;

    private protected static T Deals => AGame.Service<T>();

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        _isOver = false;
        Deals.DayBegan.AddListener(End);
    }

    public override void OnWindowClosed(bool onPreload)
    {
        base.OnWindowClosed(onPreload);
        if (AGame.TryGetService(out T? deals))
            deals.DayBegan.RemoveListener(End);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        adButton.SignalVideoWatched.AddListener(RefreshOffersByAdd);
    }

    private protected void RefreshOffers()
    {
        Deals.ManualRefreshOffers();
        CloseWindow();
    }

    private void RefreshOffersByAdd()
    {
        if (_isOver)
            return;
        Deals.AdRefreshCountLeft--;
        RefreshOffers();
    }

    private void End()
    {
        _isOver = true;
        CloseWindow();
    }
}

/// <summary>Other deals cost gems once the bard has no song left for them.</summary>
public sealed class DailyDealsRefreshWindow : ADealsRefreshWindow<DailyDealsManager>
{
    [Authored] private PurchaseWithIngameCurrencyButton currencyButton = null!;

    public override void PrepareToOpenWindow(object? context)
    {
        base.PrepareToOpenWindow(context);
        var isForSong = Deals.IsAvailableAdRefresh && !adButton.IsRewardedVideoTurnedOff;
        adButton.SceneObject.SetActive(isForSong);
        currencyButton.SceneObject.SetActive(!isForSong);
        currencyButton.SetPurchaseCost(Deals.CurrentRefreshPrice);
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        currencyButton.SignalOnPurchaseSuccess.AddListener(RefreshOffers);
    }
}

/// <summary>Other gifts of the bard.</summary>
public sealed class AdvertisingCornerRefreshWindow : ADealsRefreshWindow<AdvertisingCornerManager>;
