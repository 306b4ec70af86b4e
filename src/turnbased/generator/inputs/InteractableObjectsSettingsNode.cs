/*
 * Supplies the settings of discoverable places, taken from an explicitly set list or else from the
 * authored presets.
 */
using Engine.Graphs;
using Tavu.EditorUtils.NodeEditor;
using Tavu.TurnBasedGame.Map.NodeGenerator.Data;

namespace Tavu.TurnBasedGame.Map.NodeGenerator.Nodes.Input;

/// <summary>The places to discover on the map: those of its level, or the usual ones.</summary>
public sealed class InteractableObjectsSettingsNode : InputTriggerNode
{
    [Authored] private InteractableSpawnSettingsPreset[] defaultObjectsToSpawn = [];

    /// <summary>
    /// Null selects the defaults; an empty array counts as a choice and yields no places.
    /// </summary>
    private InteractableObjectSettings[]? _objectsToSpawn;

    [Output] public InteractableObjectSettings[] InteractibleObjectSettings => _objectsToSpawn ?? Array.ConvertAll(defaultObjectsToSpawn, preset => preset.Settings);

    public void SetInteractibleObjects(IReadOnlyList<InteractableObjectSettings> objects)
    {
        // Copied, so that later changes to the caller's list do not reach the output unannounced.
        _objectsToSpawn = [.. objects];
        InvalidateAndUpdate();
    }

    public void SetDefaultInteractibleObjects()
    {
        _objectsToSpawn = null;
        InvalidateAndUpdate();
    }
}
