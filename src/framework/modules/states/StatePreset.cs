namespace Tavu.StateControls.StateChange;

/// <summary>A whole look: what each object is to have, in order.</summary>
public class BaseStatePreset : AStatePreset
{
    [Authored] public List<ObjectStatePreset?> ObjectPresets = [];

    public override void Apply()
    {
        foreach (var preset in ObjectPresets)
            if (preset != null)
                preset.Apply();
            else
                Debug.LogError("Object preset is null!");
    }
}

/// <summary>The look of one state out of several.</summary>
public class StatePreset : BaseStatePreset
{
    [Authored] public string StateID = "";
}
