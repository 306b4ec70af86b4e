using System.Collections.Generic;

namespace Engine;

/// <summary>Small settings of this machine, apart from saved games.</summary>
public static class Preferences
{
    public static int GetInt(string key, int fallback = 0) =>
        int.TryParse(PreferencesModule.Current.Values.GetValueOrDefault(key), out var value) ? value : fallback;

    public static void SetInt(string key, int value) => SetText(key, value.ToString());
    public static string GetText(string key, string fallback = "") => PreferencesModule.Current.Values.GetValueOrDefault(key, fallback);
    public static void SetText(string key, string value) => PreferencesModule.Current.Set(key, value);
    public static bool Has(string key) => PreferencesModule.Current.Values.ContainsKey(key);
    public static void Remove(string key) => PreferencesModule.Current.Set(key, null);

    /// <summary>Writes them at once; else they are written about a second after a change and at the end of the game.</summary>
    public static void Save() => PreferencesModule.Current.Save();
}
