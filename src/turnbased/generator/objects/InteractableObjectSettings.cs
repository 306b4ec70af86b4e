namespace Tavu.TurnBasedGame.Map.NodeGenerator.Data;

/// <summary>Whether a thing keeps away from the edge of the map or close to it.</summary>
public enum MapObjectNodeMapRimRelation { None, Avoid, Attract }

/// <summary>One kind of place to discover, and where on the map it may lie.</summary>
public record struct InteractableObjectSettings
{
    /// <summary>What it is, and how many there are.</summary>
    [Authored] public ObjectReplacement InteractibleObject;
    [Authored] public MapObjectNodeMapRimRelation RimRelation;
    /// <summary>In cells, for those that avoid the edge or are drawn to it.</summary>
    [Authored] public int SpacingFromMapRim;
    /// <summary>Cells around it without another of its kind.</summary>
    [Authored] public int SpacingFromSameInteractableObjects;
    /// <summary>Cells around each city without one.</summary>
    [Authored] public int SpacingFromCities;
}

/// <summary>Settings that several levels share.</summary>
public sealed class InteractableSpawnSettingsPreset : DataAsset
{
    [Authored] private InteractableObjectSettings _settings;

    public InteractableObjectSettings Settings => _settings;
}
