namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>Changes the heights of cells that carry the preset.</summary>
public record struct MapObjectPresetMask([property: Authored] AMapObjectPreset? MapObjectPreset, [property: Authored] MaskEffect Effect, [property: Authored] float Value) : IMaskEffect
{
    public readonly float ApplyMaskEffect(float value) => Effect.Apply(Value, value);
}

/// <summary>How much of the map the preset gets, compared with the others.</summary>
public record struct MapObjectPresetWeight([property: Authored] AMapObjectPreset? MapObjectPreset, [property: Authored] float Weight);

/// <summary>The preset takes the heights below the limit and above that of the one before.</summary>
public record struct MapObjectPresetLimit(AMapObjectPreset? MapObjectPreset, float Limit);
