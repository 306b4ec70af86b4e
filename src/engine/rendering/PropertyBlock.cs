/*
 * Keeps numbers, colours and textures in one ValueSet under integer name ids. Setters given a
 * string hash it with NameId.Of and pass on to the integer overload; getters take only the id, so
 * a caller with a name must hash it the same way.
 */
using System.Numerics;

namespace Engine.Rendering;

/// <summary>Material values that hold for one renderer alone.</summary>
public sealed class PropertyBlock
{
    internal ValueSet Values { get; } = new();

    public bool IsEmpty => Values.IsEmpty;
    public void Clear() => Values.Clear();
    /// <summary>
    /// Kept as a vector with only X filled: 0.5 becomes (0.5, 0, 0, 0), which GetColor would read
    /// as red 0.5 with alpha 0.
    /// </summary>
    public void SetFloat(int name, float value) => Values.Set(name, new Vector4(value, 0, 0, 0));
    public void SetFloat(string name, float value) => SetFloat(NameId.Of(name), value);
    /// <summary>
    /// A missing name gives 0, just like a stored 0.
    /// </summary>
    public float GetFloat(int name) => Values.TryGet(name, out var value) ? value.X : 0;
    public void SetColor(int name, Color value) => Values.Set(name, value.ToVector());
    public void SetColor(string name, Color value) => SetColor(NameId.Of(name), value);
    public Color GetColor(int name) => Values.TryGet(name, out var value) ? value.ToColor() : default;
    public void SetTexture(int name, Texture value) => Values.SetTexture(name, value);
    public void SetTexture(string name, Texture value) => SetTexture(NameId.Of(name), value);
    public Texture? GetTexture(int name) => Values.TryGetTexture(name, out var value) ? value : null;
}

internal static class ColorVectors
{
    public static Vector4 ToVector(this Color color) => new(color.R, color.G, color.B, color.A);
    public static Color ToColor(this Vector4 vector) => new(vector.X, vector.Y, vector.Z, vector.W);
}
