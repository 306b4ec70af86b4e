using System.Numerics;

namespace Engine;

public readonly record struct RayHit(Vector3 Point, Vector3 Normal, float Distance, int Triangle, Vector2 TexCoord, Collider Collider);

/// <summary>Receives reported contacts; nothing in the engine makes any.</summary>
public interface IContactListener
{
    void WhenContact(Collider own, Collider other);
}

public static class Physics
{
    public static bool RayCast(Ray ray, out RayHit hit, float distance = float.PositiveInfinity, int layers = -1) => throw new System.NotImplementedException();
    public static void ReportContact(Collider a, Collider b) => throw new System.NotImplementedException();
}
