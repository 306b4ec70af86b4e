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

/// <summary>Switches a component on and off.</summary>
public class ToggleBehaviour : AToggleableBehaviour
{
    [Authored] public Component? TargetBehaviour;

    protected override void UpdateState()
    {
        if (TargetBehaviour != null)
            TargetBehaviour.IsEnabled = State;
    }
}

/// <summary>Shows one object or the other.</summary>
public class ToggleSceneObject : AToggleableBehaviour
{
    [Authored] public SceneObject? OnSceneObject;
    [Authored] public SceneObject? OffSceneObject;

    protected override void UpdateState()
    {
        OnSceneObject?.SetActive(State);
        OffSceneObject?.SetActive(!State);
    }
}
