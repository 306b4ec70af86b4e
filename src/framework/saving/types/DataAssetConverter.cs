using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>Writes a data asset as its key text. Each store brings its own dictionary for the time in which it reads or writes.</summary>
public sealed class DataAssetConverter : JsonConverter
{
    // Stores with serializers of their own share this converter and may work on several threads at once.
    [ThreadStatic] private static DataAssetDictionary? _customDictionary;

    public DataAssetDictionary Dictionary { get; set; } = new();

    /// <summary>Until it is disposed, this thread translates through the given dictionary; none keeps the present one.</summary>
    internal static DictionaryScope Use(DataAssetDictionary? dictionary)
    {
        var scope = new DictionaryScope(_customDictionary);
        _customDictionary = dictionary ?? _customDictionary;
        return scope;
    }

    public override bool CanConvert(Type objectType) => objectType.IsSubclassOf(typeof(DataAsset));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(ToGUID((DataAsset)value!));

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType is JsonToken.Null or JsonToken.String)
            return reader.Value is string guid ? FromGUID(guid) : null;
        SaveReading.LeaveOut(reader, "[DataAssetConverter] An asset");
        return null;
    }

    public string? ToGUID(DataAsset asset)
    {
        if ((_customDictionary ?? Dictionary).AssetToGuid.TryGetValue(asset, out var guid))
            return guid;
        Debug.LogError($"[DataAssetConverter] ToGUID() - unable to translate DataAsset '{asset.AssetName}'");
        return null;
    }

    public DataAsset? FromGUID(string? guid)
    {
        if (guid != null && (_customDictionary ?? Dictionary).GuidToAsset.TryGetValue(guid, out var asset))
            return asset;
        Debug.LogError($"[DataAssetConverter] FromGUID() - unable to translate GUID '{guid}'");
        return null;
    }

    internal readonly ref struct DictionaryScope(DataAssetDictionary? previous)
    {
        private readonly DataAssetDictionary? _previous = previous;

        public void Dispose() => _customDictionary = _previous;
    }
}
