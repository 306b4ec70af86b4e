using System.IO;
using System.Text;
using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>The stores' serializer for code that wants JSON text without a file.</summary>
public static class JsonNetDataStorageUtils
{
    public static JsonSerializer GetJsonSerializer() => AJsonNetDataStorage.GlobalJsonSerializer;

    public static string Serialize(object target, Type? type = null, bool indented = false) => Serialize(target, null, type, indented);

    public static string Serialize(object target, DataAssetDictionary? customDictionary, Type? type = null, bool indented = false)
    {
        using var names = DataAssetConverter.Use(customDictionary);
        return Serialize(GetJsonSerializer(), target, type, indented);
    }

    public static T? Deserialize<T>(string data, Type? type = null) where T : class => (T?)Deserialize(data, type ?? typeof(T));

    public static object? Deserialize(string data, Type type)
    {
        TryDeserialize(data, type, out var result);
        return result;
    }

    public static bool TryDeserialize<T>(string data, out T? result, DataAssetDictionary? customDictionary = null) where T : class
    {
        TryDeserialize(data, typeof(T), out var read, customDictionary);
        result = (T?)read;
        return true;
    }

    /// <summary>A new object from the text. Damaged text throws.</summary>
    public static bool TryDeserialize(string data, Type type, out object? result, DataAssetDictionary? customDictionary = null)
    {
        using var names = DataAssetConverter.Use(customDictionary);
        object? read = null;
        Read(GetJsonSerializer(), data, "[JsonNetDataStorageUtils] ", (serializer, reader) => read = serializer.Deserialize(reader, type));
        result = read;
        return true;
    }

    /// <summary>The first text value of a property of that name, at any depth. Null also when the text is damaged before it.</summary>
    public static string? PreloadStringValue(string data, string propertyName)
    {
        using var reader = NewReader(data);
        try
        {
            while (reader.Read())
                if (reader.TokenType == JsonToken.PropertyName && (string?)reader.Value == propertyName && reader.Read() && reader.TokenType == JsonToken.String)
                    return (string?)reader.Value;
        }
        catch (JsonReaderException)
        {
            // Only open texts can be damaged so that it is seen here.
        }
        return null;
    }

    internal static string Serialize(JsonSerializer serializer, object target, Type? type, bool indented)
    {
        var text = new StringBuilder(256);
        using (var writer = new JsonTextWriter(new StringWriter(text)))
        {
            writer.Formatting = indented ? Formatting.Indented : serializer.Formatting;
            lock (serializer)
                serializer.Serialize(writer, target, type);
        }
        return text.ToString();
    }

    /// <summary>Sets the members that the text has and leaves the others alone; lists get the items of the text added.</summary>
    internal static void Populate(JsonSerializer serializer, string data, object target, string logInfo) =>
        Read(serializer, data, logInfo, (serializer, reader) => serializer.Populate(reader, target));

    /// <summary>Texts that look like dates stay texts, also where a converter reads them.</summary>
    private static JsonTextReader NewReader(string data) => new(new StringReader(data)) { DateParseHandling = DateParseHandling.None };

    private static void Read(JsonSerializer serializer, string data, string logInfo, Action<JsonSerializer, JsonReader> read)
    {
        using var reader = NewReader(data);
        lock (serializer)
        {
            if (!AJsonNetDataStorage.WarnAboutMissingMember)
            {
                read(serializer, reader);
                return;
            }
            var handling = serializer.MissingMemberHandling;
            serializer.MissingMemberHandling = MissingMemberHandling.Error;
            try
            {
                read(serializer, reader);
            }
            catch (JsonSerializationException error) when (error.Message.StartsWith("Could not find member", StringComparison.Ordinal))
            {
                Debug.LogWarning(logInfo + error.Message);
            }
            finally
            {
                serializer.MissingMemberHandling = handling;
            }
        }
    }
}
