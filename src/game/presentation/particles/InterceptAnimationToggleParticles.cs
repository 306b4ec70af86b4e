using Engine.Rendering;

namespace Map.Presentation;

/// <summary>Lets the clips of a model start and stop its particles.</summary>
public sealed class InterceptAnimationToggleParticles : Component
{
    [Authored] private ParticleSystem? particles;

    public void PlayParticles() => particles.OrNull()?.Play();

    /// <summary>What flies already, flies on.</summary>
    public void StopParticles() => particles.OrNull()?.Stop();
}
