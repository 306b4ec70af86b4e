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

    /// <summary>For a serializer that has all its converters, and each of them reads and writes.</summary>
    /// <param name="repeated">Small values of which the file has many that are alike.</param>
    public static void HastenWriting(JsonSerializer serializer, params Type[] repeated)
    {
        var all = new ConverterByType(serializer.Converters);
        serializer.Converters.Clear();
        serializer.Converters.Add(new RepeatedValuesConverter(repeated));
        serializer.Converters.Add(all);
    }
}
