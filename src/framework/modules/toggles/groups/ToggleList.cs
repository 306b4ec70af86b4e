namespace Tavu.StateControls.Toggle;

/// <summary>Several changes under one name.</summary>
public class ToggleList : AToggleableBehaviour
{
    /// <summary>Tells designers what the list is for.</summary>
    [Authored] public string ToggleID = "";
    [Authored] public Togglable[] Toggles = [];
    [Authored] public AToggleableBehaviour[] ToggleableBehaviours = [];

    protected override void UpdateState()
    {
        for (var i = 0; i < Toggles.Length; i++)
            Toggles[i].State = State;
        foreach (var toggle in ToggleableBehaviours)
            toggle.State = State;
    }
}
