using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>Where all random numbers of a map come from.</summary>
public sealed class SeedNode : InputTriggerNode
{
    /// <summary>Seeds are set by this name; each map brings the one named "global".</summary>
    [Authored] public string SeedID = NodeMapGenerator.GlobalSeedID;
    [Authored, Output] public int Seed;
}

/// <summary>
/// Makes another seed out of that of the map, so that the numbers players type, such as 1 and 2, give quite different
/// maps. Variants begin at different places of one row of random numbers: steps that draw many of them meet the same ones again.
/// </summary>
public sealed class SeedVariantNode : TriggerNode
{
    /// <summary>Draws until a small number has spread over all bits of the generator's state.</summary>
    private const int RunIn = 16;

    [Input] public int Seed;
    [Authored] public int Variant;

    [Output] public int Result { get; private set; }

    public override bool UpdateData(string outputPort)
    {
        if (!IsDataValid() && TryRead(nameof(Seed), out int seed))
        {
            var random = RandomXS.GetNewWithZeroCheck(seed);
            for (var i = 0; i < RunIn * (Variant + 1); i++)
                random.NextUInt();
            Result = (int)random.CurrentState;
            DataStamp = NodeStamp;
        }
        return IsDataValid();
    }
}

/// <summary>Shape and size of the map; each new map brings its own.</summary>
public sealed class MapSettingsNode : InputTriggerNode
{
    [Authored, Output] public MapTypeSettings MapTypeSettings;
    /// <summary>From one level of the land to the next, in units of the world.</summary>
    [Authored] public float TerrainHeightOffset;
}

/// <summary>The noise that shapes heights.</summary>
public sealed class NoiseSettingsNode : InputTriggerNode
{
    [Authored, Output] public TerrainSettings? Settings;
}

/// <summary>The biomes that the land is divided among. One that stands there twice gets twice the land.</summary>
public sealed class BiomeSettingsNode : InputTriggerNode
{
    [Authored, Output] public List<BiomeTilePreset> BiomesPresets = [];

    public void SetBiomes(IReadOnlyList<BiomeTilePreset> biomes)
    {
        BiomesPresets = [.. biomes];
        InvalidateAndUpdate();
    }
}

/// <summary>The places to discover on the map: those of its level, or the usual ones.</summary>
public sealed class InteractableObjectsSettingsNode : InputTriggerNode
{
    [Authored] private InteractableSpawnSettingsPreset[] defaultObjectsToSpawn = [];

    private InteractableObjectSettings[]? _objectsToSpawn;

    [Output] public InteractableObjectSettings[] InteractibleObjectSettings => _objectsToSpawn ?? Array.ConvertAll(defaultObjectsToSpawn, preset => preset.Settings);

    public void SetInteractibleObjects(IReadOnlyList<InteractableObjectSettings> objects)
    {
        _objectsToSpawn = [.. objects];
        InvalidateAndUpdate();
    }

    public void SetDefaultInteractibleObjects()
    {
        _objectsToSpawn = null;
        InvalidateAndUpdate();
    }
}
