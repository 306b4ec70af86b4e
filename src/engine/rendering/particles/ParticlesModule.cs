using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Moves all particles after the animators have moved their emitters.</summary>
internal sealed class ParticlesModule : Module<ParticlesModule>
{
    private readonly List<ParticleSystem> _systems = [];

    /// <summary>Apart from the game's numbers: what only looks random never changes what happens.</summary>
    public Random Random { get; } = new(1);

    public override void Run(Stage stage)
    {
        if (stage != Stage.Animators || Clock.Delta <= 0)
            return;
        foreach (var system in _systems)
            system.Advance(Clock.Delta);
    }

    public void Add(ParticleSystem system) => _systems.Add(system);
    public void Remove(ParticleSystem system) => _systems.Remove(system);
}
