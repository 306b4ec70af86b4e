using Engine.Ui;

namespace Wendamar.Framework.Visuals;

/// <summary>Keeps an element from being stretched with its canvas.</summary>
public sealed class ScaleConstantRatio : Component
{
    [Authored] public bool Enabled = true;

    protected override void EachFrame()
    {
        base.EachFrame();
        var scale = Enabled && CanvasScalerCustom.Instance is { } canvas ? canvas.Scale : Vector2.One;
        Transform.LocalScale = new Vector3(Vector2.Min(Vector2.One, new Vector2(scale.Y / scale.X, scale.X / scale.Y)), 1);
    }
}

/// <summary>Scales something outside the canvas with it, once.</summary>
public sealed class ScaleCustomByCanvas : Component
{
    [Authored] public bool Enabled = true;

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (Enabled)
            Transform.LocalScale *= ScreenSizeHelper.GetCanvasScale();
    }
}

/// <summary>Lets a picture fill the screen, also beyond the reference area.</summary>
[Requires(typeof(Image))]
public sealed class ScaleImageFullscreen : Component
{
    /// <summary>Leaves out what the canvas keeps free above and below.</summary>
    [Authored] public bool EnabledCanvasShift;
    /// <summary>Follows the screen in each frame.</summary>
    [Authored] public bool AutoUpdate = true;

    public void Refresh()
    {
        if (CanvasScalerCustom.Instance is not { } canvas)
            return;
        var (below, above) = EnabledCanvasShift ? (canvas.Settings.ShiftYBottom, canvas.Settings.ShiftYTop) : (0, 0);
        var place = (RectTransform)Transform;
        place.AnchorMin = place.AnchorMax = new Vector2(0.5f);
        place.SizeDelta = new Vector2(Device.ScreenWidth, Device.ScreenHeight - below - above) / canvas.Scale;
        place.LocalPosition = new Vector3(0, ((below - above) / 2 - canvas.ShiftY) / canvas.Scale.Y, 0);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        Refresh();
    }

    protected override void EachFrame()
    {
        base.EachFrame();
        if (AutoUpdate)
            Refresh();
    }
}

/// <summary>Makes room for something at the lower edge by shrinking what scrolls above it.</summary>
public sealed class CanvasScalerAdvanced : Component
{
    /// <summary>Pixels.</summary>
    [Authored] public float _ShiftYBottom;
    [Authored] public SceneObject[] _ScrollItems = [];

    public void Refresh()
    {
        var scale = (Device.ScreenHeight - _ShiftYBottom) / Device.ScreenHeight;
        foreach (var item in _ScrollItems)
        {
            var place = item.Transform;
            place.LocalPosition = new Vector3(0, (Device.ScreenHeight > 800 ? scale : 1) * _ShiftYBottom / 2, place.LocalPosition.Z);
            place.LocalScale = new Vector3(scale, scale, place.LocalScale.Z);
        }
    }
}

public static class ScreenSizeHelper
{
    private const float PixelsPerPoint = 160;

    /// <summary>What the last canvas was scaled by.</summary>
    public static Vector3 GetCanvasScale() => CanvasScalerCustom.Instance is { } canvas ? new Vector3(canvas.Scale, canvas.Scale.Y) : Vector3.One;

    /// <summary>A width on a reference screen as one on this screen, in units of 1/160 inch.</summary>
    public static float GetDPIWitdth(float width, float screenWidhtReference) => width / screenWidhtReference * Device.ScreenWidth * PixelsPerPoint / GetDpi();
    public static float GetDPIHeight(float height, float screenHeightReference) => height / screenHeightReference * Device.ScreenHeight * PixelsPerPoint / GetDpi();

    /// <summary>96 on screens that do not tell.</summary>
    public static float GetDpi() => Device.Dpi > 0 ? Device.Dpi : 96;

    public static double GetDevicePixelRatio() => GetDpi() switch
    {
        <= 120 => 1,
        <= 160 => 0.75,
        <= 240 => 1,
        <= 320 => 1.5,
        <= 480 => 2,
        <= 640 => 3,
        _ => 4,
    };
}
