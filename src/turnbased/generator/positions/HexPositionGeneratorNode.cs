using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Decides how coarse or fine the land is.</summary>
public sealed class HexPositionGeneratorNode : StageNode<HexGridPositionGenerator>
{
    /// <summary>In units of the positions. Far enough to never show the same land twice, near enough for exact positions.</summary>
    private const int FarthestPlace = 2000;

    [Input] public MapTypeSettings MapTypeSettings;
    /// <summary>There are few patterns of noise, but they have no end: with a seed, every map lies at another place of them.</summary>
    [Input] public int Seed;

    [Authored] public HexGridPositionGenerator.ScalingMode MapScaling;
    /// <summary>Of a cell, where the scaling asks for it.</summary>
    [Authored] public float InnerRadius;
    [Authored] public float OuterRadius;
    [Authored] public Vector2 MapScale = Vector2.One;
    /// <summary>Of the first cell.</summary>
    [Authored] public Vector2 Offset;

    [Output] public HexGridPositionGenerator? PositionGenerator => Result;

    protected override HexGridPositionGenerator? Generate()
    {
        if (!TryRead(nameof(MapTypeSettings), out MapTypeSettings settings))
            return null;
        var positions = new HexGridPositionGenerator(settings, MapScale, Offset + (TryRead(nameof(Seed), out int seed) ? PlaceFor(seed) : default));
        if (MapScaling == HexGridPositionGenerator.ScalingMode.CustomInnerRadius)
            positions.SetScalingModeToCustomInnerRadius(InnerRadius);
        else if (MapScaling == HexGridPositionGenerator.ScalingMode.CustomOuterRadius)
            positions.SetScalingModeToCustomOuterRadius(OuterRadius);
        else
            positions.SetScalingMode(MapScaling);
        return positions;
    }

    private static Vector2 PlaceFor(int seed)
    {
        var random = RandomXS.GetNewWithZeroCheck(seed);
        return new Vector2(random.NextInt(0, FarthestPlace), random.NextInt(0, FarthestPlace));
    }
}
