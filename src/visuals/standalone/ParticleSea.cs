using Engine.Animation;
using Engine.Rendering;
using Wendamar.Framework.Core;

namespace Wendamar.Framework.Visuals;

/// <summary>A square of particles that rolls like the sea.</summary>
[Requires(typeof(ParticleSystem))]
public sealed class ParticleSea : UpdateInEditorCore
{
    private const float Drift = 0.01f;

    /// <summary>Particles on each side.</summary>
    [Authored] public int seaResolution = 25;
    /// <summary>From one to the next.</summary>
    [Authored] public float spacing = 0.25f;
    /// <summary>The higher, the shorter the waves.</summary>
    [Authored] public float noiseScale = 0.2f;
    [Authored] public float heightScale = 3;
    /// <summary>From the valleys to the crests.</summary>
    [Authored] public Gradient colorGradient = new();

    private Particle[] _particles = [];
    private float _origin;

    /// <summary>Lets it rise to the given waves, or fall flat.</summary>
    public Tween DOPlay(bool start, float noise, float height, float duration)
    {
        Tweens.To(() => heightScale, value => heightScale = value, start ? height : 0, duration).On(this);
        return Tweens.To(() => noiseScale, value => noiseScale = value, start ? noise : 0, duration).On(this);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        var system = Require<ParticleSystem>();
        system.Limit = seaResolution * seaResolution;
        system.Emit(system.Limit);
        _particles = new Particle[system.Limit];
        system.GetParticles(_particles);
    }

    protected override void OnUpdate()
    {
        if (_particles.Length == 0)
            return;
        for (var i = 0; i < _particles.Length; i++)
        {
            var (row, column) = (i / seaResolution, i % seaResolution);
            var height = Maths.Perlin(_origin + noiseScale * row, _origin + noiseScale * column);
            _particles[i].Position = new Vector3(spacing * row, height * heightScale, spacing * column);
            _particles[i].Color = colorGradient.Evaluate(height);
        }
        _origin += Drift;
        Require<ParticleSystem>().SetParticles(_particles, _particles.Length);
    }
}
