using System;
using System.Numerics;

namespace Engine.Ui;

/// <summary>A visible element that knows how large it wants to be.</summary>
internal interface IPreferredSize
{
    /// <summary>In canvas units; the height may depend on the present width.</summary>
    Vector2 PreferredSize { get; }
}

/// <summary>What an element asks for along one axis.</summary>
internal readonly record struct LayoutSize(float Min, float Preferred, float Flexible)
{
    public static LayoutSize Of(RectTransform rect, int axis)
    {
        var group = rect.Group;
        var own = group != null ? group.Wanted(axis) : rect.Graphic is IPreferredSize graphic ? new LayoutSize(0, graphic.PreferredSize[axis], 0) : default;
        if (rect.LayoutElement is not { } element)
            return own;
        var min = Or(axis == 0 ? element.MinWidth : element.MinHeight, own.Min);
        var preferred = Or(axis == 0 ? element.PreferredWidth : element.PreferredHeight, own.Preferred);
        return new LayoutSize(min, Math.Max(min, preferred), Or(axis == 0 ? element.FlexibleWidth : element.FlexibleHeight, own.Flexible));
    }

    private static float Or(float authored, float measured) => authored >= 0 ? authored : measured;
}
