namespace Tavu.StateControls.Toggle;

/// <summary>Several such objects under one toggle.</summary>
public class ToggleState : AToggleableBehaviour
{
    /// <summary>Tells designers what it is for.</summary>
    [Authored] public string Description = "";
    [Authored] private List<ObjectToggleStatePreset?> _objectToggleStatePreset = [];

    protected override void UpdateState()
    {
        foreach (var preset in _objectToggleStatePreset)
            if (preset != null)
                preset.State = State;
    }
}
