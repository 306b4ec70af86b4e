using System;
using System.Numerics;

namespace Engine.Rendering;

public enum ParticleShape
{
    /// <summary>Everywhere in a ball, flying away from its middle.</summary>
    Ball,
    /// <summary>From a disc upwards, spread by an angle.</summary>
    Cone,
    /// <summary>From a level ring outwards.</summary>
    Ring,
    /// <summary>Everywhere in a box, flying upwards.</summary>
    Box,
}

/// <summary>Where particles begin and which way they fly, in the emitter's space.</summary>
internal static class ParticleStart
{
    public static (Vector3 Offset, Vector3 Direction) Pick(ParticleShape shape, Vector3 size, float spread, Random random)
    {
        var (sin, cos) = MathF.SinCos(MathF.Tau * random.NextSingle());
        var around = new Vector3(cos, 0, sin);
        switch (shape)
        {
            case ParticleShape.Cone:
                var tilt = spread * MathF.PI / 180 * MathF.Sqrt(random.NextSingle());
                return (around * size * (0.5f * MathF.Sqrt(random.NextSingle())), around * MathF.Sin(tilt) + Vector3.UnitY * MathF.Cos(tilt));
            case ParticleShape.Ring:
                return (around * size / 2, around);
            case ParticleShape.Box:
                return (new Vector3(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * size, Vector3.UnitY);
            default:
                var height = random.NextSingle() * 2 - 1;
                var direction = around * MathF.Sqrt(1 - height * height) + Vector3.UnitY * height;
                return (direction * size * (0.5f * MathF.Cbrt(random.NextSingle())), direction);
        }
    }
}
