namespace Tavu.StateControls.Toggle;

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
