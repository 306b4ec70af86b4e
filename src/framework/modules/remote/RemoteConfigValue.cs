using System.Globalization;
using System.IO;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tavu.Modules;

/// <summary>A value from outside: a text, which may be JSON with further values inside.</summary>
public sealed class RemoteConfigValue
{
    /// <summary>What <see cref="StringValue"/> looks like inside of JSON, where texts have quotes.</summary>
    private readonly string? _json;

    public RemoteConfigValue(string? text)
    {
        StringValue = _json = text;
        JsonTokenValue = ReadObject(text);
    }

    public RemoteConfigValue(JToken token)
    {
        _json = token.ToString(Formatting.None);
        StringValue = token is JValue plain ? Convert.ToString(plain.Value, CultureInfo.InvariantCulture) ?? "" : _json;
        JsonTokenValue = token;
    }

    public string? StringValue { get; }

    /// <summary>Null for a text that is no JSON object.</summary>
    public JToken? JsonTokenValue { get; }

    [MemberNotNullWhen(true, nameof(StringValue))]
    public bool HasValue => !string.IsNullOrEmpty(StringValue);

    // A text that is no such value throws.

    public bool BooleanValue => StringValue!.ToLowerInvariant() switch
    {
        "1" or "true" or "t" or "yes" or "y" or "on" => true,
        "0" or "false" or "f" or "no" or "n" or "off" or "" => false,
        _ => throw new FormatException($"ConfigValue '{StringValue}' is not a boolean value"),
    };

    public int IntValue => int.Parse(StringValue!, NumberStyles.Any, CultureInfo.InvariantCulture);
    public long LongValue => long.Parse(StringValue!, NumberStyles.Any, CultureInfo.InvariantCulture);
    public float FloatValue => float.Parse(StringValue!, NumberStyles.Any, CultureInfo.InvariantCulture);
    public double DoubleValue => double.Parse(StringValue!, NumberStyles.Any, CultureInfo.InvariantCulture);

    /// <summary>The first two numbers of a list; without two of them, zero.</summary>
    public Vector2 Vector2Value => JsonTokenValue is JArray { Count: >= 2 } list ? new Vector2((float)list[0], (float)list[1]) : Vector2.Zero;

    public bool TryGetChildValue(IEnumerable<string> pathParts, [NotNullWhen(true)] out RemoteConfigValue? value) =>
        TryGetChildValue(string.Join('.', pathParts), out value);

    /// <summary>The value further inside.</summary>
    /// <param name="path">Names of members, with dots between them. Without any, it is this value.</param>
    public bool TryGetChildValue(string path, [NotNullWhen(true)] out RemoteConfigValue? value)
    {
        value = string.IsNullOrWhiteSpace(path) ? this : null;
        try
        {
            if (value == null && JsonTokenValue?.SelectToken("$." + path) is { } child)
                value = new RemoteConfigValue(child);
        }
        catch (JsonException)
        {
            // The path is none, or leads to several values.
        }
        return value != null;
    }

    /// <summary>Reads it as saved games are read.</summary>
    public bool TryGetTypedValue<T>(out T? result)
    {
        try
        {
            result = (T?)JsonNetDataStorageUtils.Deserialize(_json!, typeof(T));
            return true;
        }
        catch (Exception error)
        {
            Debug.LogError($"Failed to deserialize string '{StringValue}' to type {typeof(T).Name}\n" + string.Join('\n', error.InnerExceptionsAndSelf().Select(cause => cause.Message)));
            result = default;
            return false;
        }
    }

    /// <summary>Texts that look like dates stay texts.</summary>
    private static JObject? ReadObject(string? text)
    {
        if (text?.TrimStart().StartsWith('{') != true)
            return null;
        try
        {
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            return JObject.Load(reader);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
