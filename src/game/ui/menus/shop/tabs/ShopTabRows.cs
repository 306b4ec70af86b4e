using Engine.Ui;
using Tavu.Services;
using Tavu.View;
using UI;

namespace Shop;

/// <summary>The sections of the shop in a list beside the page: a tap scrolls there, and scrolling moves the mark.</summary>
public sealed class ShopTabRows : Component
{
    /// <summary>A section counts as reached when it is that close to the upper edge, in canvas units.</summary>
    private const float Reached = 90;

    [Authored] private RowList Rows = null!;
    [Authored] private AutoScroller Scroller = null!;

    private IReadOnlyList<ShopTabViewItem> _tabs = [];
    /// <summary>The one that was tapped stays marked where the page ends before it is at the top.</summary>
    private (ShopTabViewItem Tab, float Position)? _chosen;

    private float Position => Scroller.AttachedScroller.NormalizedPosition.Y;

    public void Show(IReadOnlyList<ShopTabViewItem> tabs)
    {
        _tabs = tabs;
        Rows.Fill(tabs, ShowRow, Choose);
        MarkSeen();
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        Scroller.AttachedScroller.Scrolled.Add(_ => MarkSeen());
    }

    private static void ShowRow(SceneObject row, ShopTabViewItem tab)
    {
        row.Transform.FindChild("Icon")!.Require<Image>().Sprite = tab.Icon;
        row.Transform.FindChild("Label")!.Require<LocalizedText>().Term = tab.Name;
        row.Require<NotificationIconDisplay>().Notification = tab.Notes;
    }

    private void Choose(ShopTabViewItem tab)
    {
        _chosen = (tab, float.NaN);
        Scroller.ScrollTo((RectTransform)tab.Transform, immediate: false, () => _chosen = _chosen?.Tab == tab ? (tab, Position) : _chosen);
        Mark(tab);
    }

    private void MarkSeen()
    {
        if (_tabs.Count == 0)
            return;
        if (_chosen is { } chosen && (float.IsNaN(chosen.Position) || Math.Abs(chosen.Position - Position) < 0.001f))
        {
            Mark(chosen.Tab);
            return;
        }
        _chosen = null;
        var view = (RectTransform)Scroller.Transform;
        Mark(_tabs.LastOrDefault(tab => view.ToLocal(tab.Transform.Position).Y >= view.Rect.Max.Y - Reached) ?? _tabs[0]);
    }

    private void Mark(ShopTabViewItem seen)
    {
        foreach (var (row, tab) in Rows.Rows.Zip(_tabs))
            row.Transform.FindChild("Chosen")!.SceneObject.SetActive(tab == seen);
    }
}
