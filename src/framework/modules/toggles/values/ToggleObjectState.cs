/*
 * Keeps no state of its own: State reads from and writes to the preset, which applies the values.
 */
namespace Tavu.StateControls.Toggle;

/// <summary>One such object as a component.</summary>
public class ToggleObjectState : Component, IToggleable
{
    [Authored] private ObjectToggleStatePreset _objectToggleStatePreset = new();

    public bool State { get => _objectToggleStatePreset.State; set => _objectToggleStatePreset.State = value; }
}
