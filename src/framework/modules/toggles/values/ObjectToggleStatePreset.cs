/*
 * Writing State stores it and applies the matching list of value presets to the target. Setting
 * Target applies nothing by itself, so a new target takes on the values only at the next write of
 * State.
 */
using Tavu.StateControls.StateChange;

namespace Tavu.StateControls.Toggle;

/// <summary>Gives one object one of two sets of values.</summary>
public class ObjectToggleStatePreset : IToggleable
{
    [Authored] private EngineObject? _target;
    [Authored] private bool _state;
    [Authored] public List<AStateValuePreset?>? OnStateValuePresets = [];
    [Authored] public List<AStateValuePreset?>? OffStateValuePresets = [];

    public ObjectToggleStatePreset() { }
    public ObjectToggleStatePreset(Component target) => _target = target;

    public EngineObject? Target { get => _target; set => _target = value; }
    public virtual bool State { get => _state; set => SetState(value); }

    public virtual void SetState(bool state)
    {
        _state = state;
        UpdateState();
    }

    protected virtual void UpdateState()
    {
        // Without an existing target the state is still stored, but no preset is applied.
        if (_target.Exists())
            AStateValuePreset.ApplyAll(_state ? OnStateValuePresets : OffStateValuePresets, _target);
    }
}
