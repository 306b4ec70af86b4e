/*
 * Emits a few particles where the player tapped, whenever a SpawnClickParticlesEvent arrives.
 * WhenStarted subscribes to the event and silences the systems, and WhenDestroyed ends the
 * subscription.
 */
using Engine.Rendering;

namespace Map.Presentation;

/// <param name="Particles">Stands in the scene and emits elsewhere.</param>
/// <param name="EmitCount">Particles for one tap.</param>
public readonly record struct ParticleEmit(ParticleSystem Particles, int EmitCount);

/// <summary>Answers taps on the map that select nothing.</summary>
public sealed class OnClickParticles : Component
{
    [Authored] public ParticleEmit[] ParticleEmits = [];

    private readonly EventSubscriptions _subscriptions = new();

    public void HandleSpawnClickParticlesEvent(SpawnClickParticlesEvent evt)
    {
        // The count belongs to one system: entries of 5 and 3 give eight particles for one tap.
        // Each system keeps its own colour, and only the position comes from the event.
        foreach (var (particles, count) in ParticleEmits)
            particles.Emit(count, evt.Position, particles.Color);
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        if (AGame.HasInstance && AGame.TryGetService(out IMapEventAggregator? events))
            _subscriptions.Add<SpawnClickParticlesEvent>(events, HandleSpawnClickParticlesEvent);
        // Keeps the systems from emitting by themselves at their own place; the bursts come from
        // Emit.
        foreach (var emit in ParticleEmits)
            emit.Particles.Stop();
    }

    protected override void WhenDestroyed()
    {
        _subscriptions.End();
        base.WhenDestroyed();
    }
}
