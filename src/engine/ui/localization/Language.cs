/*
 * Groups the content files by language code and holds each language's name and texts, both read on
 * first use and then kept. FindAll builds the objects from file paths alone, without opening a
 * file. ReadName parses just the start of the first file and falls back to the texts; ReadTexts
 * merges the files into one dictionary through Read. Faults in the content go to the report
 * callback, so a bad entry or file costs its own texts and not the whole language.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Text.Json;

namespace Engine.Ui;

/// <summary>The texts of one language, read from its files when something first asks for one.</summary>
internal sealed class Language(string code, Action<ContentProblem> report)
{
    private const string NameKey = "@name";
    private static readonly HashSet<string> _rightToLeft = ["ar", "fa", "he", "ur", "yi"];

    private readonly List<(string File, string Shown)> _files = [];
    private Dictionary<string, string>? _texts;
    private string? _name;

    public string Code => code;
    public string Name => _name ??= ReadName();
    /// <summary>
    /// The part before the first dash: "en-US" and "en-GB" both give "en", and a code without a
    /// dash is its own family.
    /// </summary>
    public string Family => code.Split('-')[0];
    public bool IsEnglish => Family == "en";
    public bool IsRightToLeft => _rightToLeft.Contains(Family);
    public IReadOnlyDictionary<string, string> Texts => _texts ??= ReadTexts();

    /// <summary>
    /// All languages of the content in the order of their codes; English is always there, if need be without texts. The file texts/en-US.json
    /// names its language, those in the folder texts/en-US add to it.
    /// </summary>
    public static List<Language> FindAll(IReadOnlyList<string> folders, Action<ContentProblem> report)
    {
        var languages = new List<Language>();
        foreach (var file in ContentFiles.In(folders, "texts", ".json"))
        {
            // The second path part carries the code in both layouts: "texts/en-US.json" gives
            // "en-US.json" and loses its extension, "texts/en-US/menu.json" gives "en-US" as it
            // is.
            var code = Path.GetFileNameWithoutExtension(file.Shown.Split('/')[1]);
            var language = languages.Find(l => l.Code == code);
            if (language == null)
                languages.Add(language = new Language(code, report));
            language._files.Add(file);
        }
        // LocalizationModule takes an English language for granted as its last resort, so the list
        // must never lack one.
        if (!languages.Exists(l => l.IsEnglish))
            languages.Add(new Language("en-US", report));
        languages.Sort((a, b) => string.CompareOrdinal(a.Code, b.Code));
        return languages;
    }

    /// <summary>The name stands first in its file, so that listing the languages reads no texts.</summary>
    private string ReadName()
    {
        // A language without files, such as the English added by FindAll, goes by its code.
        if (_files.Count == 0)
            return code;
        var reader = new Utf8JsonReader(File.ReadAllBytes(_files[0].File), JsonContent.Options);
        try
        {
            // The two first reads pass the opening brace and reach the first property; the third
            // reaches its value. A value that is neither text nor null makes GetString throw
            // InvalidOperationException, which is caught below.
            if (reader.Read() && reader.Read() && reader.TokenType == JsonTokenType.PropertyName && reader.ValueTextEquals(NameKey) && reader.Read())
                return reader.GetString() ?? code;
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            // Told in full when the texts are read.
        }
        // Reached when the name is not the first property or the start could not be read; this
        // loads all texts and uses the code if they hold no name either.
        return Texts.GetValueOrDefault(NameKey, code);
    }

    private Dictionary<string, string> ReadTexts()
    {
        var texts = new Dictionary<string, string>();
        foreach (var (file, shown) in _files)
        {
            // Caught per file: terms read before the fault stay, and the next files are still
            // read.
            try
            {
                Read(File.ReadAllBytes(file), new ContentPlace(shown, 1), texts);
            }
            catch (ContentError error)
            {
                report(new ContentProblem(error.Place, error.Message));
            }
        }
        return texts;
    }

    private void Read(byte[] json, ContentPlace top, Dictionary<string, string> into)
    {
        var reader = new Utf8JsonReader(json, JsonContent.Options);
        var lines = new LineCounter(json, top);
        try
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
                throw new ContentError(top, "expected an object with the texts by term");
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var term = reader.GetString()!;
                reader.Read();
                // A wrong value or a repeated term is reported and passed over; of two texts for
                // one term the first read stays, also across files.
                if (reader.TokenType != JsonTokenType.String)
                    report(new ContentProblem(lines.PlaceAt((int)reader.TokenStartIndex), $"expected a text for the term '{term}'"));
                else if (!into.TryAdd(term, reader.GetString()!))
                    report(new ContentProblem(lines.PlaceAt((int)reader.TokenStartIndex), $"the term '{term}' stands twice in this language"));
                // Moves past the whole of a nested object or array, so that the loop stands at the
                // next term; after a plain value it does nothing.
                reader.Skip();
            }
        }
        catch (JsonException error)
        {
            throw JsonContent.Error(error, top);
        }
    }
}
