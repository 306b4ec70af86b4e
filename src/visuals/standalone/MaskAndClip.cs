using Engine.Rendering;

namespace Wendamar.Framework.Visuals;

/// <summary>Shows an element through a mask that scrolls over it.</summary>
public sealed class AlphaMaskBasic : AMaterialEffect
{
    [Authored] public Texture? _Mask;
    /// <summary>Widths and heights of the mask in a second.</summary>
    [Authored] public float _OffsetXSpeed, _OffsetYSpeed;
    [Authored] public float _OffsetX, _OffsetY;
    [Authored] public bool _BlendModeAdd;

    protected override string ShaderName => "wd/AlphaMaskRepeat";

    /// <summary>Takes over a mask or blend mode that was changed.</summary>
    public void Refresh()
    {
        Material.SetTexture("_MainTex2", _Mask);
        SetBlendMode(_BlendModeAdd);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Refresh();
    }

    protected override void OnUpdate()
    {
        Material.SetFloat("_OffestX", _OffsetX += GetDeltaTime() * _OffsetXSpeed);
        Material.SetFloat("_OffestY", _OffsetY += GetDeltaTime() * _OffsetYSpeed);
    }
}

/// <summary>Turns the picture of an element and cuts off its lower part.</summary>
public sealed class ClipRotation : AMaterialEffect
{
    /// <summary>Radians in a second.</summary>
    [Authored] public float _RotationSpeed;
    /// <summary>The height below which nothing is seen, 0 to 1.</summary>
    [Authored] public float _ClipY;
    [Authored] public float _Rotation;

    protected override string ShaderName => "wd/anim/ClipRotation";

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Material.SetFloat("_ClipY", _ClipY);
    }

    protected override void OnUpdate() => Material.SetFloat("_Rotation", _Rotation += GetDeltaTime() * _RotationSpeed);
}
