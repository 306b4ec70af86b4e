using Engine.Ui;
using Tavu.Services;
using Tavu.View;

namespace Shop;

/// <summary>The sections of the shop in a list beside the page: a tap scrolls there, and scrolling moves the mark.</summary>
public sealed class ShopTabRows : Component
{
    /// <summary>A section counts as reached when it is that close to the upper edge, in canvas units.</summary>
    private const float Reached = 90;

    [Authored] private RowList Rows = null!;
    [Authored] private ShopTabScroller Scroller = null!;
    [Authored] private ScrollView View = null!;

    private List<ShopTabViewItem> _tabs = [];

    public void Show(List<ShopTabViewItem> tabs)
    {
        _tabs = tabs;
        Rows.Fill(tabs, ShowRow, GoTo);
        MarkSeen();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        View.Scrolled.Add(_ => MarkSeen());
    }

    private static void ShowRow(SceneObject row, ShopTabViewItem tab)
    {
        row.Transform.FindChild("Icon")!.Require<Image>().Sprite = tab.Icon;
        row.Transform.FindChild("Label")!.Require<LocalizedText>().Term = tab.Name;
        row.Require<NotificationIconDisplay>().Notification = tab.Notes;
    }

    /// <summary>Marks it at once: the last sections share the end of the page, and from one to the other nothing scrolls.</summary>
    private void GoTo(ShopTabViewItem tab)
    {
        Scroller.ScrollTo((RectTransform)tab.Transform, immediate: false);
        MarkSeen();
    }

    private void MarkSeen()
    {
        if (_tabs.Count == 0)
            return;
        var view = (RectTransform)View.Transform;
        var seen = _tabs.Find(tab => tab.Transform == Scroller.Destination) ?? _tabs.FindLast(tab => view.ToLocal(tab.Transform.Position).Y >= view.Rect.Max.Y - Reached) ?? _tabs[0];
        foreach (var (row, tab) in Rows.Rows.Zip(_tabs))
            row.Transform.FindChild("Chosen")!.SceneObject.SetActive(tab == seen);
    }
}
