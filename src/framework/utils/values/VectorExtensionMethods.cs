/*
 * Gives short forms for changing a vector by component. Each method returns a new value and leaves
 * its argument alone, so a call whose result is ignored does nothing. The names tell which
 * components are affected; the rest are carried over. Some Vector2 methods return a Vector3, which
 * matters when calls are chained.
 */
namespace Tavu.Core.ExtensionMethods;

/// <summary>Vectors with single components picked, replaced, added to or multiplied.</summary>
public static partial class VectorExtensionMethods
{
    /// <summary>
    /// The letters give the order of the result, not just the choice: for (1, 2, 3), xz is (1, 3)
    /// and zx is (3, 1).
    /// </summary>
    public static Vector2 xy(this Vector3 v) => new(v.X, v.Y);
    public static Vector2 xz(this Vector3 v) => new(v.X, v.Z);
    public static Vector2 yz(this Vector3 v) => new(v.Y, v.Z);
    public static Vector2 yx(this Vector3 v) => new(v.Y, v.X);
    public static Vector2 zx(this Vector3 v) => new(v.Z, v.X);
    public static Vector2 zy(this Vector3 v) => new(v.Z, v.Y);

    public static Vector3 WithX(this Vector3 v, float x) => v with { X = x };
    public static Vector3 WithY(this Vector3 v, float y) => v with { Y = y };
    public static Vector3 WithZ(this Vector3 v, float z) => v with { Z = z };
    public static Vector3 WithXY(this Vector3 v, float x, float y) => v with { X = x, Y = y };
    public static Vector3 WithXZ(this Vector3 v, float x, float z) => v with { X = x, Z = z };
    public static Vector3 WithYZ(this Vector3 v, float y, float z) => v with { Y = y, Z = z };
    public static Vector2 WithX(this Vector2 v, float x) => v with { X = x };
    public static Vector2 WithY(this Vector2 v, float y) => v with { Y = y };
    /// <summary>
    /// Unlike WithX and WithY on a Vector2 this adds a dimension: (1, 2) with 3 becomes (1, 2, 3).
    /// </summary>
    public static Vector3 WithZ(this Vector2 v, float z) => new(v, z);
    public static Vector4 WithX(this Vector4 v, float x) => v with { X = x };
    public static Vector4 WithY(this Vector4 v, float y) => v with { Y = y };
    public static Vector4 WithZ(this Vector4 v, float z) => v with { Z = z };
    public static Vector4 WithW(this Vector4 v, float w) => v with { W = w };

    /// <summary>
    /// A negative value subtracts; there is no separate method for that here.
    /// </summary>
    public static Vector3 WithAddX(this Vector3 v, float addedValue) => v with { X = v.X + addedValue };
    public static Vector3 WithAddY(this Vector3 v, float addedValue) => v with { Y = v.Y + addedValue };
    public static Vector3 WithAddZ(this Vector3 v, float addedValue) => v with { Z = v.Z + addedValue };
    public static Vector3 WithAddXY(this Vector3 v, float addX, float addY) => v with { X = v.X + addX, Y = v.Y + addY };
    public static Vector3 WithAddXZ(this Vector3 v, float addX, float addZ) => v with { X = v.X + addX, Z = v.Z + addZ };
    public static Vector3 WithAddYZ(this Vector3 v, float addY, float addZ) => v with { Y = v.Y + addY, Z = v.Z + addZ };
    /// <summary>
    /// Adds a separate amount to each component, whereas the overload with one number adds it to
    /// all: (1, 2, 3) with 2 becomes (3, 4, 5).
    /// </summary>
    public static Vector3 WithAddAll(this Vector3 v, float addX, float addY, float addZ) => new(v.X + addX, v.Y + addY, v.Z + addZ);
    public static Vector3 WithAddAll(this Vector3 v, float addedValue) => v.WithAddAll(addedValue, addedValue, addedValue);
    public static Vector2 WithAddX(this Vector2 v, float addedValue) => v with { X = v.X + addedValue };
    public static Vector2 WithAddY(this Vector2 v, float addedValue) => v with { Y = v.Y + addedValue };
    public static Vector2 WithAddAll(this Vector2 v, float addX, float addY) => new(v.X + addX, v.Y + addY);
    public static Vector2 WithAddAll(this Vector2 v, float addedValue) => v.WithAddAll(addedValue, addedValue);

    /// <summary>
    /// A factor of 0 clears the component, 1 keeps it and -1 mirrors it.
    /// </summary>
    public static Vector3 WithMultX(this Vector3 v, float multiplyBy) => v with { X = v.X * multiplyBy };
    public static Vector3 WithMultY(this Vector3 v, float multiplyBy) => v with { Y = v.Y * multiplyBy };
    public static Vector3 WithMultZ(this Vector3 v, float multiplyBy) => v with { Z = v.Z * multiplyBy };
    public static Vector3 WithMultXY(this Vector3 v, float multX, float multY) => v with { X = v.X * multX, Y = v.Y * multY };
    public static Vector3 WithMultXZ(this Vector3 v, float multX, float multZ) => v with { X = v.X * multX, Z = v.Z * multZ };
    public static Vector3 WithMultYZ(this Vector3 v, float multY, float multZ) => v with { Y = v.Y * multY, Z = v.Z * multZ };
    /// <summary>
    /// (1, 2, 3) with the factors 2, 3 and 4 becomes (2, 6, 12).
    /// </summary>
    public static Vector3 WithMultAll(this Vector3 v, float multX, float multY, float multZ) => new(v.X * multX, v.Y * multY, v.Z * multZ);
    public static Vector2 WithMultX(this Vector2 v, float multiplyBy) => v with { X = v.X * multiplyBy };
    public static Vector2 WithMultY(this Vector2 v, float multiplyBy) => v with { Y = v.Y * multiplyBy };
    public static Vector2 WithMultAll(this Vector2 v, float multX, float multY) => new(v.X * multX, v.Y * multY);

    /// <summary>
    /// Multiplies X by X, Y by Y and Z by Z; it is neither a dot nor a cross product.
    /// </summary>
    public static Vector3 MultiplyElementWise(this Vector3 v, Vector3 u) => v * u;
    /// <summary>
    /// The result is a Vector3 with Z at 0: (2, 3) and (4, 5) give (8, 15, 0).
    /// </summary>
    public static Vector3 MultiplyElementWise(this Vector2 v, Vector2 u) => new(v * u, 0);
    /// <summary>
    /// A zero in the divisor throws nothing: by the rules of float division that component becomes
    /// infinite, or NaN for 0 / 0.
    /// </summary>
    public static Vector3 DivideElementWise(this Vector3 v, Vector3 u) => v / u;
    /// <summary>
    /// Divides in two dimensions and only then adds Z as 0, so Z never takes part in a division:
    /// (8, 15) by (4, 5) gives (2, 3, 0).
    /// </summary>
    public static Vector3 DivideElementWise(this Vector2 v, Vector2 u) => new(v / u, 0);

    /// <summary>
    /// Compares sizes without signs and returns the size, not the component: (-3, 2, -1) gives 1,
    /// where a plain minimum would give -3.
    /// </summary>
    public static float MinAbsComponent(this Vector3 vec) => Math.Min(Math.Abs(vec.X), Math.Min(Math.Abs(vec.Y), Math.Abs(vec.Z)));
}
