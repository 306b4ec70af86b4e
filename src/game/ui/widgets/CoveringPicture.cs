using Engine.Ui;

namespace Utils;

/// <summary>Lets a picture below it grow in a window that is very wide or high, so that nothing shows beside it.</summary>
public sealed class CoveringPicture : Component
{
    [Authored] private RectTransform _picture = null!;

    protected override void WhenRectChanged()
    {
        base.WhenRectChanged();
        var share = ((RectTransform)Transform).Rect.Size / _picture.Rect.Size;
        _picture.LocalScale = new Vector3(Math.Max(1, Math.Max(share.X, share.Y)));
    }
}
