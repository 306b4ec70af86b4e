namespace Tavu.StateControls.StateChange;

/// <summary>Shows the objects of the present state and hides those of the others.</summary>
public class MultiStateSceneObjectBehaviour : AMultiStateBehaviour
{
    [Authored] private List<SceneObjectItem> statePresets = [];

    public override bool ApplyState(string stateID)
    {
        base.ApplyState(stateID);
        foreach (var item in statePresets)
            item.SetActive(false);
        var state = statePresets.Find(item => item.StateID == stateID);
        state?.SetActive(true);
        return state != null;
    }
}

/// <summary>The objects that belong to one state; one may belong to several.</summary>
public class SceneObjectItem
{
    [Authored] private string stateID = "";
    [Authored] private List<SceneObject?> targets = [];

    public string StateID => stateID;
    public IReadOnlyList<SceneObject?> Targets => targets;

    public void SetActive(bool active)
    {
        foreach (var target in targets)
            target?.SetActive(active);
    }
}
