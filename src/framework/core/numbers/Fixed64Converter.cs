using Newtonsoft.Json;

namespace Tavu.DataStructures;

/// <summary>Saves the number of steps as a text, since readers of JSON numbers may round them.</summary>
public sealed class Fixed64Converter : JsonConverter<Fixed64>
{
    public override void WriteJson(JsonWriter writer, Fixed64 value, JsonSerializer serializer) =>
        writer.WriteValue(value.RawValue.ToString());

    public override Fixed64 ReadJson(JsonReader reader, Type objectType, Fixed64 existingValue, bool hasExistingValue, JsonSerializer serializer) =>
        Fixed64.FromRaw(long.Parse((string?)reader.Value ?? ""));
}
