public static class EnumUtils
{
    /// <summary>The next declared value; after the last, and for an undeclared one, the first.</summary>
    public static T Next<T>(this T src) where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        Array.Sort(values);
        return values[(Array.LastIndexOf(values, src) + 1) % values.Length];
    }
}
