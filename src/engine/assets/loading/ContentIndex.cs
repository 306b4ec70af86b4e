/*
 * Builds the tables in which ContentLibrary and others look up content by name. Each method walks
 * the files that ContentFiles.In yields, folder by folder and sorted within each, so entries come
 * in that order and the first owner of a name keeps it, while later ones are reported. Template
 * and scene names come from the path alone; for data assets AddAssets must scan the JSON, as one
 * file holds many, and it keeps a slice of bytes for each to be parsed later.
 */
using System;
using System.Collections.Generic;
using System.Text.Json;

namespace Engine;

/// <summary>Finds the names of all content of one kind without reading what it says.</summary>
internal static class ContentIndex
{
    public static Dictionary<string, ContentItem> DataAssets(ContentLibrary library, IReadOnlyList<string> folders)
    {
        var assets = new Dictionary<string, ContentItem>();
        foreach (var (file, shown) in ContentFiles.In(folders, "assets", ".json"))
        {
            // Caught per file, so that a broken one does not stop the rest; assets added before
            // its mistake stay in the table.
            try
            {
                AddAssets(library, new ContentPlace(shown, 1), ContentFiles.Read(file), assets);
            }
            catch (ContentError error)
            {
                library.Report(error);
            }
        }
        return assets;
    }

    /// <summary>Templates are called like their file, with the folders below "templates".</summary>
    public static Dictionary<string, ContentItem> Templates(ContentLibrary library, IReadOnlyList<string> folders)
    {
        var templates = new Dictionary<string, ContentItem>();
        foreach (var (file, shown) in ContentFiles.In(folders, "templates", ".xml"))
        {
            var name = NameOf(shown);
            if (!templates.TryAdd(name, new TemplateEntry(library, name, file, shown)))
                library.Report(new ContentProblem(new ContentPlace(shown, 1), $"another content folder has a template '{name}' too"));
        }
        return templates;
    }

    public static Dictionary<string, (string File, string Shown)> Scenes(ContentLibrary library, IReadOnlyList<string> folders)
    {
        var scenes = new Dictionary<string, (string, string)>();
        foreach (var (file, shown) in ContentFiles.In(folders, "scenes", ".xml"))
            if (!scenes.TryAdd(NameOf(shown), (file, shown)))
                library.Report(new ContentProblem(new ContentPlace(shown, 1), $"another content folder has a scene '{NameOf(shown)}' too"));
        return scenes;
    }

    /// <summary>"ui/Price" for "templates/ui/Price.xml".</summary>
    public static string NameOf(string shown) => shown[(shown.IndexOf('/') + 1)..shown.LastIndexOf('.')];

    private static void AddAssets(ContentLibrary library, ContentPlace top, byte[] bytes, Dictionary<string, ContentItem> into)
    {
        // The JSON reader rejects a byte order mark, so its three bytes are cut off. Offsets from
        // here on count from the cut, for the lines and the slices alike.
        var json = bytes.AsMemory(bytes is [0xEF, 0xBB, 0xBF, ..] ? 3 : 0);
        var lines = new LineCounter(json.Span, top);
        var reader = new Utf8JsonReader(json.Span, JsonContent.Options);
        try
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
                throw new ContentError(top, "expected an object with the assets by name");
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var name = reader.GetString()!;
                reader.Read();
                var from = (int)reader.TokenStartIndex;
                var place = lines.PlaceAt(from);
                if (reader.TokenType != JsonTokenType.StartObject)
                    throw new ContentError(place, $"expected an object for the asset '{name}'");
                // The reader is a struct passed by value, so this one still stands at the opening
                // brace, and Skip then takes it to the matching closing one.
                var type = TypeIn(reader);
                reader.Skip();
                // BytesConsumed now lies just behind the closing brace, so the slice is exactly
                // this asset's object, and AssetEntry can parse it alone.
                if (!into.TryAdd(name, new AssetEntry(library, name, type, json[from..(int)reader.BytesConsumed], place)))
                    library.Report(new ContentProblem(place, $"the name '{name}' is taken by {((AssetEntry)into[name]).Place}"));
            }
        }
        catch (JsonException error)
        {
            // Turned into a ContentError, the kind that DataAssets catches and reports.
            throw JsonContent.Error(error, top);
        }
    }

    /// <summary>Looks ahead with a copy of the reader.</summary>
    private static string TypeIn(Utf8JsonReader reader)
    {
        // Looks only at the object's own members: Skip jumps over nested objects and lists, so a
        // "$type" inside them does not count. An empty result is no error here; AssetEntry fails
        // on it once the type is needed.
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var isType = reader.ValueTextEquals("$type"u8);
            reader.Read();
            if (isType)
                return reader.TokenType == JsonTokenType.String ? reader.GetString()! : "";
            reader.Skip();
        }
        return "";
    }
}
