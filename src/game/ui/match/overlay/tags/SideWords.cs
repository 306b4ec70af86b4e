using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>Words to the right of a tag on the map. Where the screen would cut them off, they stand to its left.</summary>
public sealed class SideWords : Component
{
    /// <summary>From the edge of the tag, in canvas units.</summary>
    [Authored] private float _gap = 4;

    private CameraController? _camera;

    /// <summary>Something to the left of the tag must stay in sight. Then words without room to its right are left out.</summary>
    public bool IsLeftTaken { get; set; }

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (!_camera.Exists() && !AGame.TryGetService(out _camera) || _camera.MainCamera is not { } camera)
            return;
        var (words, tag) = ((RectTransform)Transform, (RectTransform)Transform.Parent!);
        var end = tag.ToWorld(new Vector3(tag.Rect.Max.X + _gap + words.Rect.Width, 0, 0));
        Stand(words, isLeft: camera.WorldToScreen(end).X > Device.ScreenWidth);
    }

    private void Stand(RectTransform words, bool isLeft)
    {
        var isHidden = isLeft && (IsLeftTaken || GetAbove<CellSign>() is { IsShared: true });
        words.LocalScale = isHidden ? Vector3.Zero : Vector3.One;
        words.AnchorMin = words.AnchorMax = new Vector2(isLeft ? 0 : 1, 0.5f);
        words.Pivot = new Vector2(isLeft ? 1 : 0, 0.5f);
        words.AnchoredPosition = new Vector2(isLeft ? -_gap : _gap, 0);
    }
}
