using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Animation;

namespace Engine.Rendering;

/// <summary>Which way the flat particles look.</summary>
public enum ParticleFacing
{
    Camera,
    /// <summary>They lie on the ground.</summary>
    Up,
    /// <summary>To the camera, with their upper side in the direction of flight.</summary>
    Flight,
}

/// <summary>
/// Simulates and draws many small pictures in world space. Ranges are authored as "from to"; lengths count in the
/// emitter's own scale, so below a canvas they are canvas units.
/// </summary>
public partial class ParticleSystem : Renderer
{
    private readonly List<ParticleSystem> _below = [];
    private Particle[] _particles = [];
    private float _playTime = -1;
    private float _owed;

    /// <summary>Starts at every activation.</summary>
    [Authored] public bool PlayAutomatically { get; set; } = true;
    /// <summary>Most particles at a time; more are not emitted.</summary>
    [Authored] public int Limit { get; set; } = 200;
    /// <summary>How long it emits, in seconds.</summary>
    [Authored] public float Duration { get; set; } = 1;
    /// <summary>Begins anew after its duration.</summary>
    [Authored] public bool Loop { get; set; }
    /// <summary>Particles at the start.</summary>
    [Authored] public int Burst { get; set; }
    /// <summary>Particles a second.</summary>
    [Authored] public float Rate { get; set; }

    [Authored] public ParticleShape Shape { get; set; }
    [Authored] public Vector3 ShapeSize { get; set; }
    /// <summary>Degrees by which a cone opens to each side.</summary>
    [Authored] public float Spread { get; set; } = 25;

    /// <summary>Seconds.</summary>
    [Authored] public Vector2 Lifetime { get; set; } = Vector2.One;
    /// <summary>Units a second at the start.</summary>
    [Authored] public Vector2 Speed { get; set; } = Vector2.One;
    /// <summary>How much speed is lost in a second, as a share; slows down softly.</summary>
    [Authored] public float Drag { get; set; }
    /// <summary>Units a second, gained downwards each second; negative rises.</summary>
    [Authored] public float Gravity { get; set; }

    [Authored] public Vector2 Size { get; set; } = new(0.2f);
    /// <summary>Factor over the life from 0 to 1.</summary>
    [Authored] public Curve SizeOverLife { get; set; } = new();
    [Authored] public Color Color { get; set; } = Color.White;
    /// <summary>Each particle takes one of them by chance, times the colour above. None: all look alike.</summary>
    [Authored] public List<Color> Colors { get; private set; } = [];
    /// <summary>Multiplies the colour over the life from 0 to 1.</summary>
    [Authored] public Gradient ColorOverLife { get; set; } = new();
    /// <summary>Degrees at the start.</summary>
    [Authored] public Vector2 Rotation { get; set; }
    /// <summary>Degrees a second.</summary>
    [Authored] public Vector2 Spin { get; set; }
    /// <summary>Degrees a second by which they turn over and show their darker back, as falling paper does.</summary>
    [Authored] public float Tumble { get; set; }

    /// <summary>None: a flat shape with <see cref="Sides"/> corners.</summary>
    [Authored] public Sprite? Picture { get; set; }
    [Authored] public int Sides { get; set; } = 4;
    [Authored] public ParticleFacing Facing { get; set; }

    /// <summary>Whether it emits; living particles may remain after it.</summary>
    public bool IsPlaying => _playTime >= 0;
    public int Count { get; private set; }

    /// <summary>Starts this emitter and those below it from their beginning, in this frame's turn of particles: until then they may be moved.</summary>
    public void Play()
    {
        _below.Clear();
        GetAllBelow(_below);
        foreach (var emitter in _below)
            emitter.Begin();
    }

    /// <summary>Ends emitting, here and below; what lives goes on.</summary>
    public void Stop()
    {
        _below.Clear();
        GetAllBelow(_below, inactive: true);
        foreach (var emitter in _below)
            emitter._playTime = -1;
    }

    public void Emit(int count) => Emit(count, Transform.Position, Color);

    /// <summary>From another place and in another colour; the shape's offset is added.</summary>
    public void Emit(int count, Vector3 position, Color color)
    {
        count = Math.Min(count, Limit - Count);
        if (count <= 0)
            return;
        if (_particles.Length < Count + count)
            Array.Resize(ref _particles, Math.Min(Limit, Math.Max(16, (Count + count) * 2)));
        for (; count > 0; count--)
            _particles[Count++] = Make(position, color);
    }

    /// <summary>Copies the living particles, with positions seen from the emitter, and tells how many they are.</summary>
    public int GetParticles(Particle[] into)
    {
        var count = Math.Min(Count, into.Length);
        for (var i = 0; i < count; i++)
        {
            into[i] = _particles[i];
            into[i].Position = Transform.ToLocal(_particles[i].Position);
        }
        return count;
    }

    public void SetParticles(Particle[] from, int count)
    {
        Count = Math.Min(count, Math.Min(Limit, from.Length));
        if (_particles.Length < Count)
            _particles = new Particle[Count];
        for (var i = 0; i < Count; i++)
        {
            _particles[i] = from[i];
            _particles[i].Position = Transform.ToWorld(from[i].Position);
        }
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ParticlesModule.Current.Add(this);
        if (PlayAutomatically)
            Begin();
    }

    protected override void WhenDisabled()
    {
        ParticlesModule.Current.Remove(this);
        Count = 0;
        _playTime = -1;
        base.WhenDisabled();
    }

    private void Begin()
    {
        if (!IsActiveAndEnabled)
            return;
        (_playTime, _owed) = (0, Burst);
    }

    internal void Advance(float seconds)
    {
        for (var i = 0; i < Count; i++)
            if (!Move(ref _particles[i], seconds))
                _particles[i--] = _particles[--Count];
        if (!IsPlaying)
            return;

        _owed += Rate * seconds;
        Emit((int)_owed);
        _owed -= (int)_owed;
        _playTime += seconds;
        if (_playTime < Duration)
            return;
        if (!Loop)
            _playTime = -1;
        else
        {
            _playTime -= Math.Max(Duration, seconds);
            _owed += Burst;
        }
    }

    private Particle Make(Vector3 position, Color color)
    {
        var random = ParticlesModule.Current.Random;
        var (offset, direction) = ParticleStart.Pick(Shape, ShapeSize, Spread, random);
        var scale = Transform.LossyScale.Y;
        return new Particle
        {
            Position = position + Transform.VectorToWorld(offset),
            Velocity = Transform.DirectionToWorld(direction) * (Pick(Speed) * scale),
            Color = Colors.Count > 0 ? color * Colors[random.Next(Colors.Count)] : color,
            Size = Pick(Size) * scale,
            Rotation = Pick(Rotation),
            Spin = Pick(Spin),
            Lifetime = Pick(Lifetime),
        };

        float Pick(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();
    }

    /// <summary>False when its life is over.</summary>
    private bool Move(ref Particle particle, float seconds)
    {
        particle.Age += seconds;
        if (particle.Age >= particle.Lifetime)
            return false;
        var velocity = particle.Velocity * MathF.Pow(1 - Math.Clamp(Drag, 0, 1), seconds);
        velocity.Y -= Gravity * Transform.LossyScale.Y * seconds;
        particle.Velocity = velocity;
        particle.Position += velocity * seconds;
        particle.Rotation += particle.Spin * seconds;
        return true;
    }
}
