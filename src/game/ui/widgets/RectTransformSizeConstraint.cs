using Engine.Ui;

namespace Utils;

/// <summary>Others, wherever they stand, are as large as this one.</summary>
public sealed class RectTransformSizeConstraint : Component
{
    [Authored] private List<RectTransform> controlledRectTransforms = [];

    protected override void WhenRectChanged()
    {
        base.WhenRectChanged();
        var size = ((RectTransform)Transform).Rect.Size;
        foreach (var controlled in controlledRectTransforms)
            controlled.SizeDelta += size - controlled.Rect.Size;
    }
}
