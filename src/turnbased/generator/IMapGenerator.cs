using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

namespace Tavu.TurnBasedGame.Map;

/// <param name="result">Null unless the map was made.</param>
public delegate void MapGenerated(bool isSuccessful, MapGenerationResult? result);

public interface IMapGenerator
{
    /// <summary>
    /// Makes a map and hands it to the callback, on the main thread. False when that failed at once: then nothing is
    /// called back.
    /// </summary>
    bool GenerateMap(MapTypeSettings mapTypeSettings, int seed, MapGenerated? callback);
}
