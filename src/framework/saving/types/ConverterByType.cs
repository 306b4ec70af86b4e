using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>Stands for many converters that read and write. A serializer asks all that it has for every value; this one asks them once for each type.</summary>
internal sealed class ConverterByType(IEnumerable<JsonConverter> converters) : JsonConverter
{
    private readonly JsonConverter[] _converters = [.. converters];
    private readonly Dictionary<Type, JsonConverter?> _found = []; // A serializer works on one thread at a time.

    public override bool CanConvert(Type objectType) => Find(objectType) != null;

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => Find(value!.GetType())!.WriteJson(writer, value, serializer);

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) =>
        Find(objectType)!.ReadJson(reader, objectType, existingValue, serializer);

    private JsonConverter? Find(Type type)
    {
        if (!_found.TryGetValue(type, out var converter))
            _found[type] = converter = Array.Find(_converters, candidate => candidate.CanConvert(type));
        return converter;
    }
}
