using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Scatters objects over the cells that suit them, each in a given number or share of the map.</summary>
public sealed class ConditionalObjectsGenerationNode : ThreadedJobTriggerNode<ObjectMap>, IMapObjectRegister
{
    [Input] public TerrainMapData? SourceTerrainMap;
    /// <summary>Gives the size of the map when there is no terrain.</summary>
    [Input] public ObjectMap? SourceMapObjectsData;
    /// <summary>The objects are added to a copy of it. Not linked, they go onto an empty map.</summary>
    [Input] public ObjectMap? DestinationMapObjectsData;
    /// <summary>Placed after the node's own.</summary>
    [Input] public List<ObjectReplacement>? AdditionalReplacementsData;
    /// <summary>Used when none comes in.</summary>
    [Authored, Input] public int Seed;

    [Authored] public List<ObjectReplacement> Replacements = [];

    [Output] public ObjectMap? ResultingObjectMap => Result;

    public int GetMapObjectPresets<T>(ISet<T> presets) where T : AMapObjectPreset =>
        Replacements.Select(replacement => replacement.RestrictionPreset.OrNull()?.MapObject).OfType<T>().Count(presets.Add);

    protected override NodeThreadJob<ObjectMap>? GetNewNodeThreadJob()
    {
        TryRead(nameof(SourceTerrainMap), out TerrainMapData? terrain);
        TryRead(nameof(SourceMapObjectsData), out ObjectMap? source);
        var hasDestination = TryRead(nameof(DestinationMapObjectsData), out ObjectMap? destination);
        TryRead(nameof(AdditionalReplacementsData), out List<ObjectReplacement>? additional);
        if (AwaitsInput())
            return null;

        if (!hasDestination)
        {
            if (terrain != null)
                destination = new ObjectMap(terrain.TerrainMap.Size, terrain.TerrainMap.HexGridType);
            else if (source != null)
                destination = new ObjectMap(source.Size, source.HexGridType);
            else
                return null;
        }
        return new ConditionalObjectGenerationThreadJob(terrain?.TerrainMap, destination!, [.. Replacements, .. additional ?? []], ReadOr(nameof(Seed), Seed));
    }

    protected override TextureColorData OnRequestTextureColorData(ObjectMap result) => TextureColorData.OfFirstObjects(result);
}

/// <summary>Objects for a <see cref="ConditionalObjectsGenerationNode"/>.</summary>
public sealed class ConditionalReplacements : InputTriggerNode
{
    [Authored, Output] public List<ObjectReplacement> ConditionalReplacementsList = [];
}
