namespace Tavu.StateControls.Toggle;

/// <summary>Passes its state on to other toggles.</summary>
public class ToggleItems : AToggleableBehaviour
{
    [Authored] public List<AToggleableBehaviour> Items = [];

    public virtual void SetToggleableAt(int index, bool state) => Items[index].State = state;

    protected override void UpdateState()
    {
        for (var i = 0; i < Items.Count; i++)
            SetToggleableAt(i, State);
    }
}

/// <summary>Turns a run of its items on and the rest off, such as the stars of a rating. Its own state decides nothing.</summary>
public class ToggleItemsGroup : ToggleItems
{
    [Authored] public int StartIndex;

    /// <summary>Negative for all from the start on.</summary>
    [Authored] public int Count = -1;

    public virtual void Setup(bool state, int startIndex, int count)
    {
        StartIndex = startIndex;
        Count = count;
        State = state;
    }

    protected override void UpdateState()
    {
        var end = Count < 0 ? Items.Count : StartIndex + Count;
        for (var i = 0; i < Items.Count; i++)
            SetToggleableAt(i, i >= StartIndex && i < end);
    }
}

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
