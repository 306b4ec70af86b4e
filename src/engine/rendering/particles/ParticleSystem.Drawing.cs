/*
 * Turns the living particles into one mesh of flat shapes in world space. Bounds decides whether a
 * pass takes the system in; Collect then has Build rewrite the mesh for the pass's camera and
 * hands it on, while Values supplies the picture's texture. Drawing only reads the particle array
 * that Advance moves, so several cameras in a frame do not age anything.
 */
using System;
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Builds the particles' shapes anew for each camera.</summary>
public partial class ParticleSystem
{
    private readonly PropertyBlock _look = new();
    private readonly Mesh _mesh = new() { Name = "Particles" };

    public override Bounds Bounds
    {
        get
        {
            // The array may still be empty here, so the first particle must not be read.
            if (Count == 0)
                return new Bounds(Transform.Position, default);
            Vector3 min = _particles[0].Position, max = min;
            var largest = 0f;
            foreach (ref readonly var particle in _particles.AsSpan(0, Count))
            {
                min = Vector3.Min(min, particle.Position);
                max = Vector3.Max(max, particle.Position);
                largest = Math.Max(largest, particle.Size);
            }
            // Adds 0.75 of the largest size on each side, because a square picture turned by 45
            // degrees reaches 0.707 of its size from its middle.
            return new Bounds((min + max) / 2, max - min + new Vector3(largest * 1.5f));
        }
    }

    internal override Material DefaultMaterial => RenderingModule.Current.BandMaterial;

    internal override PropertyBlock? Values
    {
        get
        {
            if (!Picture.Exists())
                return base.Values;
            ReadValues(_look);
            _look.SetTexture(Material.TextureName, Picture.Texture);
            return _look;
        }
    }

    internal override void Collect(PassBuilder pass)
    {
        if (Count == 0)
            return;
        // A shadow pass carries the picture's camera as well, so shapes turn to the viewer there
        // too, not to the sun.
        Build(pass.Camera.Transform);
        // The vertices already hold world positions, hence no further transform.
        CollectMesh(pass, _mesh, Matrix4x4.Identity);
    }

    private void Build(Transform camera)
    {
        var hasPicture = Picture.Exists();
        var shown = hasPicture ? Picture!.UvRect : new Rect(0, 0, 1, 1);
        var corners = hasPicture ? 4 : Math.Clamp(Sides, 3, 32);
        // Only whole particles are drawn; those at the end of the array drop out when the mesh is
        // full.
        var drawn = Math.Min(Count, Mesh.MaxVertices / corners);
        _mesh.MarkDynamic();
        var vertices = _mesh.WriteVertices(drawn * corners);
        var colors = _mesh.WriteColors();
        var uv = _mesh.WriteUv(0);
        var triangles = _mesh.WriteTriangles(0, drawn * (corners - 2) * 3);
        var (cameraRight, cameraUp, cameraForward) = (camera.Right, camera.Up, camera.Forward);
        Span<Vector2> shape = stackalloc Vector2[corners];
        WriteShape(shape, hasPicture);
        var triangle = 0;
        for (var i = 0; i < drawn; i++)
        {
            ref readonly var particle = ref _particles[i];
            // Move removes a particle once its age reaches its lifetime, so this share stays below
            // 1 for those it keeps.
            var life = particle.Age / particle.Lifetime;
            var half = particle.Size / 2 * (SizeOverLife.Keys.Count > 0 ? SizeOverLife.Evaluate(life) : 1);
            Color32 color = particle.Color * ColorOverLife.Evaluate(life);
            var (right, up) = Facing switch
            {
                ParticleFacing.Up => (Vector3.UnitX, Vector3.UnitZ),
                ParticleFacing.Flight => AlongFlight(particle.Velocity, cameraForward),
                _ => (cameraRight, cameraUp),
            };
            var (turnSin, turnCos) = MathF.SinCos(particle.Rotation * MathF.PI / 180);
            var flat = 1f;
            if (Tumble != 0)
            {
                // Their lifetimes differ, so no two turn over together.
                var side = MathF.Cos((particle.Age * Tumble + particle.Lifetime * 3600) * MathF.PI / 180);
                // Squeezes the shape's height from 0.65 when side is 1 or -1 down to 0.1 edge-on,
                // so it never vanishes; the light runs from 1 at the front to 0.8 at the back.
                flat = Math.Max(0.1f, 0.65f * MathF.Abs(side));
                color = Light(color, 0.9f + 0.1f * side);
            }
            var first = i * corners;
            for (var corner = 0; corner < corners; corner++)
            {
                var (cos, sin) = (shape[corner].X, shape[corner].Y);
                // Taken from the corner before it is turned or squeezed, so the picture moves with
                // its shape.
                uv[first + corner] = new Vector4(shown.X + shown.Width * (cos + 1) / 2, shown.Y + shown.Height * (sin + 1) / 2, 0, 0);
                var (x, y) = (cos * turnCos - sin * flat * turnSin, cos * turnSin + sin * flat * turnCos);
                vertices[first + corner] = particle.Position + right * (half * x) + up * (half * y);
                // Uses the height after turning, so the darker part stays below while the particle
                // spins.
                colors[first + corner] = Facing == ParticleFacing.Camera && !hasPicture ? Shade(color, y) : color;
            }
            // A fan around the first corner: four corners give 0-1-2 and 0-2-3, which fills the
            // (corners - 2) * 3 indices reserved above.
            for (var corner = 2; corner < corners; corner++)
            {
                triangles[triangle++] = (ushort)first;
                triangles[triangle++] = (ushort)(first + corner - 1);
                triangles[triangle++] = (ushort)(first + corner);
            }
        }
    }

    /// <summary>Clockwise from the upper left, so that pictures stand upright.</summary>
    private static void WriteShape(Span<Vector2> corners, bool isPicture)
    {
        for (var i = 0; i < corners.Length; i++)
        {
            // Half a step past the top makes the upper edge level: four corners lie at 135, 45,
            // -45 and -135 degrees.
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 + MathF.PI / corners.Length - MathF.Tau * i / corners.Length);
            // The signs push 0.707 out to 1, so a picture fills its whole square; plain shapes
            // keep their corners on the circle.
            corners[i] = isPicture ? new Vector2(MathF.Sign(cos), MathF.Sign(sin)) : new Vector2(cos, sin);
        }
    }

    /// <summary>Flat puffs look round when they are a little darker below.</summary>
    private static Color32 Shade(Color32 color, float height) => Light(color, 0.9f + 0.1f * height);

    private static Color32 Light(Color32 color, float light) =>
        new((byte)(color.R * light), (byte)(color.G * light), (byte)(color.B * light), color.A);

    private static (Vector3 Right, Vector3 Up) AlongFlight(Vector3 velocity, Vector3 cameraForward)
    {
        // The width is square to both flight and view, which shows the shape as broadly as its
        // direction allows.
        var up = Maths.Normalized(velocity);
        return (Maths.Normalized(Vector3.Cross(up, cameraForward)), up);
    }
}
