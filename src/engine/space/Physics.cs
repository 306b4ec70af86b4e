using System.Collections.Generic;
using System.Numerics;
using Engine.Hosting;
using Engine.Rendering;

namespace Engine;

public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, int Triangle, Vector2 TexCoord, Collider Collider);

/// <summary>Receives reported contacts; nothing in the engine makes any.</summary>
public interface IContactListener
{
    void WhenContact(Collider own, Collider other);
}

public static class Physics
{
    /// <summary>The nearest collider that the ray enters; one that it starts in does not count.</summary>
    public static bool RayCast(Ray ray, out RayHit hit, float distance = float.PositiveInfinity, int layers = -1)
    {
        hit = default;
        var direction = Maths.Normalized(ray.Direction);
        if (direction == Vector3.Zero)
            return false;
        var found = false;
        foreach (var collider in RenderingModule.Current.Colliders)
        {
            if (collider.IsDestroyed || !new LayerMask(layers).Has(collider.SceneObject.Layer))
                continue;
            var toWorld = collider.Transform.LocalToWorld;
            if (!Matrix4x4.Invert(toWorld, out var toLocal))
                continue;
            // The direction keeps its length in the world, so distances are the same in both spaces.
            var local = new Ray(Vector3.Transform(ray.Origin, toLocal), Vector3.TransformNormal(direction, toLocal));
            if (!collider.Hit(local, distance, out var inside))
                continue;
            distance = inside.Distance;
            found = true;
            var normal = Maths.Normalized(Vector3.TransformNormal(inside.Normal, Matrix4x4.Transpose(toLocal)));
            hit = new RayHit(ray.Origin + direction * distance, normal, distance, inside.Triangle, inside.TexCoord, collider);
        }
        return found;
    }

    /// <summary>Tells the listeners on both objects that their colliders touched.</summary>
    public static void ReportContact(Collider a, Collider b)
    {
        Tell(a, b);
        Tell(b, a);
    }

    private static void Tell(Collider own, Collider other)
    {
        if (!own.Exists())
            return;
        var listeners = new List<IContactListener>();
        own.GetAll(listeners);
        foreach (var listener in listeners)
            Guard.Tell(listener, l => l.WhenContact(own, other));
    }
}
