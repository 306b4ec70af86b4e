using Engine.Rendering;

namespace Wendamar.Framework.Visuals;

/// <summary>Lets the picture of an element scroll for ever, behind a mask if there is one.</summary>
public sealed class InfiniteMove : AMaterialEffect
{
    [Authored] public Texture? _Mask;
    /// <summary>Widths and heights of the picture in a second.</summary>
    [Authored] public float _OffsetXSpeed, _OffsetYSpeed;
    [Authored] public float _OffsetX, _OffsetY;
    /// <summary>How often the picture is repeated.</summary>
    [Authored] public float _ScaleX = 1, _ScaleY = 1;
    [Authored] public float _Brightness = 1;
    /// <summary>The offset that leads back, and to where. Two equal numbers let it go on.</summary>
    [Authored] public Vector2 ZoneX, ZoneY;
    [Authored] public bool _BlendModeAdd;

    protected override string ShaderName => "wd/anim/InfiniteMove2";

    /// <summary>Takes over a mask or blend mode that was changed.</summary>
    public void Refresh()
    {
        Material.SetKeyword("ALPHA_MASK", _Mask.Exists());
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
        _OffsetX = Move(_OffsetX, _OffsetXSpeed, ZoneX);
        _OffsetY = Move(_OffsetY, _OffsetYSpeed, ZoneY);
        Material.SetFloat("_Brightness", _Brightness);
        Material.SetTextureOffset("_MainTex", new Vector2(_OffsetX, _OffsetY));
        Material.SetTextureScale("_MainTex", new Vector2(_ScaleX, _ScaleY));
    }

    private float Move(float offset, float speed, Vector2 zone)
    {
        offset += GetDeltaTime() * speed;
        var isBeyond = speed > 0 && offset > zone.X || speed < 0 && offset < zone.X;
        return zone.X != zone.Y && isBeyond ? zone.Y : offset;
    }
}
