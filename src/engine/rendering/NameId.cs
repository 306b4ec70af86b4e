namespace Engine.Rendering;

/// <summary>Stable 32-bit ids of property and parameter names.</summary>
public static class NameId
{
    public static int Of(string name) => throw new System.NotImplementedException();
}
