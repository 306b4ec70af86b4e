using System.IO;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tavu.Utils;

public static class JsonUtils
{
    /// <summary>The same JSON over several indented lines; text that is no JSON comes back as it is.</summary>
    public static string PrettifyJsonString(string json)
    {
        try
        {
            // Texts that look like dates stay texts.
            using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
            return JToken.ReadFrom(reader).ToString(Formatting.Indented);
        }
        catch (JsonException)
        {
            return json;
        }
    }
}
