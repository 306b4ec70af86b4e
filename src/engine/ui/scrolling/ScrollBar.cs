using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>Tells how much of the scroll view around it is seen, and which part. Runs along its parent; gone while everything is seen.</summary>
[Requires(typeof(RectTransform))]
public sealed class ScrollBar : Component
{
    private ScrollView? _view;

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        _view ??= GetAbove<ScrollView>();
        if (_view?.Content is not { } content || !content.Exists())
            return;
        var share = _view.View.Rect.Height / Math.Max(1, content.AreaIn(_view.View).Height);
        if (Get<Graphic>() is { } bar)
            bar.IsEnabled = share < 0.999f;
        share = Math.Min(share, 1);
        var low = Math.Clamp(_view.NormalizedPosition.Y, 0, 1) * (1 - share);
        var place = (RectTransform)Transform;
        if (place.AnchorMin.Y == low && place.AnchorMax.Y == low + share)
            return;
        place.AnchorMin = new Vector2(place.AnchorMin.X, low);
        place.AnchorMax = new Vector2(place.AnchorMax.X, low + share);
    }
}
