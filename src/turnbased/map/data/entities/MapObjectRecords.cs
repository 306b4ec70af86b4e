using Newtonsoft.Json;

namespace Tavu.TurnBasedGame.Map;

/// <summary>The saved record of an object that nobody needs to name.</summary>
[JsonObject(MemberSerialization.OptIn)]
public abstract class AMapObjectPersistentData : IMapObjectData
{
    [JsonProperty("D")] public Direction Direction { get; set; }
    public abstract AMapObjectPreset? MapObjectPreset { get; }
}

[JsonTypeName("_MObj")]
public class MapObjectPersistentData : AMapObjectPersistentData
{
    [JsonProperty("Pr")] public MapObjectPreset? Preset { get; set; }
    public override AMapObjectPreset? MapObjectPreset => Preset;
}

[JsonTypeName("_HRes")]
public sealed class HiddenResourcePersistentData : MapObjectPersistentData
{
    /// <summary>Its owner knows how to see it.</summary>
    [JsonProperty("Disc")] public bool Discovered { get; set; }
}
