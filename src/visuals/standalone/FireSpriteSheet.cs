using Engine.Rendering;

namespace Wendamar.Framework.Visuals;

/// <summary>Lets flames burn over an element.</summary>
public sealed class FireSpriteSheet : AMaterialEffect
{
    /// <summary>Eight rows of eight pictures, from the upper left; the game's own flames if left empty.</summary>
    [Authored] public Texture? FireSheet;
    [Authored] public float _Alpha = 1;
    /// <summary>The pictures that are used.</summary>
    [Authored] public float _Value1 = 64;
    /// <summary>Speed; 1 shows 30 pictures in a second.</summary>
    [Authored] public float _Value2 = 1;
    /// <summary>Brightness of the flames.</summary>
    [Authored] public float _Value3 = 1;
    /// <summary>How far above the element they begin, as a share of its height.</summary>
    [Authored] public float _Value4;

    protected override string ShaderName => "wd/anim/FireSheet";

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Material.SetTexture("_MainTex2", FireSheet.OrNull() ?? Assets.Load<Texture>("FireSheet"));
    }

    protected override void OnUpdate()
    {
        Material.SetFloat("_Alpha", 1 - _Alpha);
        Material.SetFloat("_Value1", _Value1);
        Material.SetFloat("_Value2", _Value2);
        Material.SetFloat("_Value3", _Value3);
        Material.SetFloat("_Value4", _Value4);
        Material.SetFloat("_TimeS", Clock.TimeScale > 1 ? 1.25f : 1);
    }
}
