using Engine.Graphs;
using Tavu.TurnBasedGame.Map.NodeGenerator.PositionGenerators;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes;

/// <summary>Units that stand on the map when a match begins. The last one comes first in the result.</summary>
public sealed class UnitsManualSettingsNode : StageNode<List<MapGeneratedUnit>>
{
    /// <summary>Gives the size of the map.</summary>
    [Input] public APositionGenerator? PositionGenerator;
    [Authored] public List<MapGeneratedUnit> Units = [];

    [Output] public List<MapGeneratedUnit>? UnitsPort => Result;

    protected override List<MapGeneratedUnit>? Generate() =>
        TryRead(nameof(PositionGenerator), out APositionGenerator? positions)
            ? [.. ManualEntries.Fitting(Units.FindAll(IsComplete), positions.Settings.Size, unit => unit.OffsetPosition, "Unit", "unit")]
            : null;

    private static bool IsComplete(MapGeneratedUnit unit)
    {
        if (unit.IsValid())
            return true;
        Debug.LogError($"Unit removed because on invalid definition {unit}");
        return false;
    }
}
