using System;
using System.Collections.Generic;
using Engine.Hosting;

namespace Engine.Rendering;

/// <summary>Moves all particles after the animators have moved their emitters.</summary>
internal sealed class ParticlesModule : IModule
{
    private static ParticlesModule? _current;

    private readonly List<ParticleSystem> _systems = [];

    public static ParticlesModule Current => _current ?? throw new InvalidOperationException("Particles need a running host.");

    /// <summary>Apart from the game's numbers: what only looks random never changes what happens.</summary>
    public Random Random { get; } = new(1);

    public void Begin(Host host) => _current = this;

    public void Run(Stage stage)
    {
        if (stage != Stage.Animators || Clock.Delta <= 0) return;
        foreach (var system in _systems) system.Advance(Clock.Delta);
    }

    public void End() => _current = null;

    public void Add(ParticleSystem system) => _systems.Add(system);
    public void Remove(ParticleSystem system) => _systems.Remove(system);
}
