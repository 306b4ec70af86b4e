using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Decides how coarse or fine the land is.</summary>
public sealed class HexPositionGeneratorNode : StageNode<HexGridPositionGenerator>
{
    [Input] public MapTypeSettings MapTypeSettings;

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
        var positions = new HexGridPositionGenerator(settings, MapScale, Offset);
        if (MapScaling == HexGridPositionGenerator.ScalingMode.CustomInnerRadius)
            positions.SetScalingModeToCustomInnerRadius(InnerRadius);
        else if (MapScaling == HexGridPositionGenerator.ScalingMode.CustomOuterRadius)
            positions.SetScalingModeToCustomOuterRadius(OuterRadius);
        else
            positions.SetScalingMode(MapScaling);
        return positions;
    }
}
