using System;
using System.Collections.Generic;
using Engine.Animation;

namespace Engine.Ui;

/// <summary>Pages side by side, of which one always comes to rest in the middle, or at the left edge. They stand in the content of the scroll view beside it.</summary>
[Requires(typeof(ScrollView))]
public sealed class SnapScroll : Component, IBeforeDrag, IEndDrag
{
    private const float SnapSeconds = 0.3f, FlickSeconds = 0.2f;

    private readonly List<SceneObject> _pages = [];
    private Tween? _motion;

    public int Page { get; private set; }
    public int PageCount => _pages.Count;
    /// <summary>The last one that can be the present one.</summary>
    public int LastPage => !FromEdge ? Math.Max(0, _pages.Count - 1) : Step > 0 ? Maths.Ceil((Width - View.View.Rect.Width) / Step) : 0;
    /// <summary>Canvas units between two pages.</summary>
    [Authored] public float Spacing { get; set; }
    /// <summary>Several pages are seen at a time; the present one stands at the left edge.</summary>
    [Authored] public bool FromEdge { get; set; }
    [Authored] public BoundEvent<int> PageChanged { get; private set; } = new();

    /// <summary>Call <see cref="UpdateLayout"/> after the last one.</summary>
    public void AddPage(SceneObject page)
    {
        page.Transform.SetParent(Content, keepWorld: false);
        page.Transform.MoveLast();
        _pages.Add(page);
    }

    /// <summary>Hides them; whoever made them keeps them.</summary>
    public void RemoveAllPages()
    {
        foreach (var page in _pages)
            if (page.Exists())
                page.SetActive(false);
        _pages.Clear();
        Page = 0;
    }

    public void GoTo(int page)
    {
        if (_pages.Count == 0)
            return;
        page = Math.Clamp(page, 0, LastPage);
        _motion?.Kill();
        View.Stop();
        _motion = Content.TweenAnchoredPositionX(PlaceOf(page), SnapSeconds).Eased(Ease.OutCubic).RealTime().On(this);
        if (Page == page)
            return;
        Page = page;
        PageChanged.Invoke(page);
    }

    /// <summary>Places the pages and shows the present one at once.</summary>
    public void UpdateLayout()
    {
        _motion?.Kill();
        _pages.RemoveAll(static p => !p.Exists());
        Page = Math.Clamp(Page, 0, LastPage);
        var content = Content;
        content.AnchorMin = content.AnchorMin with { X = 0 };
        content.AnchorMax = content.AnchorMax with { X = 0 };
        content.Pivot = content.Pivot with { X = 0 };
        content.SetSize(0, Width);
        for (var i = 0; i < _pages.Count; i++)
        {
            var rect = (RectTransform)_pages[i].Transform;
            rect.PlaceInParent(0, (FromEdge ? 0 : (View.View.Rect.Width - rect.Rect.Width) / 2) + i * Step, rect.Rect.Width);
        }
        content.AnchoredPosition = content.AnchoredPosition with { X = PlaceOf(Page) };
    }

    public void WhenBeforeDrag(PointerEvent e) => _motion?.Kill();

    public void WhenDragEnds(PointerEvent e)
    {
        var place = Content.AnchoredPosition.X + View.Velocity.X * FlickSeconds;
        GoTo(Step > 0 ? Math.Clamp(Maths.Round(-place / Step), Page - 1, Page + 1) : 0);
    }

    protected override void WhenRectChanged()
    {
        base.WhenRectChanged();
        if (_pages.Count > 0)
            UpdateLayout();
    }

    private ScrollView View => Require<ScrollView>();
    private RectTransform Content => View.Content ?? throw new InvalidOperationException($"The scroll view '{SceneObject.Name}' has no content for its pages.");

    /// <summary>From one page's middle to the next.</summary>
    private float Step
    {
        get
        {
            var widest = 0f;
            foreach (var page in _pages)
                widest = Math.Max(widest, ((RectTransform)page.Transform).Rect.Width);
            return widest + Spacing;
        }
    }

    private float Width => Math.Max(View.View.Rect.Width, FromEdge ? _pages.Count * Step - Spacing : View.View.Rect.Width + (_pages.Count - 1) * Step);
    private float PlaceOf(int page) => -Math.Min(page * Step, Width - View.View.Rect.Width);
}
