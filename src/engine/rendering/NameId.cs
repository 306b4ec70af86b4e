namespace Engine.Rendering;

/// <summary>Stable 32-bit ids of property and parameter names: the same in every run and for every user of a name.</summary>
public static class NameId
{
    public static int Of(string name)
    {
        var hash = 2166136261u;
        foreach (var letter in name)
            hash = (hash ^ letter) * 16777619u;
        return unchecked((int)hash);
    }
}
