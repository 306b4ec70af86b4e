using System.Numerics;

namespace Engine;

public static class Maths
{
    public static bool Near(float a, float b) => throw new System.NotImplementedException();
    public static bool Near(Vector2 a, Vector2 b) => throw new System.NotImplementedException();
    public static Vector2 Normalized(Vector2 v) => throw new System.NotImplementedException();
    public static Vector3 Normalized(Vector3 v) => throw new System.NotImplementedException();
    public static float Lerp(float a, float b, float t) => throw new System.NotImplementedException();
    public static Vector2 Lerp(Vector2 a, Vector2 b, float t) => throw new System.NotImplementedException();
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t) => throw new System.NotImplementedException();
    public static float LerpFree(float a, float b, float t) => throw new System.NotImplementedException();
    public static Vector2 LerpFree(Vector2 a, Vector2 b, float t) => throw new System.NotImplementedException();
    public static Vector3 LerpFree(Vector3 a, Vector3 b, float t) => throw new System.NotImplementedException();
    public static float MoveTowards(float from, float to, float step) => throw new System.NotImplementedException();
    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float step) => throw new System.NotImplementedException();
    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float step) => throw new System.NotImplementedException();
    public static Quaternion Slerp(Quaternion a, Quaternion b, float t) => throw new System.NotImplementedException();
    public static Quaternion Euler(float x, float y, float z) => throw new System.NotImplementedException();
    public static Quaternion Euler(Vector3 degrees) => Euler(degrees.X, degrees.Y, degrees.Z);
    public static Vector3 ToEuler(Quaternion rotation) => throw new System.NotImplementedException();
    public static Quaternion LookRotation(Vector3 forward, Vector3 up) => throw new System.NotImplementedException();
    public static Quaternion LookRotation(Vector3 forward) => LookRotation(forward, Vector3.UnitY);
    public static int Round(float value) => throw new System.NotImplementedException();
    public static int Floor(float value) => throw new System.NotImplementedException();
    public static int Ceil(float value) => throw new System.NotImplementedException();
    public static int ToInt(float value) => throw new System.NotImplementedException();
    public static float Perlin(float x, float y) => throw new System.NotImplementedException();
}
