using Tavu.DataStructures.MinMax;

namespace Tavu.TurnBasedGame.Map.Graphics;

/// <summary>Finds places for the trees of a forest: a grove on one third of the cell, so that there is room for others beside it.</summary>
public static class ForestPlanting
{
    private const int Tries = 80;
    private const float TreeRadius = 0.5f;
    /// <summary>How near trees may stand, as a share of their widths.</summary>
    private const float Separation = 0.5f;

    /// <summary>From the middle of the cell, in units of the world.</summary>
    private static readonly MinMaxPair SpawnRadius = new(1.2f, 2.4f);

    /// <summary>The same random numbers give the same places. Sizes differ at every look.</summary>
    public static TreeParams Plant(ForestPreset forest, BiomeTilePreset? biome, IRandom random)
    {
        var trees = new TreeParams(forest.GetTreeCountForBiome(biome));
        var start = random.NextInt(0, 6) * 120;
        var segment = new MinMaxPair(start + 30, start + 150);
        var placed = 0;
        for (var i = 0; i < Tries && placed < trees.Positions.Length; i++)
        {
            var scale = GetRandomScale(forest, biome);
            var offset = GetRandomPosition(SpawnRadius, segment, random);
            if (!trees.IsFree(placed, offset, scale.X))
                continue;
            (trees.Positions[placed], trees.Scales[placed]) = (offset, scale);
            placed++;
        }
        trees.Count = placed;
        return trees;
    }

    /// <param name="segment">In degrees.</param>
    public static Vector3 GetRandomPosition(MinMaxPair radiusLimits, MinMaxPair segment, IRandom random)
    {
        var angle = float.DegreesToRadians(segment.Min + segment.Length() * random.NextFloat());
        var distance = radiusLimits.Min + radiusLimits.Length() * random.NextFloat();
        return new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)) * distance;
    }

    public static Vector3 GetRandomScale(ForestPreset forest, BiomeTilePreset? biome)
    {
        var tree = forest.TryGetBiomeOverride(biome, out var own) ? own._BiomeTreePreset! : forest.DefaultPreset!;
        var height = tree.RandomHeightLimits.Min + tree.RandomHeightLimits.Length() * RandomHelper.GlobalRng.NextFloat();
        var width = tree.RandomWidthLimits.Min + tree.RandomWidthLimits.Length() * RandomHelper.GlobalRng.NextFloat();
        return new Vector3(width, height, width);
    }

    /// <summary>Places and sizes of trees. Where there was no room for all, <see cref="Count"/> tells how many have one.</summary>
    public struct TreeParams(int count)
    {
        public readonly Vector3[] Positions = new Vector3[count];
        public readonly Vector3[] Scales = new Vector3[count];
        public int Count = count;

        internal readonly bool IsFree(int placed, Vector3 offset, float width)
        {
            for (var i = 0; i < placed; i++)
                if (Vector3.Distance(offset, Positions[i]) < (width + Scales[i].X) * TreeRadius * Separation)
                    return false;
            return true;
        }
    }
}
