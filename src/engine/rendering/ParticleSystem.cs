/*
 * Pairs a mutable value type for one particle with a component that carries authored settings, and
 * whose signatures exchange particles through arrays the caller supplies.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>
/// Being a struct with setters, it changes in place only inside an array: particles[i].Age = 1
/// reaches the element, while var p = particles[i]; p.Age = 1 alters a copy that must be written
/// back. A default one has Size and Lifetime 0.
/// </summary>
public struct Particle
{
    public Vector3 Position { get; set; }
    public Vector3 Velocity { get; set; }
    public Color32 Color { get; set; }
    public float Size { get; set; }
    public float Rotation { get; set; }
    public float Age { get; set; }
    public float Lifetime { get; set; }
}

/// <summary>Simulates and draws many small pictures in world space.</summary>
public class ParticleSystem : Component
{
    [Authored] public bool PlayAutomatically { get; set; } = true;
    [Authored] public int Limit { get; set; } = 200;
    public bool IsPlaying => throw new System.NotImplementedException();
    public int Count => throw new System.NotImplementedException();
    public void Play() => throw new System.NotImplementedException();
    public void Stop() => throw new System.NotImplementedException();
    public void Emit(int count) => throw new System.NotImplementedException();
    public void Emit(int count, Vector3 position, Color color) => throw new System.NotImplementedException();
    public int GetParticles(Particle[] into) => throw new System.NotImplementedException();
    public void SetParticles(Particle[] from, int count) => throw new System.NotImplementedException();
}
