/*
 * Runs a particle system frame by frame and counts, reads and rewrites its particles; the last
 * test looks at the draw list instead. The expected counts rest on the host's fixed step of a
 * sixtieth of a second, so a rate of 60 gives one particle a frame.
 */
using System.Linq;
using System.Numerics;
using Engine.Rendering;
using Engine.Ui;
using Xunit;

namespace Engine.Tests.Rendering;

public sealed class ParticleTests : HostFixture
{
    private readonly ParticleSystem _particles;

    public ParticleTests() => _particles = new SceneObject("Sparks").Add<ParticleSystem>();

    [Fact]
    public void A_burst_lives_its_time_and_the_rate_fills_the_duration()
    {
        (_particles.Burst, _particles.Rate, _particles.Duration, _particles.Lifetime) = (5, 60, 0.5f, new Vector2(2));
        _particles.Play();
        Host.Step();
        // The burst of 5 plus the first one from the rate.
        Assert.Equal(6, _particles.Count);
        Host.StepSeconds(1);
        // Half a second at 60 adds 30 to the burst of 5; one either way is allowed for rounding.
        Assert.InRange(_particles.Count, 34, 36);
        Assert.False(_particles.IsPlaying);
        // The youngest particle is born at about 0.5 seconds and lives for 2, so by now, at about
        // 3, all are gone.
        Host.StepSeconds(2);
        Assert.Equal(0, _particles.Count);
    }

    [Fact]
    public void Living_particles_stay_where_they_are_when_the_emitter_moves_or_stops()
    {
        (_particles.Speed, _particles.Loop, _particles.Rate) = (Vector2.Zero, true, 60);
        _particles.Emit(1);
        _particles.Transform.Position = new Vector3(10, 0, 0);
        var read = new Particle[1];
        Assert.Equal(1, _particles.GetParticles(read));
        // Positions are read relative to the emitter: the particle stayed at the origin while the
        // emitter moved 10 to the right.
        Assert.Equal(new Vector3(-10, 0, 0), read[0].Position);
        _particles.Play();
        // Stopping before a frame has passed means nothing is emitted, and the particle already
        // there lives on.
        _particles.Stop();
        Host.Step(5);
        Assert.Equal(1, _particles.Count);
    }

    [Fact]
    public void The_limit_holds_and_particles_can_be_rewritten()
    {
        _particles.Limit = 3;
        _particles.Emit(10, new Vector3(0, 5, 0), new Color(1, 0, 0));
        Assert.Equal(3, _particles.Count);
        // The array may be larger than the number of particles.
        var read = new Particle[8];
        _particles.GetParticles(read);
        Assert.Equal(new Color32(255, 0, 0), read[0].Color);
        read[0].Position = new Vector3(0, 0, 7);
        _particles.SetParticles(read, 1);
        // The bounds include the particle's extent and so reach a little past Z = 7.
        Assert.InRange(_particles.Bounds.Max.Z, 7.1f, 7.2f);
    }

    [Fact]
    public void Below_a_canvas_they_are_drawn_between_the_elements_around_them()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        var canvas = new SceneObject("Canvas", null, rect: true).Add<Canvas>();
        canvas.PlaneDistance = 10;
        new SceneObject("Behind", canvas.Transform).Add<Image>();
        var sparks = new SceneObject("Sparks", canvas.Transform).Add<ParticleSystem>();
        new SceneObject("Before", canvas.Transform).Add<Image>();
        sparks.Emit(3);
        Host.Step();

        var items = Host.DrawList(camera);
        // Four vertices each for the two images and 3 * 4 for the particles, in the order of the
        // children.
        Assert.Equal([4, 12, 4], items.Select(item => item.Mesh.VertexCount));
        Assert.All(items, item => Assert.True(item.IgnoresDepth));

        sparks.Transform.SetParent(null);
        Host.Step();
        // With nothing between them any more, the two images share one mesh of 8 vertices.
        Assert.Equal([12, 8], Host.DrawList(camera).Select(item => item.Mesh.VertexCount));
    }
}
