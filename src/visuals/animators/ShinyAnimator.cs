using Engine.Animation;
using Engine.Rendering;
using Wendamar.Framework.Animation.TimeControler;

namespace Wendamar.Framework.Visuals.DynamicMaterial.Animator.Shiny;

/// <summary>Lets a band of light run over the element on its object.</summary>
[Requires(typeof(DynamicMaterial))]
public sealed class ShinyAnimator : TimeAnimatorEngine
{
    /// <summary>The way of the light.</summary>
    public enum ShinyType { CLASSIC, LEFT, TOP, CENTER, CUSTOM }

    [Authored] public ShinyType _ShinyType;
    /// <summary>The custom way: its bright places are reached first.</summary>
    [Authored] public Texture? CustomTexture;
    /// <summary>Where the light is at the start and at the end, from 1 on the brightest places to 0 on the darkest.</summary>
    [Authored] public Vector2 ShinyMove = new(1.18f, 0);
    /// <summary>The colours of the light from start to end.</summary>
    [Authored] public Gradient ShinyColor = new();
    [Authored] public ShinySettings Settings = new();

    private DynamicMaterial _look = null!;
    private Material? _material;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        _look = Require<DynamicMaterial>();
    }

    protected override void UpdateProgress(float progressValue, bool turnOff)
    {
        _look.SetShiny(!turnOff);
        if (turnOff || _look.GetMaterial() is not { } material)
        {
            _material = null;
            return;
        }
        if (_material != material)
            Settings.WriteTo(_material = material, GetBand());
        material.SetColor("_ColorShiny", ShinyColor.Evaluate(progressValue));
        material.SetFloat("_Distortion", Maths.Lerp(ShinyMove.X, ShinyMove.Y, progressValue));
    }

    private Texture? GetBand() => _ShinyType switch
    {
        ShinyType.CUSTOM => CustomTexture,
        ShinyType.LEFT => Assets.Load<Texture>("ShinyLeft"),
        ShinyType.TOP => Assets.Load<Texture>("ShinyTop"),
        ShinyType.CENTER => Assets.Load<Texture>("ShinyCenter"),
        _ => Assets.Load<Texture>("ShinyClassic"),
    };
}

public sealed class ShinySettings
{
    /// <summary>Width of the band, as a share of its way.</summary>
    [Authored] public float LightSize = 0.25f;
    /// <summary>1 shows the light without the element.</summary>
    [Authored] public float LightOnly;
    /// <summary>How much more bright parts of the picture reflect, 0 to 1.</summary>
    [Authored] public float LightBump = 0.18f;
    [Authored] public float Intensity = 1;

    internal void WriteTo(Material material, Texture? band)
    {
        material.SetFloat("_LightSize", LightSize);
        material.SetFloat("_OnlyLight", LightOnly);
        material.SetFloat("_LightBump", LightBump);
        material.SetFloat("_Intensity", Intensity);
        material.SetTexture("_MainTex2", band);
    }
}
