using Newtonsoft.Json;

namespace Tavu.Saving;

public interface IDefinitionsTranslator
{
    JsonConverter GetConverter();

    /// <summary>Whether the id of a definition leads back to it.</summary>
    bool Knows(ISavedDefinition definition);
}
