namespace Tavu.StateControls.StateChange;

/// <summary>A look that can be given to objects of the scene.</summary>
public interface IStatePreset
{
    void Apply();
}

public abstract class AStatePreset : IStatePreset
{
    public abstract void Apply();
}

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

/// <summary>What one object is to have.</summary>
public class ObjectStatePreset : IStatePreset
{
    /// <summary>A component, or an object whose fitting component each value finds.</summary>
    [Authored] private EngineObject? _target;
    [Authored] public List<AStateValuePreset?>? ValuePresets = [];

    public ObjectStatePreset() { }
    public ObjectStatePreset(Component target) => _target = target;

    public EngineObject? Target { get => _target; set => _target = value; }

    public void Apply() => AStateValuePreset.ApplyAll(ValuePresets, _target);
}

/// <summary>Keeps a look on an object of the scene, for others to apply.</summary>
public class StatePresetBehaviour : Component, IStatePreset
{
    [Authored] private StatePreset? _statePreset = new();

    public void Apply() => _statePreset?.Apply();
}
