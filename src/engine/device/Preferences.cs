namespace Engine;

/// <summary>Small settings of this machine, apart from saved games.</summary>
public static class Preferences
{
    public static int GetInt(string key, int fallback = 0) => throw new System.NotImplementedException();
    public static void SetInt(string key, int value) => throw new System.NotImplementedException();
    public static string GetText(string key, string fallback = "") => throw new System.NotImplementedException();
    public static void SetText(string key, string value) => throw new System.NotImplementedException();
    public static bool Has(string key) => throw new System.NotImplementedException();
    public static void Remove(string key) => throw new System.NotImplementedException();
    public static void Save() => throw new System.NotImplementedException();
}
