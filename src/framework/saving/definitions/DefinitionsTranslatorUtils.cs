using Newtonsoft.Json;

namespace Tavu.Saving;

public static class DefinitionsTranslatorUtils
{
    /// <summary>Teaches a serializer of its own all definitions that the game knows.</summary>
    public static void AddConvertersToSerializer(JsonSerializer serializer)
    {
        foreach (var translator in GlobalData.GetAll<IDefinitionsTranslator>() ?? [])
            AddConverterIfNotAvailable(translator.GetConverter(), serializer);
    }

    public static void AddConverterIfNotAvailable(JsonConverter converter, JsonSerializer serializer)
    {
        if (serializer.Converters.All(known => known.GetType() != converter.GetType()))
            serializer.Converters.Insert(0, converter); // Before the one that names all other assets.
    }
}
