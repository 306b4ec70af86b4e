using System.Collections.Generic;
using Newtonsoft.Json;

namespace Engine;

/// <summary>How the engine's own values stand in JSON.</summary>
public static class EngineJson
{
    public static IReadOnlyList<JsonConverter> Converters => throw new System.NotImplementedException();
}
