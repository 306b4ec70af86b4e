using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;
using Tavu.TurnBasedGame.Map.NodeGenerator.ThreadJobs;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Chooses the places of all cities: those of players far apart, the others wherever there is room.</summary>
public sealed class CityPickerNode : ThreadedJobTriggerNode<List<MapGeneratedCity>>
{
    [Input] public CityValueMap[]? CityValueMaps;
    /// <summary>Used when none comes in.</summary>
    [Authored, Input] public int Seed;

    /// <summary>Between any two cities lie this many cells and one more.</summary>
    [Authored] public int MinCitiesSpacing = 2;

    [Output] public List<MapGeneratedCity>? Cities => Result;

    protected override NodeThreadJob<List<MapGeneratedCity>>? GetNewNodeThreadJob() =>
        TryRead(nameof(CityValueMaps), out CityValueMap[]? maps)
            ? new CityPickerTreadJob(maps, MinCitiesSpacing, RandomXS.GetNewWithZeroCheck(ReadOr(nameof(Seed), Seed)))
            : null;

    /// <summary>Each city in its colour, with its land around it.</summary>
    protected override TextureColorData? OnRequestTextureColorData(List<MapGeneratedCity> result)
    {
        if (!TryRead(nameof(CityValueMaps), out CityValueMap[]? maps) || maps.Length == 0)
            return null;
        var picture = TextureColorData.Of(maps[0].ValueMap, _ => (Color32)Color.Black);
        foreach (var city in result)
        {
            foreach (var land in city.CityLand)
                picture.SetColorAt(land.x, land.y, TextureColorData.ColorOf(null));
            picture.SetColorAt(city.OffsetPosition.x, city.OffsetPosition.y, city.EditorColor);
        }
        return picture;
    }
}
