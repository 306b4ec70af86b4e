namespace Tavu.Utils;

public static class ExtensionMethods
{
    /// <summary>Where a value lies in one range, in another. What lies outside stays outside.</summary>
    public static float Remap(this float value, float from1, float to1, float from2, float to2) => from2 + (value - from1) / (to1 - from1) * (to2 - from2);
}
