using System.Numerics;

namespace Engine;

/// <summary>The one shared source of random numbers, seeded by the host.</summary>
public static class GlobalRandom
{
    public static int Seed { get => throw new System.NotImplementedException(); set => throw new System.NotImplementedException(); }
    public static float Value => throw new System.NotImplementedException();
    public static Vector3 OnUnitSphere => throw new System.NotImplementedException();
    public static float Range(float min, float maxIncluded) => throw new System.NotImplementedException();
    public static int Range(int min, int maxExcluded) => throw new System.NotImplementedException();
}
