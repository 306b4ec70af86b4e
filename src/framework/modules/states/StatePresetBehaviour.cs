namespace Tavu.StateControls.StateChange;

/// <summary>Keeps a look on an object of the scene, for others to apply.</summary>
public class StatePresetBehaviour : Component, IStatePreset
{
    [Authored] private StatePreset? _statePreset = new();

    public void Apply() => _statePreset?.Apply();
}
