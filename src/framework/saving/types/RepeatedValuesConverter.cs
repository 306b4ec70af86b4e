using System.IO;
using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>Writes values that a file holds again and again, such as the land of its cells: the text of each is made once, and kept for the next save.</summary>
/// <param name="types">Values that are equal when all is equal that is saved of them.</param>
internal sealed class RepeatedValuesConverter(params Type[] types) : JsonConverter
{
    private readonly Dictionary<object, string> _texts = [];
    private bool _isMakingText;

    public override bool CanRead => false;
    public override bool CanWrite => !_isMakingText;
    public override bool CanConvert(Type objectType) => types.Contains(objectType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (!_texts.TryGetValue(value!, out var text))
            _texts[value!] = text = MakeText(value!, serializer);
        writer.WriteRawValue(text);
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer) => throw new NotSupportedException();

    private string MakeText(object value, JsonSerializer serializer)
    {
        using var text = new StringWriter();
        using var writer = new JsonTextWriter(text);
        _isMakingText = true;
        try
        {
            serializer.Serialize(writer, value);
        }
        finally
        {
            _isMakingText = false;
        }
        return text.ToString();
    }
}
