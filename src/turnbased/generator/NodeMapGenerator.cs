using Engine.Rendering;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Async;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Export;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Tavu.TurnBasedGame.Map.NodeGenerator;

/// <summary>Without a picture of that id, or without a map, the texture is null.</summary>
public delegate void MapPreviewDrawn(bool isSuccessful, Texture? texture);

/// <summary>
/// A kind of map: turns a seed, a size and the wishes of a match into land, cities and all that lies on it. Equal
/// inputs give equal maps. Who starts a match sets its wishes on the input steps first, found by <see cref="GetNode"/>.
/// </summary>
public sealed class NodeMapGenerator : TriggerNodeGraph, IMapGenerator, ISavedDefinition
{
    /// <summary>Names the seed that each map brings.</summary>
    public const string GlobalSeedID = "global";

    /// <summary>Where the map will be that other threads are working on.</summary>
    private AsyncData<MapGenerationResult>? _awaitedResult;

    /// <summary>Stands in save files and never changes.</summary>
    [Authored] public string UniqueId { get; private set; } = "";
    /// <summary>Of the map data that it makes. Saved matches ask for a generator with the same first two numbers.</summary>
    [Authored] public Version Version { get; private set; }
    [Authored] public MapSettingsPreset? MapSettingsPreset { get; private set; }
    /// <summary>For matches that bring no biomes of their own.</summary>
    [Authored] public BiomeTilePreset[] DefaultBiomes { get; private set; } = [];

    /// <summary>A graph whose steps are copied into this one.</summary>
    [Authored] public TriggerNodeGraph? SharedSteps { get; private set; }
    /// <summary>Weights that this kind of map exchanges in the shared steps.</summary>
    [Authored] public Dictionary<AMapObjectPreset, float> Weights { get; private set; } = [];

    public string SaveID => UniqueId;
    public bool IsValid { get; private set; } = true;

    public void Invalidate(string setSaveID) => (UniqueId, IsValid) = (setSaveID, false);

    public T? GetNode<T>() where T : class => First<T>();
    public List<T> GetNodes<T>() where T : class => [.. Nodes.OfType<T>()];

    /// <summary>-1 when there is none of that name.</summary>
    public int GetSeed(string seedID) => GetNodes<SeedNode>().Find(node => node.SeedID == seedID)?.Seed ?? -1;

    /// <summary>Counts from the next map on.</summary>
    public void SetSeed(int seed, string seedID)
    {
        foreach (var node in GetNodes<SeedNode>())
            if (node.SeedID == seedID)
                node.Seed = seed;
    }

    /// <summary>From one level of the land to the next; -1 when it is not known.</summary>
    public float GetHexLevelHeightOffset() => GetNode<MapSettingsNode>()?.TerrainHeightOffset ?? -1;

    /// <summary>With the size and the seed that the generator itself names.</summary>
    public bool GenerateMap(MapGenerated? callback) => GenerateMap(Require<MapSettingsNode>().MapTypeSettings, GetSeed(GlobalSeedID), callback);

    public bool GenerateMap(MapTypeSettings mapTypeSettings, int seed, MapGenerated? callback)
    {
        MapGenerationResult? result;
        try
        {
            if (AsyncProcessing)
                Await(callback);
            InvalidateAndTriggerNodes(SetInputs(mapTypeSettings, seed));
            if (AsyncProcessing)
            {
                OnJobComplete(null);
                return true;
            }
            result = CollectResult();
        }
        catch (Exception e)
        {
            Debug.LogException(e, this);
            _awaitedResult = null;
            return false;
        }
        if (result != null)
            callback?.Invoke(true, result);
        return result != null;
    }

    /// <summary>The map is ready when no step is at work any more. All who wait get it, even if they asked for an older one.</summary>
    public override void OnJobComplete(Exception? error)
    {
        if (_awaitedResult is not { } awaited)
            return;
        MapGenerationResult? result = null;
        try
        {
            if (error == null && IsWorking())
                return;
            if (error == null)
                result = CollectResult();
        }
        catch (Exception e)
        {
            Debug.LogException(e, this);
        }
        _awaitedResult = null;
        awaited.Value = result;
    }

    /// <param name="destTexture2D">Is drawn over; without one a new texture is made.</param>
    public Texture? GenerateMapPreview(int width, int height, int seed, string ID, MapPreviewDrawn? callback = null, Texture? destTexture2D = null) =>
        GenerateMapPreview(Require<MapSettingsNode>().MapTypeSettings with { RectSize = new Size(width, height) }, seed, ID, callback, destTexture2D);

    public Texture? GenerateMapPreview(MapTypeSettings mapTypeSettings, int seed, string ID, MapPreviewDrawn? callback = null, Texture? destTexture2D = null)
    {
        InvalidateNodes(SetInputs(mapTypeSettings, seed));
        return GenerateMapPreview(ID, callback, destTexture2D);
    }

    /// <summary>Draws the map that was made last.</summary>
    public Texture? GenerateMapPreview(string ID, MapPreviewDrawn? callback = null, Texture? destTexture2D = null)
    {
        var texture = GetNodes<PreviewTextureExportNode>().Find(node => node.ID == ID)?.GetOrUpdateTexture(destTexture2D);
        callback?.Invoke(texture != null, texture);
        return texture;
    }

    protected override void WhenCreated()
    {
        base.WhenCreated();
        if (SharedSteps == null || Nodes.Count > 0)
            return;
        foreach (var node in Copy(SharedSteps).Nodes)
            Add(node);
        foreach (var node in GetNodes<MapObjectWeightsNode>())
            node.MapObjectWeights = [.. node.MapObjectWeights.Select(Exchange)];
    }

    private bool IsWorking()
    {
        if (GetNodes<TriggerNode>().Exists(node => node.IsComputing))
            return true;
        // Steps that have not been told that their inputs are there begin only when they are asked.
        foreach (var node in GetNodes<TriggerNode>())
            node.UpdateData("");
        return GetNodes<TriggerNode>().Exists(node => node.IsComputing);
    }

    private void Await(MapGenerated? callback)
    {
        var awaited = _awaitedResult ??= new AsyncData<MapGenerationResult>();
        if (callback != null)
            awaited.WaitForData(() => callback(awaited.Value != null, awaited.Value), once: true);
    }

    private TriggerNode[] SetInputs(MapTypeSettings mapTypeSettings, int seed)
    {
        SetSeed(seed, GlobalSeedID);
        var settings = Require<MapSettingsNode>();
        settings.MapTypeSettings = mapTypeSettings.Clamp();
        return [Require<SeedNode>(), settings];
    }

    /// <summary>Null when a part of the map is missing.</summary>
    private MapGenerationResult? CollectResult()
    {
        var result = new MapGenerationResult
        {
            MapVersion = Version,
            TeamRelationsManager = new TeamRelationsManager { DefaultRelation = EntityRelation.Enemy },
        };
        var (terrain, biomes) = (Require<TerrainExportNode>(), Require<BiomeExportNode>());
        if (!terrain.GetTerrainMap(out result.TerrainObjectMap).IsValid())
            return Fail("Terrain Map is invalid", terrain);
        if (!biomes.GetBiomeMap(out result.BiomeObjectMap).IsValid())
            return Fail("Biome Map is invalid", biomes);
        foreach (var node in GetNodes<ObjectMapExportNode>())
        {
            if (!node.GetObjectMap(out var objects).IsValid() || objects == null)
                return Fail($"Object Map is invalid ({node.ObjectMapID})", node);
            result.ObjectMaps.Add(new NamedObjectMap(objects, node.ObjectMapID));
        }

        // Lists of their own: the match adds to them.
        List<MapGeneratedCity>? cities = null;
        WarnOfGap(GetNode<CitiesExportNode>())?.GetCities(out cities);
        result.Cities.AddRange(cities ?? []);
        List<MapGeneratedUnit>? units = null;
        WarnOfGap(GetNode<UnitsExportNode>())?.GetUnits(out units);
        result.Units.AddRange(units ?? []);
        return result;
    }

    /// <summary>A map without cities or units is still a map.</summary>
    private T? WarnOfGap<T>(T? export) where T : TriggerNode
    {
        if (export?.FindGap() is { } gap)
            Debug.LogWarning($"[NodeMapGenerator] {export.Name} is empty: {gap}", this);
        return export;
    }

    private MapGenerationResult? Fail(string message, TriggerNode export)
    {
        Debug.LogError($"[NodeMapGenerator] {message}: {export.FindGap()}", this);
        return null;
    }

    private T Require<T>() where T : class => GetNode<T>() ?? throw new InvalidOperationException($"{AssetName} has no {typeof(T).Name}");

    private MapObjectPresetWeight Exchange(MapObjectPresetWeight entry) =>
        entry.MapObjectPreset != null && Weights.TryGetValue(entry.MapObjectPreset, out var weight) ? entry with { Weight = weight } : entry;
}
