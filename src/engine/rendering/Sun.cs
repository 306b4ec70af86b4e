using System.Numerics;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>The light of a scene: a sun with shadows, the sky above and the ground below.</summary>
public sealed class Sun : Component
{
    /// <summary>Direction to the sun; none: against the way its object looks.</summary>
    [Authored] public Vector3 Direction { get; set; } = new(-0.55f, 0.75f, -0.35f);
    [Authored] public Color Color { get; set; } = new(1, 0.93f, 0.80f);
    [Authored] public float Strength { get; set; } = 0.72f;
    [Authored] public Color Sky { get; set; } = new(0.62f, 0.72f, 0.90f);
    [Authored] public Color Ground { get; set; } = new(0.45f, 0.38f, 0.36f);
    /// <summary>Strength of the light from sky and ground.</summary>
    [Authored] public float Ambient { get; set; } = 0.72f;
    [Authored] public bool Shadows { get; set; } = true;
    /// <summary>How much of its light small clouds take that wander over the land. They need shadows.</summary>
    [Authored] public float Clouds { get; set; }

    internal SceneLight Light =>
        new(Vector3.Normalize(Direction == default ? -Transform.Forward : Direction), Color * Strength, Sky * Ambient, Ground * Ambient) { Clouds = Clouds };

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        RenderingModule.Current.Suns.Add(this);
    }

    protected override void WhenDisabled()
    {
        RenderingModule.Current.Suns.Remove(this);
        base.WhenDisabled();
    }
}
