using Engine.Ui;
using Tavu.View.Behaviour;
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

    /// <summary>Null for a section that the page does not have.</summary>
    public RectTransform? GetRect(ShopTab tab) => tabs.Find(pair => pair.tab == tab).rect;

    public void ScrollToTab(ShopTab tab, bool immediate, Action? callback = null) => autoScroller.ScrollTo(GetRect(tab), immediate, callback);
    public void ScrollToTop(bool immediate, Action? callback = null) => autoScroller.ScrollToTop(immediate, callback);
    public void ScrollToBottom(bool immediate, Action? callback = null) => autoScroller.ScrollToBottom(immediate, callback);
}
