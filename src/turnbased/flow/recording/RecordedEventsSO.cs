using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Flow;

/// <summary>The actions of one turn, as they are kept in a file.</summary>
[JsonObject(MemberSerialization.OptIn)]
public sealed class RecordedEventsSO : ASaveObject
{
    [JsonProperty(ItemTypeNameHandling = TypeNameHandling.All)] public List<ISerializedEvent>? Events { get; set; }

    public override void WriteDefaults() => Events = null;
}
