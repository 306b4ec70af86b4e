using System.Collections.Generic;

namespace Engine.Ui;

/// <summary>Places active children in sibling order.</summary>
public abstract class LayoutGroup : LayoutPart
{
    private Padding _padding;
    private Alignment _alignment;
    private LayoutSize _width, _height;

    [Authored] public Padding Padding { get => _padding; set => Change(ref _padding, value); }
    /// <summary>Where the children stand when there is more room than they need.</summary>
    [Authored] public Alignment Alignment { get => _alignment; set => Change(ref _alignment, value); }

    internal List<RectTransform> Placed { get; } = [];

    internal LayoutSize Wanted(int axis) => axis == 0 ? _width : _height;

    internal void Measure(int axis)
    {
        if (axis == 0)
            _width = MeasureChildren(axis);
        else
            _height = MeasureChildren(axis);
    }

    internal void CollectChildren()
    {
        Placed.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
            if (Transform.Child(i) is RectTransform { SceneObject.ActiveSelf: true } child && child.LayoutElement is not { Ignore: true })
                Placed.Add(child);
    }

    internal abstract LayoutSize MeasureChildren(int axis);
    internal abstract void PlaceChildren(int axis);

    /// <summary>Puts a child at a distance from the lower left corner of the group's rectangle.</summary>
    private protected void Place(RectTransform child, int axis, float from, float? size = null) =>
        child.PlaceInParent(axis, from, size ?? child.Rect.Size[axis]);

    private protected override void Register(RectTransform rect, bool on) => rect.Group = on ? this : rect.Group == this ? null : rect.Group;
}
