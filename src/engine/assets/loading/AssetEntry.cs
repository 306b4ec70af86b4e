using System;
using System.Text.Json;

namespace Engine;

/// <summary>A data asset that the index knows: where it is written, and the shared object once something has asked for it.</summary>
internal sealed class AssetEntry(ContentLibrary library, string name, string typeName, ReadOnlyMemory<byte> json, ContentPlace place) : ContentItem
{
    private DataAsset? _asset;
    private Type? _type;

    public string Name => name;
    public ContentPlace Place => place;

    /// <summary>Fails when the file names no class, or one that is no data asset.</summary>
    public Type Type => _type ??= typeName == ""
        ? throw new ContentError(place, $"expected \"$type\" with the class of '{name}'")
        : ContentTypes.Find(typeName, typeof(DataAsset), place);

    public bool IsLoaded => _asset != null;

    /// <summary>Still empty when it was not asked for before.</summary>
    public DataAsset Asset => _asset ??= DataAsset.New(Type, name, isContent: true);

    protected override void Fill()
    {
        try
        {
            PlainObjects.Fill(Asset, JsonContent.Parse(json.Span, place), library);
        }
        catch (ContentError error)
        {
            library.Report(error, name);
        }
    }

    protected override void Tidy() => Tidy(_asset);
    protected override void Start() => Asset.Begin();

    /// <summary>Finds the assets of a file without reading what is in them.</summary>
    public static void Index(ContentLibrary library, string file, byte[] bytes, Action<AssetEntry> found)
    {
        var start = bytes is [0xEF, 0xBB, 0xBF, ..] ? 3 : 0;
        var json = bytes.AsMemory(start);
        var top = new ContentPlace(file, 1);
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
                var type = TypeIn(reader);
                reader.Skip();
                found(new AssetEntry(library, name, type, json[from..(int)reader.BytesConsumed], place));
            }
        }
        catch (JsonException error)
        {
            throw JsonContent.Error(error, top);
        }
    }

    /// <summary>Looks ahead with a copy of the reader.</summary>
    private static string TypeIn(Utf8JsonReader reader)
    {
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
