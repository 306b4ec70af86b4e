namespace Tavu.StateControls.StateChange;

/// <summary>Applies the look of the present state. Nothing undoes the other looks, so each sets all that it cares about.</summary>
public class MultiStatePresetBehaviour : AMultiStateBehaviour
{
    [Authored] private StatePreset[] _statePresets = [];

    public override bool ApplyState(string stateID)
    {
        base.ApplyState(stateID);
        var preset = Array.Find(_statePresets, preset => preset.StateID == stateID);
        preset?.Apply();
        return preset != null;
    }
}
