namespace Tavu.StateControls.StateChange;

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
