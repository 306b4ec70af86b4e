using Engine.Ui;
using UI;

namespace Shop;

/// <summary>The sections of the shop.</summary>
public enum ShopTab { Unknown, ChapterPacks, Chests, DailyDeals, Coins, Diamonds, AdvertisingShop, Premium, AdPotions, PremiumUnits }

/// <summary>Where a section stands on the page.</summary>
public readonly record struct ShopTabRectPair([property: Authored] ShopTab tab, [property: Authored] RectTransform? rect);

/// <summary>Brings the sections of the shop into view.</summary>
public sealed class ShopTabScroller : AViewBehaviour
{
    [Authored] private AutoScroller autoScroller = null!;
    [Authored] private List<ShopTabRectPair> tabs = [];

    private RectTransform? _destination;
    /// <summary>Where the page stood when it arrived.</summary>
    private float? _arrival;

    /// <summary>The section that was asked for, until the player scrolls on. Where the page ends it may not be at the top.</summary>
    public RectTransform? Destination => _arrival is { } arrival && Math.Abs(arrival - Position) > 0.001f ? null : _destination;

    private float Position => autoScroller.AttachedScroller.NormalizedPosition.Y;

    /// <summary>Null for a section that the page does not have.</summary>
    public RectTransform? GetRect(ShopTab tab) => tabs.Find(pair => pair.tab == tab).rect;

    public void ScrollToTab(ShopTab tab, bool immediate, Action? callback = null) => ScrollTo(GetRect(tab), immediate, callback);

    public void ScrollTo(RectTransform? section, bool immediate, Action? callback = null)
    {
        if (section == null)
            return;
        (_destination, _arrival) = (section, null);
        autoScroller.ScrollTo(section, immediate, () =>
        {
            if (_destination == section)
                _arrival = Position;
            callback?.Invoke();
        });
    }

    public void ScrollToTop(bool immediate, Action? callback = null)
    {
        _destination = null;
        autoScroller.ScrollToTop(immediate, callback);
    }

    public void ScrollToBottom(bool immediate, Action? callback = null)
    {
        _destination = null;
        autoScroller.ScrollToBottom(immediate, callback);
    }
}
