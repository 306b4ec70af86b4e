/*
 * Replaces a definition by its id in JSON and asks the translator for it when reading.
 */
using Newtonsoft.Json;

namespace Tavu.Saving;

/// <summary>Writes a definition as its id and reads it back through its translator.</summary>
public sealed class DefinitionsConverter<T>(ADefinitionsTranslator<T> translator) : JsonConverter where T : DataAsset, ISavedDefinition
{
    /// <summary>
    /// Subclasses of T count too, so one converter serves the whole family.
    /// </summary>
    public override bool CanConvert(Type objectType) => typeof(T).IsAssignableFrom(objectType);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        var saveID = ((T?)value)?.SaveID;
        if (value != null && string.IsNullOrEmpty(saveID))
            Debug.LogError($"[{GetType().Name}] Definition '{value.GetType().Name}' has null or empty SaveID - will not be saved!");
        // An empty id becomes null, since ReadJson would look up "" like any other id.
        writer.WriteValue(string.IsNullOrEmpty(saveID) ? null : saveID);
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.Value is string saveID)
            return translator.GetDefinition(saveID);
        // Null simply means no definition; other tokens, such as a number, go through LeaveOut
        // first.
        if (reader.TokenType != JsonToken.Null)
            SaveReading.LeaveOut(reader, $"[{GetType().Name}] A definition");
        return null;
    }
}
