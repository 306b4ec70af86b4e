namespace Wendamar.Framework.Visuals;

/// <summary>The screen that an interface was made for, and how far it may be stretched to fit another.</summary>
public sealed class CanvasScalerSettings : DataAsset
{
    /// <summary>Size of the reference area in canvas units.</summary>
    [Authored] public float RefrenceWidth = 540, RefrenceHeight = 960;
    /// <summary>Pixels that are kept free.</summary>
    [Authored] public float ShiftYTop, ShiftYBottom;
    /// <summary>Depth of the canvas before its camera.</summary>
    [Authored] public float DefaultZ = 90;
    /// <summary>Width by height of the widest and the narrowest screen that is filled.</summary>
    [Authored] public float MaximumAspectRatio = 2.3f, MinimumAspectRatio = 1.5f;
    /// <summary>Covers what lies outside the reference area.</summary>
    [Authored] public bool BlackBorder;
}
