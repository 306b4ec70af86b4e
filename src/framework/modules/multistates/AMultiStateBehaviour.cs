namespace Tavu.StateControls.StateChange;

/// <summary>An object with more than two looks, such as a reward that is locked, ready or taken. Code sets the state by name.</summary>
public abstract class AMultiStateBehaviour : Component
{
    [Authored] private string currentState = "";

    public string CurrentState { get => currentState; set => ApplyState(value); }

    /// <summary>False when there is no such state; its name is kept all the same.</summary>
    public virtual bool ApplyState(string stateID)
    {
        currentState = stateID;
        return true;
    }

    /// <summary>The state that is called like the value.</summary>
    public virtual bool ApplyState(Enum stateID) => ApplyState(stateID.ToString());

    protected override void WhenCreated()
    {
        base.WhenCreated();
        ApplyState(currentState);
    }
}
