/*
 * Gives scene objects shapes that rays can be tested against. A collider keeps itself on the
 * rendering module's list while it is enabled, and offers a world box and an exact test in its own
 * space. The box shape answers from Bounds.Enters alone; the mesh shape uses the box of its mesh
 * to rule out a ray early, then tries the triangles and keeps the nearest hit within the limit.
 */
using System.Numerics;
using Engine.Rendering;

namespace Engine;

/// <summary>A shape that ray casts can hit.</summary>
public abstract class Collider : Component
{
    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }
    /// <summary>Stored only: rays hit triggers too.</summary>
    [Authored] public bool IsTrigger { get; set; }

    /// <summary>Where a ray of the collider's own space comes in, in multiples of its direction.</summary>
    internal abstract bool Hit(Ray local, float limit, out LocalHit hit);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        RenderingModule.Current.Colliders.Add(this);
    }

    protected override void WhenDisabled()
    {
        RenderingModule.Current.Colliders.Remove(this);
        base.WhenDisabled();
    }
}

/// <summary>A hit in the collider's own space.</summary>
internal readonly record struct LocalHit(float Distance, Vector3 Normal, int Triangle = -1, Vector2 TexCoord = default);

public class BoxCollider : Collider
{
    [Authored] public Vector3 Center { get; set; }
    [Authored] public Vector3 Size { get; set; } = Vector3.One;
    public override Bounds Bounds => new Bounds(Center, Size).Under(Transform.LocalToWorld);

    internal override bool Hit(Ray local, float limit, out LocalHit hit)
    {
        hit = default;
        // Enters wants an entry at or ahead of the origin, so a ray that starts inside the box
        // misses it: from the centre of a unit box along x, the entry is at -0.5.
        if (!new Bounds(Center, Size).Enters(local, out var distance, out var normal) || distance > limit)
            return false;
        hit = new LocalHit(distance, normal);
        return true;
    }
}

/// <summary>Rays hit the front of its triangles.</summary>
public class MeshCollider : Collider
{
    [Authored] public Mesh? SharedMesh { get; set; }
    public override Bounds Bounds => SharedMesh.Exists() ? SharedMesh.Bounds.Under(Transform.LocalToWorld) : new Bounds(Transform.Position, default);

    internal override bool Hit(Ray local, float limit, out LocalHit hit)
    {
        hit = new LocalHit(limit, default);
        if (!SharedMesh.Exists())
            return false;
        var bounds = SharedMesh.Bounds;
        // Enters fails for a ray that starts inside the box, yet such a ray can still meet
        // triangles, so Contains is asked first.
        if (!bounds.Contains(local.Origin) && (!bounds.Enters(local, out var entry, out _) || entry > limit))
            return false;

        var vertices = SharedMesh.Vertices;
        var (found, before) = (false, 0);
        for (var part = 0; part < SharedMesh.SubMeshCount; part++)
        {
            var triangles = SharedMesh.Triangles(part);
            for (var i = 0; i + 2 < triangles.Length; i += 3)
            {
                var (a, b, c) = (triangles[i], triangles[i + 1], triangles[i + 2]);
                // hit.Distance starts at the limit and shrinks with closer hits, so the nearest
                // one remains; at equal distance the later triangle wins.
                if (!TriangleHit(local, vertices[a], vertices[b], vertices[c], out var distance, out var u, out var v) || distance > hit.Distance)
                    continue;
                found = true;
                var normal = Vector3.Cross(vertices[b] - vertices[a], vertices[c] - vertices[a]);
                // Triangles are numbered across sub-meshes: after a first part of 6 indices, the
                // second part starts at 2. The normal keeps the length of the cross product.
                hit = new LocalHit(distance, normal, before + i / 3, TexCoord(a, b, c, u, v));
            }
            before += triangles.Length / 3;
        }
        return found;
    }

    private Vector2 TexCoord(int a, int b, int c, float u, float v)
    {
        var uv = SharedMesh!.Uv(0);
        if (uv.IsEmpty)
            return default;
        var point = uv[a] * (1 - u - v) + uv[b] * u + uv[c] * v;
        return new Vector2(point.X, point.Y);
    }

    /// <summary>u and v are the shares of the second and third corner at the point that is hit.</summary>
    private static bool TriangleHit(Ray ray, Vector3 a, Vector3 b, Vector3 c, out float distance, out float u, out float v)
    {
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(ray.Direction, ac);
        var facing = Vector3.Dot(ab, across);
        (distance, u, v) = (0, 0, 0);
        // Positive only when the ray runs against the cross product of ab and ac. Back faces,
        // edge-on and flat triangles end here, before the divisions by facing.
        if (facing <= 0)
            return false;
        var fromA = ray.Origin - a;
        u = Vector3.Dot(fromA, across) / facing;
        if (u is < 0 or > 1)
            return false;
        var around = Vector3.Cross(fromA, ab);
        v = Vector3.Dot(ray.Direction, around) / facing;
        if (v < 0 || u + v > 1)
            return false;
        distance = Vector3.Dot(ac, around) / facing;
        return distance >= 0;
    }
}
