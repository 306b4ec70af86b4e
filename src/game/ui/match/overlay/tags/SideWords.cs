using Engine.Rendering;
using Engine.Ui;
using Tavu.TurnBasedGame.Map.Controls;

namespace UI.LevelUI;

/// <summary>Words beside a tag on the map: to its right, to its left or above it, where they stay on the screen and lie over nobody. Where there is no such place, they are left out.</summary>
public sealed class SideWords : Component
{
    private static readonly Vector2[] Sides = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY];

    /// <summary>From the edge of the tag, in canvas units.</summary>
    [Authored] private float _gap = 4;

    private CameraController? _camera;

    protected override void EachLateFrame()
    {
        base.EachLateFrame();
        if (!_camera.Exists() && !AGame.TryGetService(out _camera) || _camera.MainCamera is not { } camera || GetAbove<CellSign>() is not { } tag)
            return;
        var words = (RectTransform)Transform;
        var free = Array.FindIndex(Sides, side => IsFree(GetPlace(words, tag, side), tag, camera));
        words.LocalScale = free < 0 ? Vector3.Zero : Vector3.One;
        if (free < 0)
            return;
        words.AnchorMin = words.AnchorMax = (Vector2.One + Sides[free]) / 2;
        words.Pivot = (Vector2.One - Sides[free]) / 2;
        words.AnchoredPosition = Sides[free] * _gap;
    }

    /// <summary>In the units of the tag.</summary>
    private Rect GetPlace(RectTransform words, CellSign tag, Vector2 side)
    {
        var around = ((RectTransform)tag.Transform).Rect;
        var middle = around.Center + side * ((around.Size + words.Rect.Size) / 2 + new Vector2(_gap));
        return new Rect(middle - words.Rect.Size / 2, words.Rect.Size);
    }

    private static bool IsFree(Rect place, CellSign tag, Camera camera)
    {
        var (low, high) = (camera.WorldToScreen(tag.Transform.ToWorld(new Vector3(place.Min, 0))), camera.WorldToScreen(tag.Transform.ToWorld(new Vector3(place.Max, 0))));
        return low.X >= 0 && high.X <= Device.ScreenWidth && high.Y <= Device.ScreenHeight && tag.GetAbove<CellSigns>()?.IsFree(place, tag) != false;
    }
}
