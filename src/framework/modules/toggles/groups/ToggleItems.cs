namespace Tavu.StateControls.Toggle;

/// <summary>Passes its state on to other toggles.</summary>
public class ToggleItems : AToggleableBehaviour
{
    [Authored] public List<AToggleableBehaviour> Items = [];

    /// <summary>Places without an item are left out.</summary>
    public virtual void SetToggleableAt(int index, bool state) => Items[index].OrNull()?.State = state;

    protected override void UpdateState()
    {
        for (var i = 0; i < Items.Count; i++)
            SetToggleableAt(i, State);
    }
}
