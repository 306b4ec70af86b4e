/*
 * Shows the daily or the limited-time packs, depending on which tab is on, as rows that grow in
 * one after the other. While the window is shown it listens to the manager, and a change of packs
 * redraws the list only if it concerns the open tab. Switching tabs, showing the window and such a
 * change all go through ShowCurrentTab.
 */
using Engine.Animation;
using Engine.Ui;
using Tavu.View;
using UI.Menu;

namespace Shop;

/// <summary>Sells the packs of today and of this week, behind a tab each.</summary>
public sealed class TimedPacksWindowController : WindowControllerExtended
{
    [Authored] private ScrollView scroller = null!;
    [Authored] private RowList itemDisplayPool = null!;
    [Authored] private Toggle dailyPacksButton = null!;
    [Authored] private Toggle limitedTimePacksButton = null!;
    /// <summary>The offers grow one after the other, in seconds.</summary>
    [Authored] private float tweenInTime = 0.2f;
    [Authored] private float tweenInItemDelay = 0.05f;
    [Authored] private Ease tweenInEase = Ease.InQuad;

    private static TimedPacksManager Packs => AGame.Service<TimedPacksManager>();

    protected override void WhenCreated()
    {
        base.WhenCreated();
        // One toggle is enough to listen to, because ShowCurrentTab decides by this one alone.
        dailyPacksButton.Changed.Add(_ => ShowCurrentTab());
    }

    protected override void OnShow()
    {
        base.OnShow();
        Packs.DailyPacksChanged.AddListener(OnDailyPacksChanged);
        Packs.LimitedTimePacksChanged.AddListener(OnLimitedTimePacksChanged);
        ShowCurrentTab();
    }

    protected override void OnHide()
    {
        // The manager may be gone by the time the window hides, so it is asked for without
        // insisting.
        if (AGame.TryGetService(out TimedPacksManager? packs))
        {
            packs.DailyPacksChanged.RemoveListener(OnDailyPacksChanged);
            packs.LimitedTimePacksChanged.RemoveListener(OnLimitedTimePacksChanged);
        }
        base.OnHide();
    }

    private void OnDailyPacksChanged()
    {
        if (dailyPacksButton.IsOn)
            ShowCurrentTab();
    }

    private void OnLimitedTimePacksChanged()
    {
        if (limitedTimePacksButton.IsOn)
            ShowCurrentTab();
    }

    /// <summary>
    /// With no current offer the list is empty, and the window shows no rows.
    /// </summary>
    private void ShowCurrentTab() => DisplayPacks((dailyPacksButton.IsOn ? Packs.CurrentDailyPackOffer : Packs.CurrentLimitedTimePackOffer)?.Offers ?? []);

    private void DisplayPacks(List<TimedOfferDefinition> offers)
    {
        scroller.NormalizedPosition = new Vector2(0, 1);
        itemDisplayPool.Fill<TimedOfferDefinition, TimedPackItemDisplayController>(offers, (item, offer) => item.SetOffer(offer));
        foreach (var (place, item) in itemDisplayPool.Rows.Index())
        {
            // A redraw can come while rows are still growing. Their old tweens are ended first, or
            // they would go on changing the scale that is set to zero here.
            Tweens.KillAll(item.Transform);
            item.Transform.LocalScale = Vector3.Zero;
            // With the default values the fourth row, at place 3, waits 0.15 seconds and has its
            // full size after 0.35.
            item.Transform.TweenScale(1, tweenInTime).Eased(tweenInEase).Delay(place * tweenInItemDelay).RealTime();
        }
    }
}
