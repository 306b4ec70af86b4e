using Newtonsoft.Json;

namespace Tavu.Saving;

public interface IDefinitionsTranslator
{
    JsonConverter GetConverter();
}
