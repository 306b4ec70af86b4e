/*
 * Holds the state of one particle: Make fills it, Move ages it and Build draws it; positions are
 * in world space except in GetParticles' copies.
 */
using System.Numerics;

namespace Engine.Rendering;

public struct Particle
{
    public Vector3 Position { get; set; }
    public Vector3 Velocity { get; set; }
    public Color32 Color { get; set; }
    public float Size { get; set; }
    /// <summary>Degrees, counter-clockwise for the camera.</summary>
    public float Rotation { get; set; }
    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }
    public float Age { get; set; }
    public float Lifetime { get; set; }
}
