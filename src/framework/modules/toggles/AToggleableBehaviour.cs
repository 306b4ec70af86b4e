namespace Tavu.StateControls.Toggle;

public interface IToggleable
{
    bool State { get; set; }
}

/// <summary>A look with two sides. Every write applies it anew, also the one that changes nothing.</summary>
public abstract class AToggleableBehaviour : Component, IToggleable
{
    /// <summary>The side that the object was made with.</summary>
    [Authored] private protected bool _state;

    public virtual bool State { get => _state; set => SetState(value); }

    public virtual void SetState(bool state)
    {
        _state = state;
        UpdateState();
    }

    protected abstract void UpdateState();
}
