using Newtonsoft.Json;

namespace Levels;

/// <summary>Says which level a match belongs to. It is saved beside the match.</summary>
public interface ILevelContext
{
    string UniqueID { get; }

    /// <summary>Of the game that began the match.</summary>
    Version Version { get; }
}

[JsonObject(MemberSerialization.OptIn)]
public abstract class ABaseLevelContext(Version version) : ILevelContext
{
    [JsonProperty("ver")] private Version _Version = version;

    public abstract string UniqueID { get; }
    public virtual Version Version => _Version;
}

/// <summary>For the first match and for single maps.</summary>
[JsonTypeName("SimpleLvlCtx")]
public sealed class SimpleLevelContext(string uniqueID, Version version = default) : ABaseLevelContext(version)
{
    [JsonProperty] public override string UniqueID { get; } = uniqueID;
}

/// <summary>For the levels of the campaigns.</summary>
[JsonTypeName("WorldLvlCtx")]
public sealed class WorldLevelContext(WorldDefinition world, int levelNumber, Version version = default) : ABaseLevelContext(version)
{
    [JsonProperty] public WorldDefinition World { get; } = world;

    /// <summary>From 1.</summary>
    [JsonProperty] public int LevelNumber { get; } = levelNumber;

    [JsonProperty] public override string UniqueID => $"{World.WorldNumber}-{LevelNumber}";
}
