using System;
using System.Collections.Generic;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using Engine.Hosting;
using Newtonsoft.Json;

namespace Engine;

/// <summary>Keeps the preferences in a file of the data folder.</summary>
internal sealed class PreferencesModule : Module<PreferencesModule>
{
    private const float Delay = 1;
    /// <summary>Begins the last line, with a check of all before it. Files of older games have none, nor need those that somebody has edited.</summary>
    private const string CheckMark = "\n// ";

    private string _path = "";
    private float _dueTime = float.PositiveInfinity;

    public Dictionary<string, string> Values { get; private set; } = [];

    /// <summary>The first text that is read takes many times as long as the others, and so does the first check sum.</summary>
    public static void Practise()
    {
        _ = Parse("{ \"\": \"\" }");
        _ = WithCheck("");
    }

    public override void Begin(Host host)
    {
        _path = Path.Combine(host.Settings.DataFolder, "preferences.json");
        Values = Read(_path) ?? Read(SafeFile.CopyOf(_path)) ?? [];
    }

    /// <summary>Null removes it.</summary>
    public void Set(string key, string? value)
    {
        if (Values.GetValueOrDefault(key) == value)
            return;
        if (value == null)
            Values.Remove(key);
        else
            Values[key] = value;
        _dueTime = Math.Min(_dueTime, Clock.RealTime + Delay);
    }

    public override void Run(Stage stage)
    {
        if (stage == Stage.EndOfFrame && Clock.RealTime >= _dueTime)
            Save();
    }

    public override void End()
    {
        Save();
        base.End();
    }

    public void Save()
    {
        _dueTime = float.PositiveInfinity;
        try
        {
            if (Values.Count == 0 && !File.Exists(_path))
                return;
            SafeFile.WriteTwice(_path, Encoding.UTF8.GetBytes(WithCheck(JsonConvert.SerializeObject(Values, Formatting.Indented))));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogKind.Warning, $"The preferences cannot be written: {error.Message}");
        }
    }

    private static string WithCheck(string text) => text + CheckMark + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..8];

    private static Dictionary<string, string>? Parse(string text) => JsonConvert.DeserializeObject<Dictionary<string, string>>(text);

    /// <summary>Null when there is no such file, or a damaged one.</summary>
    private static Dictionary<string, string>? Read(string path)
    {
        try
        {
            if (!File.Exists(path))
                return null;
            var text = File.ReadAllText(path);
            if (text.LastIndexOf(CheckMark, StringComparison.Ordinal) is var end and >= 0 && text != WithCheck(text[..end]))
                throw new JsonException("A letter has changed");
            return Parse(text);
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException)
        {
            EngineLog.Write(LogKind.Warning, $"The preferences cannot be read from {path}: {error.Message}");
            return null;
        }
    }
}
